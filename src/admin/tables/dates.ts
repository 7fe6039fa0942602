/*
 * Writes dates for table cells: as a distance from now when they are near, otherwise as a date,
 * and as a dash when the value cannot be read as one. Moments use local time, chosen days use UTC.
 */
import { normalizeReleaseDate as parseAnyDate } from '@/core'
import { DAY_MS } from '@/platform/clock'

const MOST_DAYS = 30
const NONE = '—'

/**
 * Months count from 0, hence the + 1. Only the year is padded: 4 May 2005 gives "5/4/05".
 */
const numeric = (date: Date, timeZone?: 'UTC') => {
  const day = timeZone
    ? [date.getUTCMonth() + 1, date.getUTCDate(), date.getUTCFullYear() % 100]
    : [date.getMonth() + 1, date.getDate(), date.getFullYear() % 100]
  return day.map((part, index) => (index === 2 ? String(part).padStart(2, '0') : part)).join('/')
}

/**
 * Less than a day either way is 'today'. Beyond that days are rounded: 1.5 days ago gives "2d
 * ago", three days ahead "in 3d", and 29.5 days round to 30 and go to `farAway`.
 */
function relative(value: unknown, farAway: (date: Date) => string): string {
  const date = parseAnyDate(value)
  if (!date) return NONE
  const age = Date.now() - date.getTime()
  if (Math.abs(age) < DAY_MS) return 'today'
  const days = Math.round(age / DAY_MS)
  if (Math.abs(days) >= MOST_DAYS) return farAway(date)
  return days > 0 ? `${days}d ago` : `in ${-days}d`
}

const inWords = (date: Date) =>
  date.toLocaleDateString(undefined, { month: 'short', day: 'numeric', year: 'numeric' })

/** For moments such as "moved to the trash": local time. */
export const formatRelative = (value: unknown) => relative(value, inWords)
export const formatUpdated = (value: unknown) => relative(value, date => numeric(date))

/** For days that somebody chose, such as a release: the same day everywhere. */
export function formatDateNumeric(value: unknown): string {
  const date = parseAnyDate(value)
  return date ? numeric(date, 'UTC') : NONE
}
