/*
 * Lets the player change a number with an arrow on either side, or by pressing the value between
 * them. With a `range` the value turns into a text field and the result is held within the limits;
 * without one it opens a list of the options, and the arrows go round at the ends. `isOpen` serves
 * both the field and the list. The component keeps no number of its own: it reports through
 * `onSelect` and shows what comes back as `selected`.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { SingleSelectModal } from '@/components/playMenu'
import { typedNumber, within } from '@/core'
import { Control, TextInput, ThemedText, useTheme } from '@/design'

interface Props {
  title: string
  options: readonly { label: string; value: number }[]
  selected: number
  onSelect: (value: number) => void
  /** Takes any number of the range, also a typed one, and ends at either side instead of going round. */
  range?: { min: number; max: number }
}

/** The first design's choice of a number. */
export function ArrowSelector({ title, options, selected, onSelect, range }: Props) {
  const { borderRadius, colors, spacing } = useTheme()
  const [isOpen, setOpen] = useState(false)
  // Is -1 when the selected value is not among the options; the label then falls back to the bare
  // number.
  const place = options.findIndex(({ value }) => value === selected)

  const step = (by: number) => {
    // At the upper limit of 64 a step up gives within(65, 1, 64) = 64, so `onSelect` is called
    // with the same value again.
    if (range) return onSelect(within(selected + by, range.min, range.max))
    // Adding the length keeps the remainder from going negative: with 5 options, one step back
    // from place 0 is (0 - 1 + 5) % 5 = 4, the last one.
    const next = options[(place + by + options.length) % options.length]
    // Without options the place is NaN and there is nothing to select.
    if (next) onSelect(next.value)
  }
  const arrow = (sign: string, name: string, by: number) => (
    <Control label={`${name}: ${title}`} onPress={() => step(by)} style={styles.arrow}>
      <ThemedText font="heading" size="2xl">
        {sign}
      </ThemedText>
    </Control>
  )
  return (
    <View
      style={[
        styles.row,
        { padding: spacing.md, borderRadius: borderRadius.lg, backgroundColor: colors.background.surface },
      ]}
    >
      {arrow('<', 'Less', -1)}
      {range && isOpen ? (
        <NumberField
          title={title}
          value={selected}
          onDone={entered => {
            // Closes in either case, also when nothing usable was typed.
            setOpen(false)
            // An entry that is not a number leaves the old value standing; 100 typed into a range
            // of 1 to 64 becomes 64.
            if (!Number.isNaN(entered)) onSelect(within(entered, range.min, range.max))
          }}
        />
      ) : (
        <Control aria-haspopup="dialog" onPress={() => setOpen(true)} gap={{ x: 0 }} style={styles.value}>
          <ThemedText font="body" variant="muted" size="sm">
            {title}
          </ThemedText>
          <ThemedText font="heading" weight="semibold" size="xl">
            {options[place]?.label ?? selected}
          </ThemedText>
        </Control>
      )}
      {arrow('>', 'More', 1)}
      {!range && (
        <SingleSelectModal
          visible={isOpen}
          onClose={() => setOpen(false)}
          title={title}
          items={options.map(({ label, value }) => ({ label, value: String(value) }))}
          selectedValue={String(selected)}
          includeNone={false}
          onSelectionChange={value => onSelect(Number(value))}
        />
      )}
    </View>
  )
}

interface NumberFieldProps {
  title: string
  value: number
  /** Given what was typed; not a number when it is none. */
  onDone: (value: number) => void
}

function NumberField({ title, value, onDone }: NumberFieldProps) {
  const { colors, typography } = useTheme()
  // The typed text stays here until the field loses focus, so half-typed numbers never reach the
  // settings. The done key blurs the field too, which makes the blur the one way out; there the
  // text is parsed and its fraction cut off.
  const [text, setText] = useState(String(value))
  return (
    <TextInput
      aria-label={title}
      value={text}
      onChangeText={setText}
      onBlur={() => onDone(Math.trunc(typedNumber(text)))}
      autoFocus
      selectTextOnFocus
      submitBehavior="blurAndSubmit"
      inputMode="numeric"
      enterKeyHint="done"
      style={[
        styles.value,
        styles.field,
        { color: colors.text.primary, borderColor: colors.brand.cta, fontSize: typography.sizes.xl },
      ]}
    />
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  arrow: { width: 48, minHeight: 48, alignItems: 'center', justifyContent: 'center' },
  value: { flex: 1, minWidth: 0, minHeight: 48, alignItems: 'center', justifyContent: 'center' },
  field: { borderBottomWidth: 1, textAlign: 'center' },
})
