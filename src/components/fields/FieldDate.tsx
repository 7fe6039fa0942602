import { Input } from '@/design'
import { CalendarButton } from './CalendarButton'
import { dateToISODay, parseTypedDay } from './days'
import { asTyped, fieldGap } from './FieldText'
import { useTypedText } from './useTypedText'

interface FieldDateProps {
  label: string
  /** A date in any form that a store has. */
  value?: unknown
  /** Gets the start of the day in UTC, or nothing. */
  onChange: (date: Date | undefined) => void
}

export function FieldDate({ label, value, onChange }: FieldDateProps) {
  const day = dateToISODay(value)
  const hasValue = value !== undefined && value !== null && value !== ''
  const typed = useTypedText(day, text => {
    const date = parseTypedDay(text)
    if (!date && text.trim()) return { problem: 'Not a date. Write it like 2026-05-15.' }
    const typedDay = dateToISODay(date)
    if (date ? typedDay !== day : hasValue) onChange(date)
    return typedDay
  })
  return (
    <Input
      {...typed}
      {...asTyped}
      label={label}
      placeholder="2026-05-15"
      rightSlot={
        <CalendarButton
          value={value}
          onChange={date => {
            typed.onChangeText(dateToISODay(date)) // in place of whatever stands there
            onChange(date)
          }}
        />
      }
      style={fieldGap}
    />
  )
}
