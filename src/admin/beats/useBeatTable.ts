import { useMemo } from 'react'
import { ConsoleData } from '@/admin/data'
import { clearedArtists, MediaChecks } from '@/admin/media'
import type { ArtistRecord, BeatRecord } from '@/core'
import { plainText } from '@/core'
import { useStore } from '@/design'
import { type BeatPublishStatus, isBeatPublishable } from '@/game'
import { artistFilter, genreFilter, statusFilter } from './beatFilters'
import { beatTable, type StatusOf } from './beatTable'

/** The artists that are not in the trash, as a beat names them. */
function findable(artists: readonly ArtistRecord[]) {
  const artistsById = new Map<string, ArtistRecord>()
  const artistsByNameLC = new Map<string, ArtistRecord>()
  for (const artist of artists) {
    const { artistId, artistName, deletedAt } = artist
    if (!artistId || deletedAt) continue
    artistsById.set(artistId, artist)
    if (artistName) artistsByNameLC.set(plainText(artistName), artist)
  }
  return { artistsById, artistsByNameLC }
}

/** An artist's own record says what they are called. */
function nameIn(artists: readonly ArtistRecord[]) {
  const names = new Map(artists.map(({ artistId, artistName }) => [artistId, artistName]))
  return ({ artistId, beatArtist }: BeatRecord) => names.get(artistId ?? '') || beatArtist || ''
}

/** Judges each beat when somebody wants to know, and once. */
function judge(artists: ReturnType<typeof findable>, licensedArtistIds: ReadonlySet<string>): StatusOf {
  const known = new WeakMap<BeatRecord, BeatPublishStatus>()
  return beat => {
    const status = known.get(beat) ?? isBeatPublishable(beat, { ...artists, licensedArtistIds })
    known.set(beat, status)
    return status
  }
}

/** The beats, what their table shows of them, and how it can be narrowed down. */
export function useBeatTable() {
  const beats = useStore(ConsoleData, state => state.beats)
  const artists = useStore(ConsoleData, state => state.artists)
  const { genres } = useStore(ConsoleData, state => state.genresMoods)
  const rights = useStore(MediaChecks, state => state.rights)
  const findableArtists = useMemo(() => findable(artists), [artists])
  const statusOf = useMemo(() => judge(findableArtists, clearedArtists(rights)), [findableArtists, rights])
  const byArtist = useMemo(() => artistFilter(artists), [artists])
  const byGenre = useMemo(() => genreFilter(genres, beats), [genres, beats])
  return {
    rows: beats,
    kind: useMemo(() => beatTable(statusOf, nameIn(artists)), [statusOf, artists]),
    filters: useMemo(() => [statusFilter(statusOf), byArtist, byGenre], [statusOf, byArtist, byGenre]),
  }
}
