import type { ReactNode } from 'react'
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { V2Gradient } from '../gradient/V2Gradient'
import { AppIcon } from '../icons/AppIcon'
import { radii, spacing } from '../layout'
import { useDesignTokens } from '../tokens'
import { ThemedTextV2 } from '../type/ThemedTextV2'
import { Control, type ControlProps } from './Control'

interface CardSurfaceV2Props extends Pick<ControlProps, 'label' | 'aria-expanded' | 'role'> {
  children?: ReactNode
  onPress?: () => void
  style?: StyleProp<ViewStyle>
}

export function CardSurfaceV2({ children, onPress, style, ...control }: CardSurfaceV2Props) {
  const { surface } = useDesignTokens()
  const content = (
    <>
      <V2Gradient css={surface.cardStandard} style={[StyleSheet.absoluteFill, styles.round]} />
      {children}
    </>
  )
  if (!onPress) return <View style={[styles.card, style]}>{content}</View>
  return (
    <Control {...control} onPress={onPress} style={[styles.card, style]}>
      {content}
    </Control>
  )
}

export function CardChevronV2({ open = false }: { open?: boolean }) {
  const { text } = useDesignTokens()
  return (
    <AppIcon name="chevronRight" size={18} color={text.tertiary} style={[styles.mark, open && styles.open]} />
  )
}

export function CardLinkV2() {
  const { text } = useDesignTokens()
  return (
    <View style={[styles.mark, styles.link]}>
      <AppIcon name="link" size={16} color={text.tertiary} />
      <ThemedTextV2 variant="tertiary" size="caption">
        Link
      </ThemedTextV2>
    </View>
  )
}

const styles = StyleSheet.create({
  card: {
    borderRadius: radii.surface,
    paddingVertical: spacing.surfacePaddingY,
    paddingHorizontal: spacing.surfacePaddingX,
  },
  // Only the background is cut to shape: controls near the edge keep their touch boxes.
  round: { borderRadius: radii.surface },
  mark: { flexShrink: 0 },
  open: { transform: [{ rotate: '90deg' }] },
  link: { flexDirection: 'row', alignItems: 'center', gap: spacing.xs },
})
