import type { Offline } from './types'

/** A version that is ready takes over at a start, never under a running game. */
async function register() {
  const registration = await navigator.serviceWorker.register('/service-worker.js')
  registration.waiting?.postMessage({ type: 'SKIP_WAITING' })
}

export const offline: Offline = {
  keepAppOnDevice() {
    if (__DEV__ || !('serviceWorker' in navigator)) return
    register().catch(() => {}) // private windows refuse: the app then needs its network
  },
}
