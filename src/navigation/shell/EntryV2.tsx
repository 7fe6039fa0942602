/*
 * Draws one pressable sidebar row from an icon, a label and a few flags. The flags only shape the
 * look and the role: the row keeps no state, and a group's head is told from outside whether it is
 * open. Colours come from the design tokens at each render, sizes from the static styles below.
 */
import { StyleSheet } from 'react-native'
import {
  AppIcon,
  Control,
  type IconName,
  radii,
  rgbaOf,
  spacing,
  ThemedTextV2,
  useDesignTokens,
} from '@/design'

interface EntryV2Props {
  icon: IconName
  label: string
  onPress: () => void
  disabled?: boolean
  tall?: boolean
  low?: boolean
  /** Without a box of its own, as the head of an open group. */
  plain?: boolean
  /** Given by the head of a group. */
  isExpanded?: boolean
}

/** One entry of the second design's sidebar. */
export function EntryV2({ icon, label, onPress, disabled, tall, low, plain, isExpanded }: EntryV2Props) {
  const { grid, text } = useDesignTokens()
  // Compared with undefined because a closed group passes false: it must still be a button that
  // announces its state, not a link.
  const isHead = isExpanded !== undefined
  return (
    <Control
      role={isHead ? 'button' : 'link'}
      aria-expanded={isExpanded}
      gap={{ x: 0, y: low || plain ? spacing.sm : spacing.lg }}
      onPress={onPress}
      disabled={disabled}
      style={({ pressed, hovered }) => [
        styles.entry,
        plain
          ? styles.plain
          : {
              borderColor: grid.cellEmptyBorder,
              backgroundColor: pressed
                ? grid.cellEmptyBackground
                : rgbaOf(text.primary, hovered ? 0.12 : 0.06),
            },
        tall && styles.tall,
        low && styles.low,
        disabled && styles.resting,
      ]}
    >
      <AppIcon name={icon} size={20} color={text.primary} style={isExpanded && styles.turned} />
      <ThemedTextV2 font="display" weight="medium" size="lg" numberOfLines={2} style={styles.label}>
        {label}
      </ThemedTextV2>
    </Control>
  )
}

/**
 * paddingVertical wins over padding, so tall and low change the height alone and the sides keep
 * spacing.xl. A plain head gives up spacing.sm, which the panel around it adds again, so its icon
 * hardly moves on opening.
 */
const styles = StyleSheet.create({
  entry: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.md,
    borderWidth: 1,
    borderRadius: radii.button,
    padding: spacing.xl,
  },
  tall: { paddingVertical: 36 },
  low: { paddingVertical: 8 },
  plain: { borderWidth: 0, padding: spacing.xl - spacing.sm },
  resting: { opacity: 0.5 },
  turned: { transform: [{ rotate: '90deg' }] },
  label: { flexShrink: 1 },
})
