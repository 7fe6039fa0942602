/*
 * Edits a number of milliseconds as text. When `useTypedText` hands over what was typed, the text
 * is parsed, kept within the limits, reported if it differs, and returned in its formatted form.
 * Text that cannot be read gives a problem instead and reports nothing.
 */
import { within } from '@/core'
import { Input } from '@/design'
import type { FieldNumberProps } from './FieldNumber'
import { asTyped, fieldGap, useFieldInk } from './FieldText'
import { formatMs, parseMsInput } from './times'
import { useTypedText } from './useTypedText'

/** A time in milliseconds, shown as minutes, seconds and hundredths. */
export function FieldMs({
  label,
  value,
  onChange,
  editable = true,
  placeholder = '00:00.00',
  min = -Infinity,
  max = Infinity,
}: Omit<FieldNumberProps, 'allowDecimal'>) {
  const typed = useTypedText(formatMs(value), text => {
    const time = parseMsInput(text)
    if (time === undefined && text.trim()) {
      return { problem: 'Not a time. Write it like 01:30.25.' }
    }
    const result = time === undefined ? undefined : within(time, min, max)
    // `null` counts as `undefined` here, so leaving an empty field empty is no change.
    if (result !== (value ?? undefined)) onChange?.(result)
    return formatMs(result)
  })
  return (
    <Input
      {...typed}
      {...asTyped}
      label={label}
      placeholder={placeholder}
      keyboardType="numbers-and-punctuation"
      readOnly={!editable || !onChange}
      inputStyle={[{ fontVariant: ['tabular-nums'] }, useFieldInk(editable)]}
      style={fieldGap}
    />
  )
}
