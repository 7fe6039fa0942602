/**
 * Formats a moment in the device's time zone; zero padding turns 9:05:03 and 7 ms into
 * 09:05:03.007.
 */
const digits = (value: number, length: number) => String(value).padStart(length, '0')

/** The local time as HH:MM:SS.mmm. */
export function timeOfDay(epochMs: number): string {
  const time = new Date(epochMs)
  const [hours, minutes, seconds] = [time.getHours(), time.getMinutes(), time.getSeconds()]
  return `${digits(hours, 2)}:${digits(minutes, 2)}:${digits(seconds, 2)}.${digits(time.getMilliseconds(), 3)}`
}
