import { DAY_MS } from '@/platform/clock'

/** Bars that make a day count towards the streak. */
export const STREAK_BAR_THRESHOLD = 8

const twoDigits = (value: number) => String(value).padStart(2, '0')

/** The local calendar day as YYYY-MM-DD: text order is date order. */
export function dayKey(epochMs: number): string {
  const day = new Date(epochMs)
  return `${day.getFullYear()}-${twoDigits(day.getMonth() + 1)}-${twoDigits(day.getDate())}`
}

export function dayBefore(key: string): string {
  const [year = 0, month = 1, day = 1] = key.split('-').map(Number)
  // Noon, so that no change to summer time moves the day.
  return dayKey(new Date(year, month - 1, day - 1, 12).getTime())
}

/** Counted as in UTC, where every day is equally long. */
export const dayNumber = (key: string) => Date.parse(key) / DAY_MS

/**
 * From the days that count. Tomorrow's stands for today: the clock was put back, or the player has travelled. Days
 * after it come from a clock that was wrong, and keep no streak waiting.
 */
export function streaksOf(qualifyingDays: readonly number[], today: number) {
  const days = new Float64Array(qualifyingDays).sort() // years of them at each bar: no comparing by hand
  let run = 0
  let longestStreak = 0
  let newest = 0
  let newestRun = 0
  days.forEach((day, index) => {
    run = index > 0 && days[index - 1] === day - 1 ? run + 1 : 1
    longestStreak = Math.max(longestStreak, run)
    if (day <= today + 1) {
      newest = day
      newestRun = run
    }
  })
  return { currentStreak: newest >= today - 1 ? newestRun : 0, longestStreak }
}
