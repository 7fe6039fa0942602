import { EventBus, Store } from '@/core'

/** The beat that the player has tapped and still waits for. */
class Chosen extends Store<string | null> {
  set(beatId: string | null) {
    if (beatId !== this.state) this.setState(beatId)
  }
}
export const ChosenBeat = new Chosen('[ChosenBeat]', null)

let newest = 0
let isGameOpen = false

/** Called at the start, before any game can open. */
export const followGames = () =>
  EventBus.on('LOCK_SCREEN_ENABLED_CHANGED', ({ enabled }) => {
    isGameOpen = !enabled
  })

export async function untilNoGame(): Promise<void> {
  if (!isGameOpen) return
  await new Promise<void>(resolve => {
    const stop = EventBus.on('LOCK_SCREEN_ENABLED_CHANGED', ({ enabled }) => {
      if (!enabled) return
      stop()
      resolve()
    })
  })
}

/**
 * The player wants to hear something. A beat may arrive late: the answer says whether it may still start,
 * which it may not once the player has chosen anew, and never into a game.
 */
export function beginChoice(beatId: string | null = null): () => boolean {
  const choice = ++newest
  ChosenBeat.set(beatId)
  return () => choice === newest && !isGameOpen
}
