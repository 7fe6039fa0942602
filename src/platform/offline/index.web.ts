import type { Offline } from './types'

async function register(): Promise<ServiceWorkerRegistration | null> {
  try {
    return await navigator.serviceWorker.register('/service-worker.js')
  } catch (error) {
    if (error instanceof DOMException && error.name === 'SecurityError') return null // a private window
    throw error
  }
}

export const offline: Offline = {
  async keepAppOnDevice() {
    if (__DEV__ || !('serviceWorker' in navigator)) return
    const worker = (await register())?.installing
    if (!worker) return
    await new Promise<void>((resolve, reject) => {
      worker.addEventListener('statechange', () => {
        if (worker.state === 'redundant') reject(new Error('A part of the app has not arrived'))
        else resolve()
      })
    })
  },
}
