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

/** From the days that count. A day later than today (the clock was put back) stands for today. */
export function streaksOf(qualifyingDays: readonly string[], today: string) {
  const days = [...qualifyingDays].sort()
  let run = 0
  let longestStreak = 0
  days.forEach((day, index) => {
    run = index > 0 && days[index - 1] === dayBefore(day) ? run + 1 : 1
    longestStreak = Math.max(longestStreak, run)
  })
  const newest = days.at(-1) ?? ''
  const isAlive = newest >= today || newest === dayBefore(today)
  return { currentStreak: isAlive ? run : 0, longestStreak }
}
