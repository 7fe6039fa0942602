import type { Moment } from './drawFrame'
import { followBeat } from './motion'

/** What the logic thread last read from the beat clock. */
export interface Reading {
  /** Beats since the drop. */
  beat: number
  atMs: number
  msPerBeat: number
  isPlaying: boolean
  /** Goes up when the grid is to jump to the reading instead of gliding there. */
  jumps: number
  /** Goes up with every new pattern: its first beat brings the ball in. */
  starts: number
}

export interface Movement extends Moment {
  jumps: number
  starts: number
}

/** The next frame's movement; the same record when nothing moves. */
export function followClock(last: Movement, reading: Reading, nowMs: number, frameMs: number): Movement {
  'worklet'
  const { msPerBeat, isPlaying, jumps, starts } = reading
  const isNews = isPlaying !== last.isPlaying || jumps !== last.jumps || starts !== last.starts
  if (!isPlaying && !isNews) return last

  const playedBefore = starts === last.starts ? last.played : 0
  const played = playedBefore + (isPlaying ? Math.min(frameMs, msPerBeat) / msPerBeat : 0)
  const next = { beat: last.beat, played, isPlaying, jumps, starts }
  const sinceReading = isPlaying ? (nowMs - reading.atMs) / msPerBeat : 0
  const heard = reading.beat + sinceReading
  if (jumps !== last.jumps) next.beat = heard
  else if (isPlaying) next.beat = followBeat(last.beat, heard, frameMs, msPerBeat)
  return next
}
