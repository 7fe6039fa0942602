import type { BeatRecord } from '@/core'
import { TUTORIAL_BARS } from './tutorialBars'

/** The jump takes the engine about this long. */
const EARLY_MS = 175
/** Positions from before a jump may still arrive for a while after it. */
const SETTLING_MS = 500
/** The engine may land a little before the drop. */
const INTRO_TOLERANCE_MS = 100

/**
 * Tells when the tutorial's beat has to go back to its drop: when it leaves the grid's bars, or plays its
 * intro. Ask regularly; while somebody else rules the beat, pass that it is left alone.
 */
export function createLoopGuard({ beatBpm, beatDropMs }: Pick<BeatRecord, 'beatBpm' | 'beatDropMs'>) {
  const dropMs = beatDropMs ?? Number.NaN // compares false: such a beat is never moved
  const endMs = dropMs + (TUTORIAL_BARS * 4 * 60_000) / (beatBpm ?? 0) - EARLY_MS
  let lastMs = 0
  let settledAt = 0
  return (positionMs: number, nowMs: number, isLeftAlone = false): boolean => {
    const hasReachedEnd = lastMs > 0 && lastMs < endMs && positionMs >= endMs
    const isInIntro = positionMs > 0 && positionMs < dropMs - INTRO_TOLERANCE_MS
    lastMs = Math.max(0, positionMs)
    if (isLeftAlone || nowMs < settledAt || !(hasReachedEnd || isInIntro)) return false
    settledAt = nowMs + SETTLING_MS
    return true
  }
}
