/*
 * Reads whether a beat is a favourite, downloaded or hidden and has beatActions build the entries
 * from that, so an open menu follows a changed mark.
 */
import { useIsDownloaded, useIsFavorite, usePlayback } from '@/components/playback'
import type { NamedBeat } from '@/core'
import { beatActions } from '../beatActions'

/** The beat's actions as things stand now. */
export function useBeatActions(beat: NamedBeat) {
  // The id may be missing, yet the hooks below must be called on every render, so they need some
  // string.
  const { beatId = '' } = beat
  const isFavorite = useIsFavorite(beatId)
  const isDownloaded = useIsDownloaded(beatId)
  const isHidden = usePlayback(state => state.hiddenBeats.includes(beatId))
  return beatActions(beat, { isFavorite, isHidden, isDownloaded })
}
