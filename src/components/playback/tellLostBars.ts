import { EventBus } from '@/core'
import { StatsManager } from '@/game'
import { tellNotSaved } from './tellNotSaved'

let hasTold = false

async function keepBars() {
  const isSaved = await StatsManager.saveNow()
  if (isSaved || hasTold) return
  hasTold = true // the bars wait for the next save, and nobody wants to hear this after every game
  tellNotSaved('statistics')
}

/** However a game ends, the player hears when the device does not keep its bars. */
export function watchLostBars() {
  EventBus.on('GAME_ENDED', () => void keepBars())
  EventBus.on('GAME_RETURNED_TO_MENU', () => void keepBars())
}
