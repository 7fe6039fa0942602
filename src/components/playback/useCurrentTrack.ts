import { useMemo } from 'react'
import { useStore } from '@/design'
import { BeatCatalogue } from '@/game'
import type { Track } from '@/playback'
import { usePlayback } from './usePlayback'

/** The makers may have renamed its beat since it was loaded. Tempo and length stay those of its sound. */
function namedAsNow(track: Track): Track {
  const beat = BeatCatalogue.find(track.beatId)
  if (!beat) return track
  const { url, beatBpm, beatDropMs, beatEndMs } = track
  return { ...track, ...beat, url, beatBpm, beatDropMs, beatEndMs }
}

/** The beat in the player, for whoever shows its name. */
export function useCurrentTrack(): Track | null {
  const track = usePlayback(state => state.currentTrack)
  const catalogue = useStore(BeatCatalogue)
  return useMemo(() => {
    void catalogue // names may have come with a newer one
    return track && namedAsNow(track)
  }, [track, catalogue])
}
