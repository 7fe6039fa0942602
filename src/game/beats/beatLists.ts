/*
 * Turns the session's filters into a list: `applyFilters` drops the beats that do not fit and
 * passes the rest to `applySorting`. The other functions collect the choices to offer from the
 * beats themselves. Results are new arrays, and the lists passed in are not reordered.
 */
import type { BeatRecord } from '@/core'
import {
  beatMatchesAnyGenre,
  beatMatchesAnyMood,
  getBeatGenres,
  getBeatMoods,
  matchesAny,
} from './beatGenres'
import type { SessionFilters } from './FiltersManager'
import { type AnyList, listOf } from './listOf'

/**
 * Text is compared without regard to case. A missing title counts as empty and a missing tempo as
 * 0, so both come first when ascending.
 */
const SORT_KEYS: Record<string, (beat: BeatRecord) => string | number> = {
  title: beat => (beat.beatTitle ?? '').toLowerCase(),
  artist: beat => (beat.beatArtist ?? '').toLowerCase(),
  bpm: beat => beat.beatBpm ?? 0,
  genre: beat => (getBeatGenres(beat)[0] ?? '').toLowerCase(),
}

/** Beats that compare equal keep their order in both directions. */
export function applySorting(
  beats: AnyList<BeatRecord>,
  key: string | null,
  direction = 'asc',
): BeatRecord[] {
  // Looks at own keys only, so that a word such as "constructor" is not taken for a sort key.
  const sortKey = key !== null && Object.hasOwn(SORT_KEYS, key) ? SORT_KEYS[key] : undefined
  if (!sortKey) return [...listOf(beats)]
  const sign = direction === 'asc' ? 1 : -1
  return [...listOf(beats)].sort((a, b) => {
    const [first, second] = [sortKey(a), sortKey(b)]
    // For tempos 90 and 140, "asc" gives -1 and 90 goes first; any other direction gives 1 and 140
    // does.
    return first === second ? 0 : first < second ? -sign : sign
  })
}

export function applyFilters(
  beats: AnyList<BeatRecord>,
  filters: Partial<SessionFilters> = {},
): BeatRecord[] {
  const { bpmRange, selectedGenres, selectedArtists, selectedMoods, sortBy } = filters
  const min = bpmRange?.min ?? null
  const max = bpmRange?.max ?? null
  const kept = listOf(beats).filter(beat => {
    // NaN fails every comparison, so a beat without a tempo drops out once either end is set, and
    // stays while both are null.
    const bpm = beat.beatBpm ?? Number.NaN
    return (
      (min === null || bpm >= min) &&
      (max === null || bpm <= max) &&
      beatMatchesAnyGenre(beat, selectedGenres) &&
      matchesAny([beat.beatArtist ?? ''], selectedArtists) &&
      beatMatchesAnyMood(beat, selectedMoods)
    )
  })
  return applySorting(kept, sortBy ?? null, filters.sortDirection)
}

/**
 * Sorts by character code, which puts capitals before small letters. An empty array from `namesOf`
 * adds nothing.
 */
const distinct = (beats: AnyList<BeatRecord>, namesOf: (beat: BeatRecord) => string | readonly string[]) =>
  [...new Set(listOf(beats).flatMap(namesOf))].sort()

export const getUniqueGenres = (beats: AnyList<BeatRecord>) => distinct(beats, getBeatGenres)
export const getUniqueMoods = (beats: AnyList<BeatRecord>) => distinct(beats, getBeatMoods)
export const getUniqueArtists = (beats: AnyList<BeatRecord>) =>
  distinct(beats, ({ beatArtist }) => beatArtist || [])

export function getBpmRange(beats: AnyList<BeatRecord>): { min: number; max: number } {
  const tempos = listOf(beats).flatMap(({ beatBpm }) => (typeof beatBpm === 'number' ? beatBpm : []))
  // Tempos 90 and 140 give 90 to 140. The fixed range stands in when there are none, since
  // Math.min of nothing is Infinity.
  return tempos.length ? { min: Math.min(...tempos), max: Math.max(...tempos) } : { min: 0, max: 300 }
}
