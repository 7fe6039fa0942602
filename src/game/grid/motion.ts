// All movement follows from one number, the beats since the drop, so that ball and rows never part.

import { BEATS_PER_BAR, beatToBarProgress } from './bars'

/** A frame that took longer (the app was asleep) counts as this long. */
const LONGEST_FRAME_MS = 200
/** Further off than this, the grid jumps to what is heard; otherwise it glides there. */
const JUMP_BEATS = 1.5
const GLIDE_PER_SECOND = 6
const FASTEST_GLIDE_BEATS_PER_SECOND = 2

/** Rows stand still until here and then move up by one until the bar ends. */
const SLIDE_FROM_BEAT = 3.5

/** How much of the ball's way its trail shows at most, in beats, and in how many points. */
const TRAIL_SPAN = 0.5
const TRAIL_SAMPLES = 16
const TRAIL_HALF_WIDTH = 0.4

export interface Point {
  x: number
  y: number
}

/** The drawn beat, one frame later. */
export function followBeat(drawn: number, heard: number, frameMs: number, msPerBeat: number): number {
  'worklet'
  if (!(frameMs > 0)) return drawn
  const step = Math.min(frameMs, LONGEST_FRAME_MS)
  const next = drawn + step / msPerBeat
  const drift = heard - next
  if (Math.abs(drift) > JUMP_BEATS) return heard
  const seconds = step / 1000
  const wanted = Math.abs(drift) * (1 - Math.exp(-GLIDE_PER_SECOND * seconds))
  return next + Math.sign(drift) * Math.min(wanted, FASTEST_GLIDE_BEATS_PER_SECOND * seconds)
}

/** The rows that have left at the top, with the part of the one that is leaving. */
export function rowsScrolled(beat: number): number {
  'worklet'
  const inBar = beatToBarProgress(beat, BEATS_PER_BAR)
  const row = Math.round((beat - inBar) / BEATS_PER_BAR)
  return row + Math.max(0, inBar - SLIDE_FROM_BEAT) / (BEATS_PER_BAR - SLIDE_FROM_BEAT)
}

/** Stops run from the lowest row to the top one. A row takes its next opacity when it has moved half its way. */
export function rowOpacity(rowsBelowTop: number, stops: readonly number[]): number {
  'worklet'
  const stop = stops.length - 1 - Math.floor(rowsBelowTop + 0.5)
  return stops[Math.min(stops.length - 1, Math.max(0, stop))] ?? 1
}

/** The ball lands on every whole beat and is highest halfway between two. */
export function calcBallPosition(
  beat: number,
  colCenters: readonly number[],
  topBarY: number,
  ballSize: number,
  bounceHeight: number,
  restCenterOffset = -ballSize,
): Point {
  'worklet'
  const inBar = beatToBarProgress(beat, BEATS_PER_BAR)
  const column = Math.floor(inBar)
  const way = inBar - column
  const from = colCenters[column] ?? 0
  const to = colCenters[(column + 1) % BEATS_PER_BAR] ?? 0
  return {
    x: from + (to - from) * way,
    y: topBarY + restCenterOffset - bounceHeight * 4 * way * (1 - way),
  }
}

/** How much wider and flatter the ball is than a circle: most where it lands. */
export function ballSquash(beat: number): number {
  'worklet'
  const way = beatToBarProgress(beat, 1)
  return 0.18 * (1 - 4 * way * (1 - way)) ** 3
}

interface BallFade {
  /** Where the pattern's last bar ends; Infinity when there is no end. */
  endBeat: number
  /** Beats played since the pattern was first started. */
  played: number
}

/** It appears over the first beat that is played and leaves over the last one. */
export function ballOpacity(beat: number, { endBeat, played }: BallFade): number {
  'worklet'
  return Math.max(0, Math.min(1, played, endBeat - beat))
}

export function highlightOpacity(beat: number, isV2: boolean): number {
  'worklet'
  const way = beatToBarProgress(beat, 1)
  return isV2 ? 0.9 - 0.7 * way : 0.55 + 0.35 * Math.max(0, 1 - way / 0.35)
}

/** It ends where the ball last touched down: around that corner it would fold over itself. */
export function trailSpan(beat: number): number {
  'worklet'
  return Math.min(TRAIL_SPAN, beatToBarProgress(beat, 1))
}

/** A ribbon that narrows from the ball to nothing: its outline as x, y, x, y … */
export function trailOutline(ballAt: (beat: number) => Point, beat: number, ballSize: number): number[] {
  'worklet'
  const last = TRAIL_SAMPLES - 1
  const span = trailSpan(beat)
  const points: Point[] = []
  for (let index = 0; index <= last; index++) points.push(ballAt(beat - (index / last) * span))
  const left: number[] = []
  const right: number[] = []
  for (let index = 0; index <= last; index++) {
    const { x, y } = points[index] as Point
    const before = points[Math.max(0, index - 1)] as Point
    const after = points[Math.min(last, index + 1)] as Point
    const [dx, dy] = [after.x - before.x, after.y - before.y]
    const half = (ballSize * TRAIL_HALF_WIDTH * (1 - index / last)) / (Math.hypot(dx, dy) || 1)
    left.push(x - dy * half, y + dx * half)
    right.unshift(x + dy * half, y - dx * half)
  }
  return left.concat(right)
}
