/*
 * Shows names as chips that can be switched on and off, up to a limit. The selection belongs to
 * the caller: a press hands a new list to onChange, and the chips change only when that list comes
 * back as selected. The chips themselves know nothing of the list, only whether they are chosen
 * and whether there is room.
 */
import { StyleSheet, View } from 'react-native'
import { Control, spacing, ThemedText, useTheme } from '@/design'

interface ChipMultiSelectProps {
  label: string
  options: readonly string[]
  selected: readonly string[]
  /**
   * Gets the whole new selection, not just the name that was pressed.
   */
  onChange: (selected: string[]) => void
  /**
   * Limits adding only. If more are selected already, they stay and can still be taken out.
   */
  max: number
  editable?: boolean
  /** Stands there while nothing can be chosen. */
  emptyOptionsHint?: string
}

/** Chooses a few of many names. What was chosen stays in sight when it is no longer offered. */
export function ChipMultiSelect({
  label,
  options,
  selected,
  onChange,
  max,
  editable = true,
  emptyOptionsHint = 'No options.',
}: ChipMultiSelectProps) {
  // Chosen names come first and the Set drops repeats: ['Funk'] chosen from ['Trap', 'Funk'] gives
  // Funk, Trap. A name that is no longer offered can therefore still be taken out.
  const names = [...new Set([...selected, ...options])]
  return (
    <View role="group" aria-label={label} style={styles.field}>
      <ThemedText variant="secondary" font="body" weight="medium" size="sm">
        {label}
      </ThemedText>
      <View style={styles.chips}>
        {names.map(name => {
          const isSelected = selected.includes(name)
          return (
            <Chip
              key={name}
              name={name}
              isSelected={isSelected}
              isFull={!isSelected && selected.length >= max}
              editable={editable}
              onPress={() =>
                onChange(isSelected ? selected.filter(other => other !== name) : [...selected, name])
              }
            />
          )
        })}
        {names.length === 0 && (
          <ThemedText variant="muted" font="body" weight="italic" size="md">
            {emptyOptionsHint}
          </ThemedText>
        )}
      </View>
    </View>
  )
}

interface ChipProps {
  name: string
  /**
   * Sets the colours and what a screen reader hears as checked.
   */
  isSelected: boolean
  /** There is no room for one more. */
  isFull: boolean
  editable: boolean
  onPress: () => void
}

/**
 * A full selection locks and fades the chips that are not chosen, while missing permission locks
 * them all without fading. The gap tells the control how far the next chips are.
 */
function Chip({ name, isSelected, isFull, editable, onPress }: ChipProps) {
  const { colors, opacity } = useTheme()
  const { success } = colors.status
  return (
    <Control
      role="checkbox"
      aria-checked={isSelected}
      disabled={isFull || !editable}
      onPress={onPress}
      gap={{ x: spacing.md, y: ROW_GAP }}
      style={({ pressed }) => [
        styles.chip,
        {
          backgroundColor: isSelected ? success : colors.background.surfaceElevated,
          borderColor: isSelected ? success : colors.border.primary,
        },
        isFull ? styles.full : pressed && { opacity: opacity.pressed },
      ]}
    >
      <ThemedText
        font="body"
        weight={isSelected ? 'semibold' : 'regular'}
        size="md"
        style={isSelected && styles.selectedText}
      >
        {name}
      </ThemedText>
    </Control>
  )
}

/** Fingers need more room between the rows than eyes. */
const ROW_GAP = 14

/**
 * Has to stay below ROW_GAP, which is read here as the module loads; Chip reads it only when it
 * renders. The radius of 17 is half the least height of 34, which makes the ends round.
 */
const styles = StyleSheet.create({
  field: { gap: spacing.md, marginBottom: spacing.xl },
  chips: { flexDirection: 'row', flexWrap: 'wrap', columnGap: spacing.md, rowGap: ROW_GAP },
  chip: {
    minHeight: 34,
    justifyContent: 'center',
    paddingHorizontal: spacing.xl,
    borderRadius: 17,
    borderWidth: 1,
  },
  full: { opacity: 0.4 },
  selectedText: { color: '#000000' },
})
