/*
 * Opens Android's date dialog and hands on the picked day as its start in UTC. The stored day
 * passes through `toLocal` on the way in and `toUTC` on the way out.
 */
import { DateTimePickerAndroid } from '@react-native-community/datetimepicker'
import { Text } from 'react-native'
import { Control } from '@/design'
import type { CalendarButtonProps } from './calendar'
import { dateToISODay, parseStrictISODay } from './days'

export function CalendarButton({ value, onChange }: CalendarButtonProps) {
  const open = () =>
    DateTimePickerAndroid.open({
      mode: 'date',
      value: toLocal(parseStrictISODay(dateToISODay(value))) ?? new Date(),
      onValueChange: (_, picked) => onChange(toUTC(picked)),
    })
  return (
    <Control label="Open calendar" onPress={open}>
      <Text style={{ fontSize: 20 }}>📅</Text>
    </Control>
  )
}

// The system's calendar counts in the phone's own time.

const toLocal = (day: Date | undefined) =>
  day && new Date(day.getUTCFullYear(), day.getUTCMonth(), day.getUTCDate())

/**
 * Carries over the day, not the moment: midnight on 15 May at UTC+2 is still 14 May in UTC.
 */
const toUTC = (picked: Date) => new Date(Date.UTC(picked.getFullYear(), picked.getMonth(), picked.getDate()))
