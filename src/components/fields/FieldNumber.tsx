import { typedNumber } from '@/core'
import { Input } from '@/design'
import { asTyped, fieldGap, useFieldInk } from './FieldText'
import { type Limits, within } from './limits'
import { useTypedText } from './useTypedText'

export interface FieldNumberProps extends Limits {
  label: string
  value?: number | null
  /** Called when the field is left or submitted, if the number is another one then. */
  onChange?: (value: number | undefined) => void
  editable?: boolean
  placeholder?: string
  allowDecimal?: boolean
}

export function FieldNumber({
  label,
  value,
  onChange,
  editable = true,
  placeholder,
  allowDecimal = false,
  ...limits
}: FieldNumberProps) {
  const shown = typeof value === 'number' && !Number.isNaN(value) ? String(value) : ''
  const typed = useTypedText(shown, text => {
    const number = typedNumber(text)
    if (Number.isNaN(number) && text.trim()) return { problem: 'Not a number.' }
    const result = text.trim() ? within(allowDecimal ? number : Math.trunc(number), limits) : undefined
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
