/*
 * Shows a label and a row of options, of which the one equal to `value` is marked. It keeps no
 * choice of its own: a press only calls `onChange`, and the mark moves once the parent passes the
 * new value back.
 */
import { StyleSheet, View } from 'react-native'
import { Control, RadioGroup, spacing, ThemedText, useTheme } from '@/design'
import { fieldGap } from './FieldText'

interface FieldSegmentedProps<Value> {
  label: string
  options: readonly { label: string; value: Value }[]
  value: Value
  onChange: (value: Value) => void
}

/** One of a few choices that all stand in sight. */
export function FieldSegmented<Value>({ label, options, value, onChange }: FieldSegmentedProps<Value>) {
  const { colors, opacity } = useTheme()
  const { buttonCta, buttonCtaText } = colors.interactive
  return (
    <View style={fieldGap}>
      <ThemedText variant="secondary" font="body" weight="medium" size="sm" style={styles.label}>
        {label}
      </ThemedText>
      <RadioGroup label={label} style={styles.options}>
        {options.map(option => {
          // Compared by identity, so options that are objects must be the same instances as
          // `value`. If none matches, none is marked.
          const isChosen = option.value === value
          // The label is also the React key, so two options of one field must not share it. A
          // press on the chosen option calls `onChange` as well. The `gap` given here equals the
          // one between the options in `styles.options`; change both together.
          return (
            <Control
              key={option.label}
              role="radio"
              aria-checked={isChosen}
              onPress={() => onChange(option.value)}
              gap={{ x: spacing.md, y: spacing.md }}
              style={({ pressed }) => [
                styles.option,
                {
                  backgroundColor: isChosen ? buttonCta : colors.background.surfaceElevated,
                  borderColor: isChosen ? buttonCta : colors.border.primary,
                },
                pressed && { opacity: opacity.pressed },
              ]}
            >
              <ThemedText
                font="body"
                weight={isChosen ? 'semibold' : 'regular'}
                size="md"
                style={isChosen && { color: buttonCtaText }}
              >
                {option.label}
              </ThemedText>
            </Control>
          )
        })}
      </RadioGroup>
    </View>
  )
}

const styles = StyleSheet.create({
  label: { marginBottom: spacing.xs },
  options: { flexDirection: 'row', flexWrap: 'wrap', gap: spacing.md, zIndex: 1 },
  option: {
    minHeight: 42,
    justifyContent: 'center',
    paddingHorizontal: spacing.xxl,
    borderRadius: 8,
    borderWidth: 1,
  },
})
