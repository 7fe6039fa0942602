import type { Offline } from './types'

export const offline: Offline = {
  keepAppOnDevice() {
    if (__DEV__ || !('serviceWorker' in navigator)) return
    // Private windows refuse: the app then needs its network.
    navigator.serviceWorker.register('/service-worker.js').catch(() => {})
  },
}
