import { useCallback } from 'react'
import { usePlayback } from '@/components/playback'
import { BeatCatalogue, useBeatCatalogue } from '@/game'

/** The player's statistics, and who is behind the ids of the beats in them. */
export function useStats() {
  const stats = usePlayback(state => state.stats)
  const isLoaded = usePlayback(state => state.isStatsLoaded)
  const { published } = useBeatCatalogue()
  const find = useCallback(
    (beatId: string) => {
      void published // names may have come with a newer catalogue
      return BeatCatalogue.find(beatId)
    },
    [published],
  )
  return { stats, isLoaded, find }
}
