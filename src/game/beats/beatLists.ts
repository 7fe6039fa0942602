import type { BeatRecord } from '@/core'
import { beatMatchesAnyGenre, beatMatchesAnyMood, getBeatGenres, getBeatMoods } from './beatGenres'
import type { SessionFilters } from './FiltersManager'

const SORT_KEYS: Record<string, (beat: BeatRecord) => string | number> = {
  title: beat => (beat.beatTitle ?? '').toLowerCase(),
  artist: beat => (beat.beatArtist ?? '').toLowerCase(),
  bpm: beat => beat.beatBpm ?? 0,
  genre: beat => (getBeatGenres(beat)[0] ?? '').toLowerCase(),
}

/** Beats that compare equal keep their order in both directions. */
export function applySorting(
  beats: readonly BeatRecord[],
  key: string | null,
  direction = 'asc',
): BeatRecord[] {
  const sortKey = key !== null && Object.hasOwn(SORT_KEYS, key) ? SORT_KEYS[key] : undefined
  if (!sortKey) return [...beats]
  const sign = direction === 'asc' ? 1 : -1
  return [...beats].sort((a, b) => {
    const [first, second] = [sortKey(a), sortKey(b)]
    return first === second ? 0 : first < second ? -sign : sign
  })
}

export function applyFilters(
  beats: readonly BeatRecord[],
  filters: Partial<SessionFilters> = {},
): BeatRecord[] {
  const { bpmRange, selectedGenres = [], selectedArtists = [], selectedMoods = [], sortBy } = filters
  const min = bpmRange?.min ?? null
  const max = bpmRange?.max ?? null
  const kept = beats.filter(beat => {
    const bpm = beat.beatBpm ?? Number.NaN
    return (
      (min === null || bpm >= min) &&
      (max === null || bpm <= max) &&
      beatMatchesAnyGenre(beat, selectedGenres) &&
      (selectedArtists.length === 0 || selectedArtists.includes(beat.beatArtist ?? '')) &&
      beatMatchesAnyMood(beat, selectedMoods)
    )
  })
  return applySorting(kept, sortBy ?? null, filters.sortDirection)
}

const distinct = (names: readonly string[]) => [...new Set(names)].sort()

export const getUniqueGenres = (beats: readonly BeatRecord[]) => distinct(beats.flatMap(getBeatGenres))
export const getUniqueMoods = (beats: readonly BeatRecord[]) => distinct(beats.flatMap(getBeatMoods))
export const getUniqueArtists = (beats: readonly BeatRecord[]) =>
  distinct(beats.flatMap(({ beatArtist }) => beatArtist || []))

export function getBpmRange(beats: readonly BeatRecord[]): { min: number; max: number } {
  const tempos = beats.flatMap(({ beatBpm }) => (typeof beatBpm === 'number' ? beatBpm : []))
  return tempos.length ? { min: Math.min(...tempos), max: Math.max(...tempos) } : { min: 0, max: 300 }
}
