/*
 * Feeds the guard positions and times, and checks when it asks for a jump. No real clock is
 * involved.
 */
import { createLoopGuard } from './loopGuard'

/** 64 bars after the drop end at 196345 ms; the jump comes 175 ms earlier. */
const BEAT = { beatBpm: 88, beatDropMs: 21_800 }

// In the third case 64 bars at 88 bpm last about 174545 ms, so the limit is 21800 + 174545 - 175,
// a little over 196170: that position stays and 196171 goes back.
test.each([
  ['skips the intro', BEAT, [0, 1, 400], [false, true, false]],
  ['lands near enough', BEAT, [21_700, 21_800], [false, false]],
  ['goes back after 64 bars', BEAT, [196_100, 196_170, 196_171], [false, false, true]],
  ['leaves a beat that was past them before', BEAT, [0, 197_000, 197_100], [false, false, false]],
  ['never moves a beat without a drop', { beatBpm: 88 }, [1, 196_000, 900_000], [false, false, false]],
  ['skips the intro without a tempo', { beatDropMs: 21_800 }, [1, 30_000, 900_000], [true, false, false]],
])('%s', (_, beat, positions, jumps) => {
  const mustJump = createLoopGuard(beat)
  // Rounds are 100 ms apart, so a jump silences the next ones: position 400 is still in the intro
  // but gives false.
  expect(positions.map((position, index) => mustJump(position, 1000 + 100 * index))).toEqual(jumps)
})

test('settles after a jump and waits while the beat is left alone', () => {
  // The refused first call starts no wait. The jump at 1100 does, for 500 ms, so 1599 is too early
  // and 1600 is not.
  const mustJump = createLoopGuard(BEAT)
  expect(mustJump(5000, 1000, true)).toBe(false)
  expect(mustJump(5000, 1100)).toBe(true)
  expect(mustJump(5000, 1599)).toBe(false)
  expect(mustJump(5000, 1600)).toBe(true)
})
