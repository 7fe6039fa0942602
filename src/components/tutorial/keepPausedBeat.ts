import { playbackActions } from '@/components/playback'
import { BeatPlayerOrchestrator, PlaybackManager, QueueManager } from '@/playback'

/** Answers how to go back to the beat that rests beneath a guest; null when there is none. */
export function keepPausedBeat(): (() => Promise<void>) | null {
  if (!QueueManager.getCurrentTrack()) return null
  const positionMs = PlaybackManager.getPositionMs()
  return async () => {
    await playbackActions.pause()
    PlaybackManager.forgetCurrentTrack() // the same file would go on repeating
    QueueManager.setGuest(null)
    await BeatPlayerOrchestrator.loadCurrentTrack()
    await playbackActions.seekMs(positionMs)
  }
}
