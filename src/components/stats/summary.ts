/*
 * Turns a stats snapshot into data ready to draw: which recent days were played, and how plays
 * divide among genres. Both functions work from their arguments alone and leave the snapshot
 * unchanged.
 */
import type { BeatRecord } from '@/core'
import {
  dayBefore,
  dayKey,
  getBeatGenres,
  STREAK_BAR_THRESHOLD,
  type StatsSnapshot,
  type TopBeatEntry,
} from '@/game'

export interface TopBeatsProps {
  beats: readonly TopBeatEntry[]
  find: (beatId: string) => BeatRecord | undefined
}

interface HeatDay {
  day: string
  isPlayed: boolean
}

/** The last four weeks, the oldest day first and today last. */
export function heatDaysOf({ dailyStats }: Pick<StatsSnapshot, 'dailyStats'>, now: number): HeatDay[] {
  const days = [dayKey(now)]
  // Each step puts the day before the oldest one in front, so 27 steps follow today.
  while (days.length < 28) days.unshift(dayBefore(days[0] as string))
  return days.map(day => ({ day, isPlayed: (dailyStats[day]?.barsPlayed ?? 0) >= STREAK_BAR_THRESHOLD }))
}

export interface GenreShare {
  label: string
  /** Of the whole, 0 to 1. */
  share: number
  /**
   * Rounded one by one, so the percentages can add up to 99 or 101; use share where the parts must
   * fill a whole.
   */
  percent: number
}

export const OTHER_GENRES = 'Other'
const SHOWN_GENRES = 4

/** A beat counts in full for each of its genres. The smaller ones are summed up. */
export function genreSharesOf(
  { beatPlayCounts }: Pick<StatsSnapshot, 'beatPlayCounts'>,
  find: (beatId: string) => BeatRecord | undefined,
): GenreShare[] {
  const sums = new Map<string, number>()
  for (const [beatId, plays] of Object.entries(beatPlayCounts)) {
    const beat = find(beatId)
    for (const genre of getBeatGenres(beat)) sums.set(genre, (sums.get(genre) ?? 0) + plays)
  }
  // Summed over genres, not beats: 3 plays of a beat with two genres add 6 here, which gives each
  // genre 50 percent.
  const total = [...sums.values()].reduce((sum, plays) => sum + plays, 0)
  // Without this, the divisions below would give NaN.
  if (total === 0) return []
  const sorted = [...sums].sort(([, a], [, b]) => b - a)
  const shown = sorted.slice(0, SHOWN_GENRES)
  const rest = total - shown.reduce((sum, [, plays]) => sum + plays, 0)
  return [...shown, ...(rest > 0 ? [[OTHER_GENRES, rest] as const] : [])].map(([label, plays]) => ({
    label,
    share: plays / total,
    percent: Math.round((plays / total) * 100),
  }))
}
