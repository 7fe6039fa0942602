import type { KeyValue } from './types'

export const keyValue: KeyValue = {
  get: async key => localStorage.getItem(key),
  set: async (key, text) => localStorage.setItem(key, text),
  keys: async () => Object.keys(localStorage),
  removeMany: async keys => {
    for (const key of keys) localStorage.removeItem(key)
  },
}
