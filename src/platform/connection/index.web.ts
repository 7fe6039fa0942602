import type { Connection } from './types'

export const connection: Connection = {
  onReturn(listener) {
    window.addEventListener('online', listener)
    return () => window.removeEventListener('online', listener)
  },
}
