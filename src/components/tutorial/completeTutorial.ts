import { PlaybackState, playbackActions, queueOtherBeats } from '@/components/playback'
import { RepeatMode } from '@/playback'
import { startTutorialBeat } from './startTutorialBeat'

const hasNoBeat = () => PlaybackState.getState().currentTrack === null

/** The beat plays on, or begins as soon as it has arrived; the others follow it. */
export async function completeTutorial(options: { skipped: boolean }): Promise<void> {
  await playbackActions.completeOnboarding(options)
  playbackActions.setRepeatMode(RepeatMode.OFF)
  const others = queueOtherBeats
  if (!hasNoBeat()) return void others()
  startTutorialBeat({ isWanted: hasNoBeat, repeats: RepeatMode.OFF }).then(others, others)
}
