import { normalizeReleaseDate as parseAnyDate, plainDigits } from '@/core'

const ISO_DAY = /^(\d{4})-(\d{2})-(\d{2})$/
/** Nobody takes these for another day. */
const TYPED_DAY = /^(\d{4})[-/. ]+(\d{1,2})[-/. ]+(\d{1,2})\.?$/
/** JavaScript takes a smaller year for one of the twentieth century. */
const FIRST_YEAR = 100

/** The day of any stored date, such as 2026-05-15; empty for none. It is the same day everywhere. */
export function dateToISODay(value: unknown): string {
  if (typeof value === 'string' && ISO_DAY.test(value)) return value
  return parseAnyDate(value)?.toISOString().slice(0, 10) ?? ''
}

/** A day as somebody types it, year first. Nothing for any other text. */
export function parseTypedDay(text: string): Date | undefined {
  const [, year, month = '', day = ''] = TYPED_DAY.exec(plainDigits(text)) ?? []
  return parseStrictISODay(year && `${year}-${month.padStart(2, '0')}-${day.padStart(2, '0')}`)
}

/** The start of the day in UTC. Nothing for a day that the calendar does not have. */
export function parseStrictISODay(text: string | null | undefined): Date | undefined {
  const [, year, month, day] = ISO_DAY.exec(text?.trim() ?? '')?.map(Number) ?? []
  if (year === undefined || month === undefined || day === undefined || year < FIRST_YEAR) return undefined
  const date = new Date(Date.UTC(year, month - 1, day))
  return date.getUTCMonth() === month - 1 && date.getUTCDate() === day ? date : undefined
}
