import { useEffect, useState } from 'react'
import { ArtistService } from '@/core'
import { Portrait } from './Portrait'

interface Props {
  beatId: string | undefined
  artistName: string | undefined
  size?: number
}

/** The picture of a beat's artist. */
export function ArtistImage({ beatId = '', artistName, size = 44 }: Props) {
  const cached = ArtistService.getCachedArtistImageForBeat(beatId)
  const [fetched, setFetched] = useState<{ beatId: string; url: string | null } | null>(null)

  useEffect(() => {
    if (cached || !beatId) return
    let isWanted = true
    void ArtistService.getArtistImageForBeat(beatId).then(url => isWanted && setFetched({ beatId, url }))
    return () => {
      isWanted = false
    }
  }, [beatId, cached])

  const url = cached ?? (fetched?.beatId === beatId ? fetched.url : null)
  return <Portrait url={url} name={artistName} size={size} />
}
