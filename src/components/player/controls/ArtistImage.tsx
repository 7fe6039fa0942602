import { useEffect, useReducer } from 'react'
import { ArtistService, keepAsking } from '@/core'
import { Portrait } from './Portrait'

interface Props {
  beatId: string | undefined
  artistName: string | undefined
  size?: number
}

/** The picture of a beat's artist. */
export function ArtistImage({ beatId = '', artistName, size = 44 }: Props) {
  const cached = ArtistService.getCachedArtistImageForBeat(beatId)
  const isAnswered = ArtistService.isAnswered(beatId)
  const [, redraw] = useReducer((count: number) => count + 1, 0)

  useEffect(() => {
    if (cached || isAnswered) return
    return keepAsking(async () => {
      const url = await ArtistService.getArtistImageForBeat(beatId)
      if (!url && ArtistService.isUnread(beatId)) throw new Error('The artist could not be read')
      if (url) redraw()
    })
  }, [beatId, cached, isAnswered])

  return <Portrait url={cached} name={artistName} size={size} />
}
