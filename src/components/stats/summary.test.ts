/*
 * Checks the two summaries that are computed from a stats snapshot: the 28-day map and the genre
 * shares. Both functions get all their input as arguments, the time included, so plain objects are
 * enough and no clock is faked.
 */
import type { BeatRecord } from '@/core'
import { genreSharesOf, heatDaysOf } from './summary'

const day = (date: string, barsPlayed: number) => ({
  date,
  barsPlayed,
  tracksPlayed: [],
  firstPlayTime: null,
  lastPlayTime: null,
})

test('a day counts from its eighth bar on; the map ends today, over any turn of the year', () => {
  const dailyStats = {
    '2025-01-02': day('2025-01-02', 8),
    '2024-12-31': day('2024-12-31', 7),
    '2024-12-06': day('2024-12-06', 9),
    '2024-12-05': day('2024-12-05', 9),
  }
  // Local time, with month 0 for January: a minute before midnight still belongs to 2 January.
  const days = heatDaysOf({ dailyStats }, new Date(2025, 0, 2, 23, 59).getTime())
  // Two days of January and 26 of December make 28, so 5 December drops out despite its nine bars.
  expect([days.length, days[0]?.day, days.at(-1)?.day]).toEqual([28, '2024-12-06', '2025-01-02'])
  expect(days.filter(({ isPlayed }) => isPlayed).map(({ day }) => day)).toEqual(['2024-12-06', '2025-01-02'])
})

test('genres: the four largest, and the others as one', () => {
  const beats: Record<string, BeatRecord> = {
    one: { beatId: 'one', beatGenres: ['A', 'B'] },
    two: { beatId: 'two', beatGenres: [], beatGenre: 'C' },
    three: { beatId: 'three', beatGenres: ['D', 'E', 'F'] },
  }
  const shares = (beatPlayCounts: Record<string, number>) =>
    genreSharesOf({ beatPlayCounts }, id => beats[id]).map(({ label, percent }) => `${label} ${percent}`)
  expect(shares({ one: 3 })).toEqual(['A 50', 'B 50'])
  // The sums are C 4, A 2, B 2 and D, E, F 1 each, 11 in all. C gets 4/11, or 36 percent; E and F
  // merge into 2/11. The unknown beat's 90 plays count nowhere, not even in the total.
  expect(shares({ two: 4, one: 2, three: 1, unknown: 90 })).toEqual([
    'C 36',
    'A 18',
    'B 18',
    'D 9',
    'Other 18',
  ])
  expect(shares({ unknown: 90 })).toEqual([])
})
