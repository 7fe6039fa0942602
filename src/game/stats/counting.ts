/*
 * Holds the arithmetic of the statistics as functions that return new records and leave the given
 * ones unchanged. A played bar goes into the open day, which stands in for its entry among the
 * stored days until another day begins. Streaks are derived again from the days that have enough
 * bars, and a recent record is merged into the whole one by adding only what it has gained since
 * the last merge.
 */
import { type DailyStatsEntry, emptyDay, type StatsRecord, type TopBeatEntry } from './statsRecord'
import { dayNumber, STREAK_BAR_THRESHOLD, streaksOf } from './streaks'

type Days = StatsRecord['dailyStats']

/**
 * The open day wins, because the entry of the same date in dailyStats may be older.
 */
export const dayOf = ({ dailyStats, openDay }: StatsRecord, day: string): DailyStatsEntry | undefined =>
  openDay?.date === day ? openDay : dailyStats[day]

export const daysOf = ({ dailyStats, openDay }: StatsRecord): Days =>
  openDay ? { ...dailyStats, [openDay.date]: openDay } : dailyStats

/** As it is stored. */
export function withDays(record: StatsRecord): StatsRecord {
  const { openDay, ...stored } = record
  return { ...stored, dailyStats: daysOf(record) }
}

/** Equals stay in the order in which they were first played. */
export const mostPlayedFirst = (counts: Readonly<Record<string, number>>): TopBeatEntry[] =>
  Object.entries(counts)
    .map(([beatId, playCount]) => ({ beatId, playCount }))
    .sort((a, b) => b.playCount - a.playCount)

const topThree = (counts: Readonly<Record<string, number>>) => mostPlayedFirst(counts).slice(0, 3)

const isEnough = (day: DailyStatsEntry | undefined) => (day?.barsPlayed ?? 0) >= STREAK_BAR_THRESHOLD

/** Of years of days, which stay the same until the open one is over. */
const qualifying = new WeakMap<Days, readonly number[]>()

/**
 * The cache goes by the identity of dailyStats, so that object must be replaced and never changed
 * in place, or old days would be returned.
 */
function qualifyingOf({ dailyStats, openDay }: StatsRecord): readonly number[] {
  let days = qualifying.get(dailyStats)
  if (!days) {
    days = Object.keys(dailyStats)
      .filter(day => isEnough(dailyStats[day]))
      .map(dayNumber)
    qualifying.set(dailyStats, days)
  }
  // Skips a day whose stored entry already has enough bars, which would otherwise be counted twice
  // in totalDaysPlayed.
  const isNew = openDay && isEnough(openDay) && !isEnough(dailyStats[openDay.date])
  return isNew ? [...days, dayNumber(openDay.date)] : days
}

/** With everything that follows from the days, seen from today. */
export function summedUp(record: StatsRecord, today: string): StatsRecord {
  const days = qualifyingOf(record)
  const { currentStreak, longestStreak } = streaksOf(days, dayNumber(today))
  return {
    ...record,
    currentStreak,
    longestStreak: Math.max(record.longestStreak, longestStreak),
    totalDaysPlayed: days.length,
  }
}

interface PlayedBar {
  beatId: string
  day: string
  at: number
}

export function withBar(record: StatsRecord, { beatId, day, at }: PlayedBar): StatsRecord {
  const before = dayOf(record, day) ?? { ...emptyDay(day), firstPlayTime: at }
  const { barsPlayed, tracksPlayed } = before
  const openDay: DailyStatsEntry = {
    ...before,
    barsPlayed: barsPlayed + 1,
    lastPlayTime: at,
    tracksPlayed: tracksPlayed.includes(beatId) ? tracksPlayed : [...tracksPlayed, beatId],
  }
  // While the day stays the same, dailyStats is passed on as the same object, which spares a copy
  // and keeps the cached days usable. A new day first files the previous one.
  const counted = {
    ...record,
    totalBarsPlayed: record.totalBarsPlayed + 1,
    lastPlayedDate: day,
    dailyStats: record.openDay?.date === day ? record.dailyStats : daysOf(record),
    openDay,
  }
  // Only the bar that reaches the threshold can change the streak, so the bars before and after it
  // skip the sum.
  return openDay.barsPlayed === STREAK_BAR_THRESHOLD ? summedUp(counted, day) : counted
}

/**
 * Looks at own keys only, so that a beat id such as "constructor" does not yield an inherited
 * member.
 */
const playsOf = (counts: Readonly<Record<string, number>>, beatId: string) =>
  Object.hasOwn(counts, beatId) ? (counts[beatId] ?? 0) : 0

export function withPlay(record: StatsRecord, beatId: string): StatsRecord {
  const { beatPlayCounts } = record
  const counts = { ...beatPlayCounts, [beatId]: playsOf(beatPlayCounts, beatId) + 1 }
  return { ...record, beatPlayCounts: counts, topBeats: topThree(counts) }
}

function sumOfDays(before: DailyStatsEntry | undefined, recent: DailyStatsEntry): DailyStatsEntry {
  if (!before) return recent
  return {
    ...before,
    barsPlayed: before.barsPlayed + recent.barsPlayed,
    tracksPlayed: [...new Set([...before.tracksPlayed, ...recent.tracksPlayed])],
    lastPlayTime: recent.lastPlayTime ?? before.lastPlayTime,
  }
}

/** With the bars and plays that a recent record has counted since the whole last took it over. */
export function sumOf(whole: StatsRecord, recent: StatsRecord): StatsRecord {
  const { recentId, lastPlayedDate, totalBarsPlayed } = recent
  // Another recentId means a record of which nothing was taken over, so all of it counts. With the
  // same id only the difference does: 16 known and 17 now give one new bar.
  const known = whole.counted?.recentId === recentId ? whole.counted : undefined
  const newBars = totalBarsPlayed - (known?.totalBarsPlayed ?? 0)
  if (!lastPlayedDate || newBars <= 0) return whole

  const dailyStats = { ...daysOf(whole) }
  for (const [day, entry] of Object.entries(daysOf(recent))) {
    // Worked out for each day: 5 known and 8 now add 3 to whatever the whole record has for that
    // day.
    const barsPlayed = entry.barsPlayed - (known?.dailyStats[day]?.barsPlayed ?? 0)
    if (barsPlayed > 0) dailyStats[day] = sumOfDays(dailyStats[day], { ...entry, barsPlayed })
  }
  const beatPlayCounts = { ...whole.beatPlayCounts }
  for (const [beatId, count] of Object.entries(recent.beatPlayCounts)) {
    const plays = count - playsOf(known?.beatPlayCounts ?? {}, beatId)
    if (plays > 0) beatPlayCounts[beatId] = playsOf(beatPlayCounts, beatId) + plays
  }
  // The open day is already among the copied days. Left in place, it would hide the entry that was
  // just added up.
  const sum: StatsRecord = {
    ...whole,
    dailyStats,
    openDay: undefined,
    beatPlayCounts,
    totalBarsPlayed: whole.totalBarsPlayed + newBars,
    topBeats: topThree(beatPlayCounts),
    lastPlayedDate,
    counted: withDays(recent),
  }
  return summedUp(sum, lastPlayedDate)
}
