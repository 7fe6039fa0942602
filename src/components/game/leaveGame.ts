import type { NavigationAction } from '@react-navigation/native'
import { GameStateManager } from '@/game'
import { giveSoundBack } from '@/playback'

function leadsToMenu({ type, payload }: NavigationAction): boolean {
  const { name } = (payload ?? {}) as { name?: string }
  return type === 'GO_BACK' || type === 'POP' || name === 'PlayMenu'
}

/** Hands the beat back. It plays on in the play menu, but not in one that is opened later. */
export function leaveGame(action?: NavigationAction): Promise<void> {
  const isBack = giveSoundBack('game')
  if (!action || leadsToMenu(action)) GameStateManager.requestMenuAutoPlay()
  GameStateManager.returnToMenu()
  return isBack
}
