/*
 * Registers the service worker, asks it to keep the app's files and waits for its answer. It
 * resolves without doing so where nothing can be kept, and rejects when another attempt may bring
 * more.
 */
import { keyValue } from '@/platform/keyValue'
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
    // Firefox reports an error where it may keep nothing.
    if (__DEV__ || !keyValue.lasts || !('serviceWorker' in navigator)) return
    const registration = await register()
    if (!registration) return
    // Listens before asking, so that a quick answer is not missed.
    const answer = new Promise(resolve => {
      navigator.serviceWorker.addEventListener('message', ({ data }) => resolve(data), { once: true })
    })
    // The newest one knows the latest version.
    const { installing, waiting, active } = registration
    ;(installing ?? waiting ?? active)?.postMessage('keep')
    // A full device is answered with 'done' too, as asking again would not help there.
    if ((await answer) === 'ask again') throw new Error('A part of the app has not arrived')
  },
}
