import { shapes } from '@/core'
import { STREAK_BAR_THRESHOLD, streaksOf } from './streaks'

export interface DailyStatsEntry {
  date: string
  barsPlayed: number
  tracksPlayed: readonly string[]
  firstPlayTime: number | null
  lastPlayTime: number | null
}

export interface TopBeatEntry {
  beatId: string
  playCount: number
}

export interface StatsRecord {
  version: number
  hasCompletedOnboarding: boolean
  totalBarsPlayed: number
  totalDaysPlayed: number
  currentStreak: number
  longestStreak: number
  lastPlayedDate: string | null
  topBeats: readonly TopBeatEntry[]
  beatPlayCounts: Readonly<Record<string, number>>
  dailyStats: Readonly<Record<string, DailyStatsEntry>>
  gamesCompleted: number
  hasShownReviewPrompt: boolean
}

export const INITIAL_STATS: StatsRecord = {
  version: 1,
  hasCompletedOnboarding: false,
  totalBarsPlayed: 0,
  totalDaysPlayed: 0,
  currentStreak: 0,
  longestStreak: 0,
  lastPlayedDate: null,
  topBeats: [],
  beatPlayCounts: {},
  dailyStats: {},
  gamesCompleted: 0,
  hasShownReviewPrompt: false,
}

export const emptyDay = (date: string): DailyStatsEntry => ({
  date,
  barsPlayed: 0,
  tracksPlayed: [],
  firstPlayTime: null,
  lastPlayTime: null,
})

const { fieldsOf, flag, listOf, mapOf, number, ofVersion, orNull, text } = shapes

export const STATS_SHAPE = ofVersion(
  INITIAL_STATS.version,
  fieldsOf(
    INITIAL_STATS,
    {
      version: number,
      hasCompletedOnboarding: flag,
      totalBarsPlayed: number,
      totalDaysPlayed: number,
      currentStreak: number,
      longestStreak: number,
      lastPlayedDate: orNull(text),
      topBeats: listOf(fieldsOf({ beatId: '', playCount: 0 }, { beatId: text, playCount: number })),
      beatPlayCounts: mapOf(number),
      dailyStats: mapOf(
        fieldsOf(emptyDay(''), {
          date: text,
          barsPlayed: number,
          tracksPlayed: listOf(text),
          firstPlayTime: orNull(number),
          lastPlayTime: orNull(number),
        }),
      ),
      gamesCompleted: number,
      hasShownReviewPrompt: flag,
    },
    { keepOthers: true },
  ),
)

const topThree = (counts: Readonly<Record<string, number>>): TopBeatEntry[] =>
  Object.entries(counts)
    .map(([beatId, playCount]) => ({ beatId, playCount }))
    .sort((a, b) => b.playCount - a.playCount)
    .slice(0, 3)

/** With everything that follows from the days, seen from today. */
export function summedUp(record: StatsRecord, today: string): StatsRecord {
  const days = Object.keys(record.dailyStats).filter(
    day => (record.dailyStats[day]?.barsPlayed ?? 0) >= STREAK_BAR_THRESHOLD,
  )
  const { currentStreak, longestStreak } = streaksOf(days, today)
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
  const before = record.dailyStats[day] ?? { ...emptyDay(day), firstPlayTime: at }
  const { barsPlayed, tracksPlayed } = before
  const entry: DailyStatsEntry = {
    ...before,
    barsPlayed: barsPlayed + 1,
    lastPlayTime: at,
    tracksPlayed: tracksPlayed.includes(beatId) ? tracksPlayed : [...tracksPlayed, beatId],
  }
  const counted = {
    ...record,
    totalBarsPlayed: record.totalBarsPlayed + 1,
    lastPlayedDate: day,
    dailyStats: { ...record.dailyStats, [day]: entry },
  }
  return entry.barsPlayed === STREAK_BAR_THRESHOLD ? summedUp(counted, day) : counted
}

export function withPlay(record: StatsRecord, beatId: string): StatsRecord {
  const { beatPlayCounts } = record
  const before = Object.hasOwn(beatPlayCounts, beatId) ? (beatPlayCounts[beatId] ?? 0) : 0
  const counts = { ...beatPlayCounts, [beatId]: before + 1 }
  return { ...record, beatPlayCounts: counts, topBeats: topThree(counts) }
}
