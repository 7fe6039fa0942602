import { inTabTurn } from './tabTurn'
import type { KeyValue } from './types'

export const keyValue: KeyValue = {
  get: async key => localStorage.getItem(key),
  set: async (key, text) => localStorage.setItem(key, text),
  keys: async () => Object.keys(localStorage),
  removeMany: async keys => {
    for (const key of keys) localStorage.removeItem(key)
  },
  inTurn: inTabTurn,
  watch(tell) {
    addEventListener('storage', ({ key }) => tell(key))
    // A page that the browser has put to rest has heard nothing meanwhile.
    addEventListener('pageshow', ({ persisted }) => {
      if (persisted) tell(null)
    })
  },
}
