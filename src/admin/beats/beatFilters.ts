/*
 * Builds the status, artist and genre filters for a table of beats. Each one pairs a function that
 * lists its options with a test of one beat against the chosen value. Lists that take work to
 * derive are wrapped in lazy, so they are computed when first asked for and then shared by later
 * calls.
 */
import type { FilterOption, TableFilter } from '@/admin/tables'
import type { ArtistRecord, BeatRecord } from '@/core'
import { inAlphabet, plainText } from '@/core'
import { getBeatGenres } from '@/game'
import { type StatusName, type StatusOf, statusNameOf } from './beatTable'

type BeatFilter = TableFilter<BeatRecord>

const STATUSES: readonly (FilterOption & { value: StatusName })[] = [
  { value: 'live', label: '✓ Live' },
  { value: 'scheduled', label: '⏱ Scheduled' },
  { value: 'incomplete', label: '⚠ Incomplete' },
  { value: 'broken', label: '🔴 Broken' },
]

const lower = (text: unknown) => plainText(String(text ?? ''))

/** Made at the first need, and once. */
function lazy<Made>(make: () => Made): () => Made {
  // Undefined stands for "not made yet", so a make that returned null or undefined would run again
  // on each call.
  let made: Made | undefined
  return () => {
    made ??= make()
    return made
  }
}

export const statusFilter = (statusOf: StatusOf): BeatFilter => ({
  key: 'status',
  label: 'Status',
  all: 'All statuses',
  options: () => STATUSES,
  matches: (beat, status) => statusNameOf(statusOf(beat)) === status,
})

/** Beats belong to an artist by id, and older ones by name. */
export function artistFilter(artists: readonly ArtistRecord[]): BeatFilter {
  const live = lazy(() => artists.filter(({ artistId, deletedAt }) => artistId && !deletedAt))
  // Holds artists outside the trash only. For another id, get gives undefined, which no lowered
  // name equals, so such beats match by id alone.
  const names = lazy(() => new Map(live().map(({ artistId, artistName }) => [artistId, lower(artistName)])))
  const options = lazy(() => {
    // Sorting works in place, and live() returns the same array each time, hence the copy.
    return [...live()]
      .sort((a, b) => inAlphabet(a.artistName ?? '', b.artistName ?? ''))
      .map(({ artistId, artistName }) => ({
        value: artistId,
        label: `${artistName || '(unnamed)'} (${artistId})`,
      }))
  })
  return {
    key: 'artist',
    label: 'Artist',
    all: 'All artists',
    options,
    matches: ({ artistId, beatArtist }, chosen) =>
      artistId === chosen || (Boolean(beatArtist) && lower(beatArtist) === names().get(chosen)),
  }
}

/** The genres to choose from, and whatever else the beats carry. */
export const genreFilter = (genres: readonly string[], beats: readonly BeatRecord[]): BeatFilter => ({
  key: 'genre',
  label: 'Genre',
  all: 'All genres',
  options: lazy(() => {
    // The Set drops repeats and keeps the order of first appearance: the given genres lead, and
    // those found only on beats follow.
    const names = new Set([...genres, ...beats.flatMap(getBeatGenres)].filter(Boolean))
    return [...names].map(name => ({ value: name, label: name }))
  }),
  matches: (beat, genre) => getBeatGenres(beat).includes(genre),
})
