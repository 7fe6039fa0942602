import type { Connection } from './types'

export const connection: Connection = {
  onReturn(listener) {
    window.addEventListener('online', listener)
    return () => window.removeEventListener('online', listener)
  },
  isOff: () => !navigator.onLine,
  savesData: () => (navigator as { connection?: { saveData?: boolean } }).connection?.saveData === true,
}
