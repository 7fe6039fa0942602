import { useMemo } from 'react'
import { useConsoleData } from '@/admin/data'
import { clearedArtists, useMediaChecks } from '@/admin/media'
import type { ArtistRecord, BeatRecord } from '@/core'
import { type BeatPublishStatus, isBeatPublishable } from '@/game'
import { artistFilter, genreFilter, statusFilter } from './beatFilters'
import { beatTable, type StatusOf } from './beatTable'

/** Judges each beat when somebody wants to know, and once. */
function judge(artists: readonly ArtistRecord[], licensedArtistIds: ReadonlySet<string>): StatusOf {
  const live = artists.filter(({ artistId, deletedAt }) => artistId && !deletedAt)
  const rules = {
    artistsById: new Map(live.map(artist => [artist.artistId, artist])),
    artistsByNameLC: new Map(
      live
        .filter(({ artistName }) => artistName)
        .map(artist => [artist.artistName.trim().toLowerCase(), artist]),
    ),
    licensedArtistIds,
  }
  const known = new WeakMap<BeatRecord, BeatPublishStatus>()
  return beat => {
    const status = known.get(beat) ?? isBeatPublishable(beat, rules)
    known.set(beat, status)
    return status
  }
}

/** The beats, what their table shows of them, and how it can be narrowed down. */
export function useBeatTable() {
  const beats = useConsoleData(state => state.beats)
  const artists = useConsoleData(state => state.artists)
  const { genres } = useConsoleData(state => state.genresMoods)
  const rights = useMediaChecks(state => state.rights)
  const statusOf = useMemo(() => judge(artists, clearedArtists(rights)), [artists, rights])
  const byArtist = useMemo(() => artistFilter(artists), [artists])
  const byGenre = useMemo(() => genreFilter(genres, beats), [genres, beats])
  return {
    rows: beats,
    kind: useMemo(() => beatTable(statusOf), [statusOf]),
    filters: useMemo(() => [statusFilter(statusOf), byArtist, byGenre], [statusOf, byArtist, byGenre]),
  }
}
