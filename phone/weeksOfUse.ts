// What the app has stored for somebody who has played for weeks.
import { CURRENT_SCHEMA_VERSION } from '@/core'
import { dayBefore, dayKey } from '@/game'
import { keepBeat } from './device/files'

/**
 * Used three ways: as the beats handed to keepBeat, as the favourites, and as the top beats, whose
 * play counts fall with the order here from 90 to 85.
 */
const BEATS = ['ZLT007', 'A001', 'A002', 'A003', 'A004', 'A005']
/**
 * The totals and the streaks both follow from this number: 64 bars a day make 64 * 60 = 3840, and
 * the days have no gap between them.
 */
const DAYS = 60

const many = <Item>(count: number, make: (index: number) => Item) =>
  Array.from({ length: count }, (_, i) => make(i))

/**
 * Newest day first, counted back from the clock at the time of the call, so index 0 is today and
 * index 59 lies 59 days back.
 */
function playedDays() {
  let day = dayKey(Date.now())
  return many(DAYS, () => {
    // Taken before `day` moves back; otherwise the list, and lastPlayedDate with it, would begin
    // with yesterday.
    const date = day
    day = dayBefore(day)
    return date
  })
}

export function weeksOfUse(): Record<string, unknown> {
  for (const beatId of BEATS) keepBeat(beatId)
  const days = playedDays()
  return {
    stats: {
      version: 1,
      hasCompletedOnboarding: true,
      totalBarsPlayed: 64 * DAYS,
      totalDaysPlayed: DAYS,
      currentStreak: DAYS,
      longestStreak: DAYS,
      lastPlayedDate: days[0],
      topBeats: BEATS.map((beatId, index) => ({ beatId, playCount: 90 - index })),
      gamesCompleted: 200,
      dailyStats: Object.fromEntries(days.map(date => [date, { date, barsPlayed: 64, tracksPlayed: BEATS }])),
    },
    favorites: { version: 1, favoriteBeats: BEATS },
    'usercontent.wordlists.index': {
      schemaVersion: CURRENT_SCHEMA_VERSION,
      lists: many(40, list => ({
        id: `local-${list}`,
        name: `Words of day ${list}`,
        description: 'Collected on the way to work',
        schemaVersion: CURRENT_SCHEMA_VERSION,
        words: many(100, word => ({ word: `word${word}` })),
      })),
    },
  }
}
