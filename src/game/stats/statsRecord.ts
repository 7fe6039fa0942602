/*
 * Defines the stored statistics, their starting values and the check that turns stored data back
 * into a record. The starting values serve both as a fresh record and as the fallback for single
 * fields, so one damaged field does not cost the others.
 */
import { type Shape, shapes } from '@/core'

export interface DailyStatsEntry {
  date: string
  barsPlayed: number
  tracksPlayed: readonly string[]
  /**
   * Null until a bar is counted on that day.
   */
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
  /**
   * Counting never lowers it, even if the days it came from are gone, since summing up keeps the
   * larger value.
   */
  longestStreak: number
  lastPlayedDate: string | null
  /**
   * At most three, derived from beatPlayCounts whenever a play is added.
   */
  topBeats: readonly TopBeatEntry[]
  beatPlayCounts: Readonly<Record<string, number>>
  dailyStats: Readonly<Record<string, DailyStatsEntry>>
  gamesCompleted: number
  hasShownReviewPrompt: boolean
  /** Of a recent record. */
  recentId?: string
  /** The recent record as it was when this one took it over. */
  counted?: StatsRecord
  /** Only in memory: the day that is being counted, in place of its entry. Copying years at each bar takes too long. */
  openDay?: DailyStatsEntry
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

export const STATS_SHAPE: Shape<StatsRecord> = ofVersion(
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
      recentId: text,
      // The arrow delays the lookup until a record is checked. A direct reference would throw, as
      // the constant has no value yet at this point.
      counted: (stored, onDamage) => STATS_SHAPE(stored, onDamage),
      // Ignores whatever is stored here, because the open day is moved into dailyStats before
      // writing.
      openDay: () => undefined,
    },
    { keepOthers: true },
  ),
)
