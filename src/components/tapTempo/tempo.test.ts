/*
 * Runs the tempo functions on plain numbers, without React or a real clock. A helper plays a
 * series of taps and returns the tempo that they end on; steps and typed texts are checked
 * directly.
 */
import { readBpm, stepped, type Tempo, tapped } from './tempo'

/**
 * The first tap falls at 1000 ms and each gap is added to it, so n gaps make n + 1 taps. Every
 * result goes into the next call, because a tap is measured against the one before.
 */
const afterTaps = (gapsMs: number[], bpm: number | null = null, precision = 1) => {
  let now = 1000
  let tempo: Tempo = tapped({ bpm, lastTapAt: null }, now, precision)
  for (const gap of gapsMs) {
    now += gap
    tempo = tapped(tempo, now, precision)
  }
  return tempo.bpm
}

test.each([
  ['one tap sets nothing', [], null],
  ['two taps measure', [500], 120],
  ['further taps move halfway', [500, 600], 110],
  ['the fastest', [250], 240],
  ['too fast', [249], null],
  ['at the same moment', [0], null],
  ['the slowest', [1500], 40],
  ['too slow, yet measured from there on', [1600, 500], 120],
  ['a pause starts anew', [500, 2000, 600], 110],
])('%s', (_, gaps, bpm) => expect(afterTaps(gaps)).toBe(bpm))

test('steps and typed values stay within 1 to 999 and keep the precision', () => {
  // 60000 / 499 is about 120.24, and the nearest multiple of 0.5 is 120.
  expect(afterTaps([499], null, 0.5)).toBe(120)
  expect([stepped(120, 1, 0.5), stepped(999, 1, 1), stepped(1, -1, 0.5)]).toEqual([120.5, 999, 1])
  expect([readBpm('120.3', 0.5), readBpm('120,25', 0.5), readBpm('120.3', 1)]).toEqual([120.5, 120.5, 120])
  expect([readBpm('', 1), readBpm('0.9', 1), readBpm('1000', 1), readBpm('fast', 1)]).toEqual(
    Array(4).fill(null),
  )
})
