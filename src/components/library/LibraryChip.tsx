/*
 * Draws a pill-shaped button with an icon and a one-line caption, whose colors tell whether
 * something is chosen. The caller holds the state and hands in a ref if it needs the view.
 */
import type { Ref } from 'react'
import { type StyleProp, StyleSheet, type View, type ViewStyle } from 'react-native'
import { AppIcon, Control, type IconName, spacing, ThemedTextV2, useDesignTokens } from '@/design'

interface Props {
  icon: IconName
  text: string
  onPress: () => void
  label?: string
  /** Something is chosen here. */
  isActive?: boolean
  /** Opens something below it. */
  isOpen?: boolean
  style?: StyleProp<ViewStyle>
  ref?: Ref<View>
}

/**
 * For isOpen, undefined and false differ: undefined means the chip opens nothing, so it has no
 * chevron, while false still shows one and is announced as collapsed. The caller's style comes
 * last and so wins over the chip's own.
 */
export function LibraryChip({ icon, text: caption, onPress, label, isActive, isOpen, style, ref }: Props) {
  const { cta, surface, text } = useDesignTokens()
  const color = isActive ? cta.accentBright : text.primary
  return (
    <Control
      ref={ref}
      label={label}
      aria-expanded={isOpen}
      gap={{ x: spacing.md }}
      onPress={onPress}
      style={({ pressed }) => [
        styles.chip,
        {
          backgroundColor: surface.chipInactive,
          borderColor: isActive ? cta.accentBright : surface.chipInactiveBorder,
          opacity: pressed ? 0.7 : 1,
        },
        style,
      ]}
    >
      <AppIcon name={icon} size={16} color={color} />
      <ThemedTextV2 font="display" weight="medium" numberOfLines={1} style={[styles.caption, { color }]}>
        {caption}
      </ThemedTextV2>
      {isOpen !== undefined && <AppIcon name="chevronRight" size={12} color={color} style={styles.down} />}
    </Control>
  )
}

/**
 * The radius is half the minimum height of 40, which rounds the ends fully. The caption may
 * shrink, so a long one is cut off while the icon keeps its size.
 */
const styles = StyleSheet.create({
  chip: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: spacing.sm,
    minHeight: 40,
    paddingHorizontal: 12,
    borderWidth: 1,
    borderRadius: 20,
  },
  caption: { flexShrink: 1 },
  down: { transform: [{ rotate: '90deg' }] },
})
