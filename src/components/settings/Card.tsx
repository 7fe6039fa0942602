/*
 * Picks the card surface for the design in use and passes the props through. CardV1 is exported
 * too, because the first design's setting row builds on it without the gate.
 */
import type { ReactNode } from 'react'
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native'
import { CardSurfaceV2, DesignGate, ThemedSurface, useTheme } from '@/design'

interface CardProps {
  children: ReactNode
  style?: StyleProp<ViewStyle>
}

/** What settings and information stand on, in either design. */
export const Card = (props: CardProps) => <DesignGate v1={CardV1} v2={CardSurfaceV2} {...props} />

/**
 * The caller's style stands last and so can replace the padding, as the setting row does.
 */
export function CardV1({ children, style }: CardProps) {
  const { spacing } = useTheme()
  return (
    <ThemedSurface elevated radius="lg" style={[styles.first, { paddingHorizontal: spacing.xl }, style]}>
      {children}
    </ThemedSurface>
  )
}

const styles = StyleSheet.create({
  first: { paddingVertical: 14, borderWidth: 0 },
})
