import { playbackActions } from '@/components/playback'
import { BeatPlayerOrchestrator, PlaybackManager, QueueManager } from '@/playback'

export type PausedBeat = NonNullable<ReturnType<typeof pausedBeat>>

/** The beat that rests while another plays in front of the queue, and its place in it. */
export function pausedBeat() {
  const track = QueueManager.getCurrentTrack()
  if (!track) return null
  const { queue, currentIndex } = QueueManager.getState()
  const wasInFront = track !== queue[currentIndex]
  const positionMs = PlaybackManager.getPositionMs()
  return {
    async giveBack() {
      await playbackActions.pause()
      QueueManager.setTemporaryQueue(wasInFront ? [track] : [])
      PlaybackManager.forgetCurrentTrack() // the same file would go on repeating
      await BeatPlayerOrchestrator.loadCurrentTrack()
      await playbackActions.seekMs(positionMs)
    },
  }
}
