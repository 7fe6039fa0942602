import { useEffect, useMemo, useState } from 'react'
import { type ArtistRecord, ArtistService, messageOf } from '@/core'
import type { ScreenProps } from '@/design'
import { useBeatCatalogue } from '@/game'

const UNKNOWN = 'Unknown Artist'

type Lookup = { artist: ArtistRecord } | { error: string }

async function find(beatId: string | undefined): Promise<Lookup> {
  if (!beatId) return { error: 'No beat ID provided' }
  try {
    const artist = await ArtistService.getArtistForBeat(beatId)
    return artist ? { artist } : { error: 'Artist not found' }
  } catch (error) {
    return { error: messageOf(error) || 'Failed to load artist' }
  }
}

/** The artist of a beat, and everything of theirs that players may hear. */
export function useArtist({ beatId, artistName }: NonNullable<ScreenProps<'ArtistBio'>['route']['params']>) {
  const [lookup, setLookup] = useState<Lookup | null>(null)
  useEffect(() => {
    let isWanted = true
    setLookup(null)
    void find(beatId).then(found => isWanted && setLookup(found))
    return () => {
      isWanted = false
    }
  }, [beatId])

  const artist = lookup && 'artist' in lookup ? lookup.artist : null
  const name = artist?.artistName || artistName || UNKNOWN
  const { published, isLoading } = useBeatCatalogue()
  const beats = useMemo(
    () => (name === UNKNOWN ? [] : published.filter(beat => beat.beatArtist === name)),
    [published, name],
  )
  return {
    name,
    artist,
    isLoading: lookup === null,
    error: lookup && 'error' in lookup ? lookup.error : null,
    beats,
    areBeatsLoading: isLoading,
  }
}

export type Artist = ReturnType<typeof useArtist>
