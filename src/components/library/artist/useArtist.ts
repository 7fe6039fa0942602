import { useEffect, useMemo, useState } from 'react'
import { type ArtistRecord, ArtistService, type BeatRecord, keepAsking } from '@/core'
import type { ScreenProps } from '@/design'
import { BeatCatalogue, useBeatCatalogue } from '@/game'
import { withBundledBeats } from '@/playback'

const UNKNOWN = 'Unknown Artist'

interface Lookup {
  /** Null also while the cloud does not answer: the page then shows what the catalogue knows. */
  artist: ArtistRecord | null
  error: string | null
}

/** Two artists may share a name, and an artist may have had another. Older beats know only the name. */
const isBy = (artist: ArtistRecord | null, name: string) => (beat: BeatRecord) =>
  (artist && ArtistService.getArtistIdOf(beat) === artist.artistId) ||
  (!(artist && beat.artistId) && beat.beatArtist === name)

/** The artist of a beat, and everything of theirs that players may hear. */
export function useArtist({ beatId, artistName }: NonNullable<ScreenProps<'ArtistBio'>['route']['params']>) {
  const [lookup, setLookup] = useState<Lookup | null>(null)
  useEffect(() => {
    if (!beatId) return setLookup({ artist: null, error: 'No beat ID provided' })
    let isWanted = true
    setLookup(null)
    const stopAsking = keepAsking(async () => {
      const artist = await ArtistService.getArtistForBeat(beatId)
      const isUnread = !artist && ArtistService.isUnread(beatId)
      if (isWanted) setLookup({ artist, error: artist || isUnread ? null : 'Artist not found' })
      if (isUnread) throw new Error('The artist could not be read')
    })
    return () => {
      isWanted = false
      stopAsking()
    }
  }, [beatId])

  const artist = lookup?.artist ?? null
  const name = artist?.artistName || artistName || BeatCatalogue.find(beatId)?.beatArtist || UNKNOWN
  const { beats: catalogue, isLoading } = useBeatCatalogue()
  const beats = useMemo(
    () => (name === UNKNOWN ? [] : withBundledBeats(catalogue).filter(isBy(artist, name))),
    [catalogue, artist, name],
  )
  return {
    name,
    artist,
    isLoading: lookup === null,
    error: lookup?.error ?? null,
    beats,
    areBeatsLoading: isLoading,
  }
}

export type Artist = ReturnType<typeof useArtist>
