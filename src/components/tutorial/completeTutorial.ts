import { beginChoice, joinOnArrival, playbackActions, startsOnArrival } from '@/components/playback'
import { unawaited } from '@/core'
import { BeatPlayerOrchestrator, QueueManager, RepeatMode, SoundHolder } from '@/playback'
import { findTutorialBeat } from './startTutorialBeat'

const hasNoBeat = () => QueueManager.getCurrentTrack() === null

/** The first beat that joins the empty queue begins, unless the player has chosen one or wants silence by then. */
function playFirstArrival() {
  const isWanted = beginChoice()
  const begin = () => {
    if (isWanted() && startsOnArrival()) unawaited(BeatPlayerOrchestrator.play())
  }
  const stop = QueueManager.subscribe((_, { currentTrack }) => {
    if (!currentTrack) return
    stop()
    void SoundHolder.untilPlayer().then(begin)
  })
}

/** Without room on the device the built-in beat never arrives there. */
async function addBuiltInBeat() {
  const beat = await findTutorialBeat()
  if (beat && hasNoBeat()) QueueManager.addToQueue(beat)
}

interface Options {
  skipped: boolean
  isReplay?: boolean
}

/** The beat plays on, or whichever arrives first begins; the others follow it. A replay changes nothing. */
export async function completeTutorial({ skipped, isReplay = false }: Options): Promise<void> {
  await playbackActions.completeOnboarding({ skipped })
  if (isReplay && !hasNoBeat()) return
  playbackActions.setRepeatMode(RepeatMode.OFF)
  if (hasNoBeat()) {
    playFirstArrival()
    unawaited(addBuiltInBeat())
  }
  joinOnArrival()
}
