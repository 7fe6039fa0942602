import { createContext, useContext } from 'react'
import { appState } from '@/platform/appState'
import { useStore } from './useStore'

/** Whether the screen around is the one in front. What belongs to no screen always is. */
export const InFront = createContext(true)

const isAppShown = () => appState.current() !== 'background'

/** False under another screen and while the app is away, where nobody sees anything change. */
export function useInSight(): boolean {
  const isInFront = useContext(InFront)
  return useStore(appState, isAppShown) && isInFront
}
