/*
 * Checks `planRound` against rounds worked out by hand, with the wanted game length coming from
 * the stored preferences.
 */
import { PreferencesManager } from '@/core'
import { planRound } from './planRound'

const beat = { beatBpm: 140, beatDropMs: 8000, beatEndMs: 90_000 }

// At 3428.57 ms a bar, 8000 to 89000 holds 23.6 bars and gives 23. Up to 90000 it is 23.9, short
// by a third of a beat, and counts as 24. Without a tempo, 90 beats a minute make 22 bars of 60000
// ms.
test.each([
  ['counts at the tempo of the clock', 'R1', beat, 0, '8', { totalBars: 8, msPerBar: 3428.57 }],
  [
    'lasts as long as the catalogue says',
    'R5',
    { ...beat, beatEndMs: 223_000 },
    0,
    'full',
    { totalBars: 62 },
  ],
  [
    'ends with the beat',
    'R2',
    { ...beat, beatEndMs: 89_000 },
    100_000,
    'full',
    { totalBars: 23, endPositionMs: 86_857.14 },
  ],
  ['has a last bar that lacks a part of a beat', 'R6', beat, 100_000, 'full', { totalBars: 24 }],
  ['fits into the file', 'R3', beat, 30_000, '64', { totalBars: 6 }],
  ['needs no more than a sound', 'R4', {}, 60_000, 'full', { totalBars: 22, startPositionMs: 0 }],
])('a game %s', async (_, beatId, track, durationMs, beatDuration, round) => {
  await PreferencesManager.setPreference('game', 'beatDuration', beatDuration)
  jest.spyOn(console, 'warn').mockImplementation() // of a beat without a tempo
  const planned = planRound({ beatId, ...track }, durationMs)
  for (const [key, value] of Object.entries(round)) {
    expect(planned[key as keyof typeof planned]).toBeCloseTo(value, 1)
  }
})
