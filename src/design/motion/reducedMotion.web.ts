import { useSyncExternalStore } from 'react'

const wish = globalThis.matchMedia?.('(prefers-reduced-motion: reduce)')

const subscribe = (onChange: () => void) => {
  wish?.addEventListener('change', onChange)
  return () => wish?.removeEventListener('change', onChange)
}

/** True while the player asks the device for less movement. */
export const useReducedMotion = () => useSyncExternalStore(subscribe, () => wish?.matches ?? false)
