import { joinOnArrival, PlaybackState, playbackActions } from '@/components/playback'
import { RepeatMode } from '@/playback'
import { startTutorialBeat } from './startTutorialBeat'

const hasNoBeat = () => PlaybackState.getState().currentTrack === null

/** The beat plays on, or begins as soon as it has arrived; the others follow it. */
export async function completeTutorial(options: { skipped: boolean }): Promise<void> {
  await playbackActions.completeOnboarding(options)
  playbackActions.setRepeatMode(RepeatMode.OFF)
  if (!hasNoBeat()) return joinOnArrival()
  startTutorialBeat({ isWanted: hasNoBeat, repeats: RepeatMode.OFF }).then(joinOnArrival, joinOnArrival)
}
