/*
 * Checks one frame of followClock at a time. The frame lasts 20 ms and ends 20 ms after the
 * reading, so at 500 ms a beat the passing of time alone is worth 0.04 beats.
 */
import { followClock, type Movement, type Reading } from './followClock'

const reading: Reading = { beat: 10, atMs: 1000, msPerBeat: 500, isPlaying: true, jumps: 1, starts: 1 }
const drawn: Movement = { beat: 10, played: 3, isPlaying: true, jumps: 1, starts: 1 }
const next = (changes: Partial<Reading>, last = drawn) =>
  followClock(last, { ...reading, ...changes }, 1020, 20)

test('between two readings the beat goes on by itself', () => {
  expect(next({})).toMatchObject({ beat: 10.04, played: 3.04 })
})

test('a jump is drawn at once, also while the beat rests', () => {
  expect(next({ beat: 10.9, jumps: 2 }).beat).toBeCloseTo(10.94)
  expect(next({ beat: 2, jumps: 2, isPlaying: false }).beat).toBe(2)
})

test('a pause leaves everything where it is', () => {
  const resting = next({ beat: 10.3, isPlaying: false })
  // The frame that learns of the pause keeps the drawn 10 and does not take over the 10.3 that was
  // read.
  expect(resting).toMatchObject({ beat: 10, isPlaying: false })
  // toBe asks for the very same record.
  expect(next({ beat: 10.3, isPlaying: false }, resting)).toBe(resting)
})

test('new words bring the ball in anew, a pause does not', () => {
  expect(next({ starts: 2 }).played).toBeCloseTo(0.04)
  expect(next({}, { ...drawn, isPlaying: false }).played).toBeCloseTo(3.04)
})
