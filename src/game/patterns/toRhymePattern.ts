import { BEATS_PER_BAR } from '@/playback'
import type { RhymePattern, RhymePatternBeat } from './types'

const DEFAULT_DURATION = 16
/** Ten minutes at 200 beats a minute: no beat is longer. */
const LONGEST_DURATION = 2000
/** After every pattern that says where it belongs. */
const LAST = 999

/** A pattern as it is stored. Nothing but the id can be relied on. */
export type StoredPattern = Partial<Omit<RhymePattern, 'isFirebase'>>

/** Mends what a stored pattern lacks or has wrong; without an id there is no pattern. */
export function toRhymePattern(stored: StoredPattern | undefined): RhymePattern | undefined {
  if (!stored?.id) return undefined
  const { id, name, difficulty, sortOrder, beats } = stored
  const duration = wholeBars(stored.duration)
  return {
    id,
    name: name || id.toUpperCase(),
    duration,
    difficulty,
    sortOrder: sortOrder ?? LAST,
    beats: Array.isArray(beats) ? beats.filter(beat => isWithin(beat, duration)) : [],
    isFirebase: true,
  }
}

function wholeBars(duration: unknown): number {
  if (typeof duration !== 'number' || !(duration > 0 && duration <= LONGEST_DURATION)) return DEFAULT_DURATION
  return Math.ceil(duration / BEATS_PER_BAR) * BEATS_PER_BAR
}

const isWithin = (position: RhymePatternBeat | undefined, duration: number) =>
  Number.isInteger(position?.group) &&
  Number.isInteger(position?.beat) &&
  (position?.group ?? 0) >= 1 &&
  (position?.beat ?? 0) >= 1 &&
  (position?.beat ?? 0) <= duration
