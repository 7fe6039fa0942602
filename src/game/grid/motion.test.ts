/*
 * Pins the arithmetic of bars, movement and layout with plain numbers. The motion functions take
 * the beat as an argument and keep no state, so each case stands alone and needs no frames or
 * drawing.
 */
import { barOfRow, nextBar, rowOfBar, worldIndex } from './bars'
import { computeLayout } from './measures'
import {
  ballOpacity,
  ballSquash,
  calcBallPosition,
  followBeat,
  highlightOpacity,
  rowOpacity,
  rowsScrolled,
  trailOutline,
} from './motion'

const MS_PER_BEAT = 500
const FRAME_MS = 1000 / 60

test('there is no bar 0', () => {
  expect([-2, -1, 1, 2].map(rowOfBar)).toEqual([-2, -1, 0, 1])
  // Rows count through zero while bars skip it, so the two agree below zero and differ by one from
  // bar 1 on.
  expect([-2, -1, 0, 1].map(barOfRow)).toEqual([-2, -1, 1, 2])
  expect([nextBar(-2), nextBar(-1), nextBar(1)]).toEqual([-1, 1, 2])
  expect([worldIndex(1, -1), worldIndex(-1, 1), worldIndex(5, 1)]).toEqual([1, -1, 4])
})

test.each([
  ['in time', 0, FRAME_MS, 0],
  ['slightly behind', 0.1, FRAME_MS, 0.00952],
  ['across a bar line', 0.2, FRAME_MS, 0.01903],
  ['far behind', 1, FRAME_MS, 0.03333],
  ['far ahead', -1.5, FRAME_MS, -0.03333],
  ['too far to glide', 1.51, FRAME_MS, 1.51],
  ['after a frame of a second', 1, 1000, 0.4],
])('the drawn beat is corrected when it is %s', (_, drift, frameMs, correction) => {
  const step = Math.min(frameMs, 200) / MS_PER_BEAT
  const heard = 3.9 + step + drift
  expect(followBeat(3.9, heard, frameMs, MS_PER_BEAT)).toBeCloseTo(3.9 + step + correction, 4)
})

test('a frame without length moves nothing', () => {
  expect(followBeat(2, 3, 0, MS_PER_BEAT)).toBe(2)
})

// The slide fills the last half beat of a bar, so 3.75 is halfway through it. Before the drop,
// -0.25 lies 3.75 beats into row -1, which makes -1 + 0.5.
test.each([
  [0, 0],
  [3.5, 0],
  [3.75, 0.5],
  [4, 1],
  [7.999999, 2],
  [-0.25, -0.5],
  [-4, -1],
  [-4.25, -1.5],
])('at beat %d the rows have moved up by %d', (beat, rows) => {
  expect(rowsScrolled(beat)).toBeCloseTo(rows, 4)
})

test('rows are dimmer the further down they are', () => {
  const stops = [0.4, 0.55, 0.7, 0.85, 1]
  // The step comes at half a row: 0.4 still has the top opacity, 0.5 the next. Rows -1 and 5 are
  // held to the ends of the list.
  const opacities = [-1, 0, 0.4, 0.5, 1, 3, 4, 5].map(row => rowOpacity(row, stops))
  expect(opacities).toEqual([1, 1, 1, 0.85, 0.85, 0.55, 0.4, 0.4])
  expect(rowOpacity(2, [])).toBe(1)
})

const columns = [60, 150, 240, 330]
/**
 * At rest the centre is one ball size above the row, 300 - 30 = 270, and the bounce lifts it to
 * 234. After the fourth column the ball flies back to the first, so 3.5 lies midway between 330
 * and 60.
 */
const ballAt = (beat: number) => calcBallPosition(beat, columns, 300, 30, 36)

test.each([
  [2, 240, 270],
  [2.5, 285, 234],
  [3.5, 195, 234],
  [-0.5, 195, 234],
  [4, 60, 270],
])('at beat %d the ball is at %d, %d', (beat, x, y) => {
  expect(ballAt(beat)).toEqual({ x, y })
})

test('the ball is flat where it lands and round in the air', () => {
  expect([0, 0.25, 0.5, 7].map(ballSquash)).toEqual([0.18, 0.0028125, 0, 0.18])
})

test('the ball appears with the first beat played and leaves with the last', () => {
  const fade = { endBeat: 16, played: 9 }
  expect([0, 14, 15, 15.75, 16, 17].map(beat => ballOpacity(beat, fade))).toEqual([1, 1, 1, 0.25, 0, 0])
  expect(ballOpacity(0, { endBeat: Infinity, played: 0.25 })).toBe(0.25)
})

test('the highlight flashes on the beat', () => {
  expect(highlightOpacity(4.5, true)).toBeCloseTo(0.55)
  // The flash is over after 0.35 of a beat; at 0.175 half of it is left, 0.55 + 0.175.
  expect([0, 0.175, 0.35, 0.9].map(beat => highlightOpacity(beat, false))).toEqual([0.9, 0.725, 0.55, 0.55])
})

test.each([
  ['half a beat back', 2.75, 225],
  ['where the ball touched down', 2.25, 200],
])('the trail is widest at the ball and ends in a point %s', (_, beat, end) => {
  const outline = trailOutline(at => ({ x: at * 100, y: 50 }), beat, 30)
  // The outline runs down one side and back up the other with 16 points each: 0 and 31 lie at the
  // ball, 12 to either side of its path, and 15 and 16 meet at the tip.
  const edge = (index: number) => outline.slice(2 * index, 2 * index + 2).map(Math.round)
  expect([edge(0), edge(31), edge(15), edge(16)]).toEqual([
    [beat * 100, 38],
    [beat * 100, 62],
    [end, 50],
    [end, 50],
  ])
})

test('four cells share the width; rows stand at the bottom', () => {
  const container = {
    containerWidth: 390,
    containerHeight: 844,
    beatsMargin: 18,
    cellSpacing: 4,
    bottomPadding: 285,
    barsToShow: 5,
    totalBarHeight: 56,
  }
  const layout = computeLayout(container)
  const [first = 0, second = 0] = layout?.cellLefts ?? []
  expect(layout?.barsAreaTop).toBe(279)
  expect(first).toBe(18)
  expect((layout?.cellLefts[3] ?? 0) + (layout?.cellWidth ?? 0)).toBeCloseTo(390 - 18)
  expect(second).toBeGreaterThan(first + (layout?.cellWidth ?? 0))
  expect(computeLayout({ ...container, containerWidth: 0 })).toBeNull()
})
