import { EventBus, Store } from '@/core'
import { BeatPlayerOrchestrator } from '@/playback'

/** The beat that the player has tapped and still waits for. */
class Chosen extends Store<string | null> {
  set(beatId: string | null) {
    if (beatId !== this.state) this.setState(beatId)
  }
}
export const ChosenBeat = new Chosen('[ChosenBeat]', null)

let newest = 0
let isPausedSince = false

/** Called at the start. */
export const followPauses = () =>
  EventBus.on('UI_ACTION_PAUSE', () => {
    isPausedSince = true
  })

/**
 * The player wants to hear something, or to play over what is there. A beat may arrive late: the answer says whether it
 * is still wanted, which it is not once the player has chosen anew.
 */
export function beginChoice(beatId: string | null = null): () => boolean {
  const choice = ++newest
  isPausedSince = false
  ChosenBeat.set(beatId)
  return () => choice === newest
}

/** Whether a beat that arrives now begins by itself. After "Pause" it rests. */
export const startsOnArrival = (): boolean => !isPausedSince || BeatPlayerOrchestrator.isOn()
