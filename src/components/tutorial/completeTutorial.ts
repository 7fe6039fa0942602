import { joinOnArrival, PlaybackState, playbackActions } from '@/components/playback'
import { RepeatMode } from '@/playback'
import { startTutorialBeat } from './startTutorialBeat'

const hasNoBeat = () => PlaybackState.getState().currentTrack === null

interface Options {
  skipped: boolean
  isReplay?: boolean
}

/** The beat plays on, or begins as soon as it has arrived; the others follow it. A replay changes nothing. */
export async function completeTutorial({ skipped, isReplay = false }: Options): Promise<void> {
  await playbackActions.completeOnboarding({ skipped })
  if (isReplay && !hasNoBeat()) return
  playbackActions.setRepeatMode(RepeatMode.OFF)
  if (!hasNoBeat()) return joinOnArrival()
  const beat = startTutorialBeat({ isWanted: hasNoBeat, repeats: RepeatMode.OFF }).catch(() => null)
  // Who has chosen beats meanwhile has made the queue.
  void beat.then(beat => (beat || hasNoBeat()) && joinOnArrival())
}
