import { EventBus } from '@/core'

let newest = 0
let isGameOpen = false

/** Called at the start, before any game can open. */
export const followGames = () =>
  EventBus.on('LOCK_SCREEN_ENABLED_CHANGED', ({ enabled }) => {
    isGameOpen = !enabled
  })

/**
 * The player wants to hear something. A beat may arrive late: the answer says whether it may still start,
 * which it may not once the player has chosen anew, and never into a game.
 */
export function beginChoice(): () => boolean {
  const choice = ++newest
  return () => choice === newest && !isGameOpen
}
