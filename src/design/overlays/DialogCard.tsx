import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { V2Gradient } from '../gradient/V2Gradient'
import { radii, spacing } from '../layout'
import { useDesignTokens } from '../tokens'

interface DialogCardProps {
  maxWidth: number
  /** Between its parts. */
  gap?: number
  children: ReactNode
}

/** The box in the middle of the window in which something is asked. */
export function DialogCard({ maxWidth, gap, children }: DialogCardProps) {
  const { screen, surface } = useDesignTokens()
  return (
    <View style={styles.centre}>
      <View style={[styles.card, { maxWidth, gap, borderColor: surface.cardBorder }]}>
        <V2Gradient css={screen.sheetBackground} style={StyleSheet.absoluteFill} />
        {children}
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  centre: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    padding: spacing.screenEdge,
    pointerEvents: 'box-none',
  },
  card: {
    width: '100%',
    maxHeight: '100%',
    padding: 20,
    borderWidth: 1,
    borderRadius: radii.surface,
    overflow: 'hidden',
  },
})
