import { useRef } from 'react'
import { Text, View } from 'react-native'
import { Control } from '@/design'
import type { CalendarButtonProps } from './calendar'
import { dateToISODay, parseStrictISODay } from './days'

/** Opens the browser's own calendar, which only a date field has. The field itself stays out of sight. */
export function CalendarButton({ value, onChange }: CalendarButtonProps) {
  const field = useRef<HTMLInputElement>(null)
  return (
    <View>
      <Control label="Open calendar" onPress={() => field.current?.showPicker()}>
        <Text style={{ fontSize: 20 }}>📅</Text>
      </Control>
      <input
        ref={field}
        type="date"
        aria-hidden
        tabIndex={-1}
        value={dateToISODay(value)}
        onChange={event => onChange(parseStrictISODay(event.target.value))}
        style={{ position: 'absolute', inset: 0, width: '100%', opacity: 0, pointerEvents: 'none' }}
      />
    </View>
  )
}
