import type { TableFilter } from '@/admin/tables'
import type { ArtistRecord, BeatRecord } from '@/core'
import { getBeatGenres } from '@/game'
import { type StatusOf, statusNameOf } from './beatTable'

type BeatFilter = TableFilter<BeatRecord>

const lower = (text: unknown) =>
  String(text ?? '')
    .trim()
    .toLowerCase()

export const statusFilter = (statusOf: StatusOf): BeatFilter => ({
  key: 'status',
  label: 'Status',
  options: [
    { value: 'all', label: 'All statuses' },
    { value: 'live', label: '✓ Live' },
    { value: 'scheduled', label: '⏱ Scheduled' },
    { value: 'incomplete', label: '⚠ Incomplete' },
    { value: 'broken', label: '🔴 Broken' },
  ],
  matches: (beat, status) => statusNameOf(statusOf(beat)) === status,
})

/** Beats belong to an artist by id, and older ones by name. */
export function artistFilter(artists: readonly ArtistRecord[]): BeatFilter {
  const live = artists.filter(({ artistId, deletedAt }) => artistId && !deletedAt)
  const names = new Map(live.map(({ artistId, artistName }) => [artistId, lower(artistName)]))
  const { compare } = new Intl.Collator()
  return {
    key: 'artist',
    label: 'Artist',
    options: [
      { value: 'all', label: 'All artists' },
      ...live
        .sort((a, b) => compare(a.artistName ?? '', b.artistName ?? ''))
        .map(({ artistId, artistName }) => ({
          value: artistId,
          label: `${artistName || '(unnamed)'} (${artistId})`,
        })),
    ],
    matches: ({ artistId, beatArtist }, chosen) =>
      artistId === chosen || (Boolean(beatArtist) && lower(beatArtist) === names.get(chosen)),
  }
}

/** The genres to choose from, and whatever else the beats carry. */
export function genreFilter(genres: readonly string[], beats: readonly BeatRecord[]): BeatFilter {
  const names = new Set([...genres, ...beats.flatMap(getBeatGenres)].filter(Boolean))
  return {
    key: 'genre',
    label: 'Genre',
    options: [
      { value: 'all', label: 'All genres' },
      ...[...names].map(name => ({ value: name, label: name })),
    ],
    matches: (beat, genre) => getBeatGenres(beat).includes(genre),
  }
}
