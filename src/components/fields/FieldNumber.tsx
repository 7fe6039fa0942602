/*
 * Edits a number as text. The callback given to `useTypedText` turns the text into a number,
 * applies the fallback or the limits, reports a result that differs from `value`, and returns the
 * text to show.
 */
import { typedNumber, within } from '@/core'
import { Input } from '@/design'
import { asTyped, fieldGap, useFieldInk } from './FieldText'
import { useTypedText } from './useTypedText'

export interface FieldNumberProps {
  label: string
  value?: number | null
  /** Called when the field is left or submitted, if the number is another one then. */
  onChange?: (value: number | undefined) => void
  editable?: boolean
  placeholder?: string
  allowDecimal?: boolean
  min?: number
  max?: number
  /** Stands there in place of nothing, and of less than `min`. */
  fallback?: number
}

export function FieldNumber({
  label,
  value,
  onChange,
  editable = true,
  placeholder,
  allowDecimal = false,
  min = -Infinity,
  max = Infinity,
  fallback,
}: FieldNumberProps) {
  const shown = typeof value === 'number' && !Number.isNaN(value) ? String(value) : ''
  const typed = useTypedText(shown, text => {
    const number = typedNumber(text)
    if (Number.isNaN(number) && text.trim()) return { problem: 'Not a number.' }
    // With `min` 1 and `fallback` 2, a typed 0 becomes 2; without a fallback it is raised to 1. An
    // empty text gives the fallback too, or `undefined` without one.
    const isNone = !text.trim() || (fallback !== undefined && number < min)
    // Decimals are cut off, not rounded, before the limits apply: 12.9 becomes 12.
    const result = isNone ? fallback : within(allowDecimal ? number : Math.trunc(number), min, max)
    if (result !== (value ?? undefined)) onChange?.(result)
    return result === undefined ? '' : String(result)
  })
  return (
    <Input
      {...typed}
      {...asTyped}
      label={label}
      placeholder={placeholder}
      keyboardType={allowDecimal ? 'decimal-pad' : 'number-pad'}
      readOnly={!editable || !onChange}
      inputStyle={useFieldInk(editable)}
      style={fieldGap}
    />
  )
}
