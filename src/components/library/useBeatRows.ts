import { useEffect, useRef, useState } from 'react'
import { beginChoice, playbackActions } from '@/components/playback'
import { type BeatRecord, EventBus, unawaited } from '@/core'
import { QueueManager, trackOf } from '@/playback'
import { chooseBeat, playFromList } from './chooseBeat'

/** What a beat's row does in every list. */
const shared = {
  onMenu: (beat: BeatRecord) => EventBus.emit('SHOW_BEAT_MENU', { beat }),
  onFavoriteToggle: (beatId: string) => unawaited(playbackActions.toggleFavorite(beatId)),
  onPlayPauseToggle: () => unawaited(playbackActions.togglePlayPause()),
}

/** Plays the beat in front of the queue, which waits. The current one plays on. */
export const singleBeatRows = {
  ...shared,
  onSelect(beat: BeatRecord) {
    const isCurrent = QueueManager.getCurrentTrack()?.beatId === beat.beatId
    if (isCurrent) beginChoice() // a beat that is still on its way is not wanted any more
    const start = isCurrent
      ? playbackActions.play()
      : chooseBeat(beat, (chosen, sounds) => playbackActions.playNow(trackOf(chosen), sounds), 'ArtistBio')
    start.catch(error => console.error('Error playing song:', error))
  },
}

/** Makes the list the queue. The functions stay the same, so that no row draws again for them. */
export function useBeatRows(beats: readonly BeatRecord[]) {
  const listed = useRef(beats)
  useEffect(() => {
    listed.current = beats
  })
  const [rows] = useState(() => ({
    ...shared,
    onSelect(beat: BeatRecord) {
      const list = listed.current
      chooseBeat(beat, (chosen, sounds) => playFromList(chosen, list, sounds)).catch(error => {
        console.error('Playback error for', beat.beatTitle, error)
      })
    },
  }))
  return rows
}
