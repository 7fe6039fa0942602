/*
 * Keeps texts in a map of this module, so they are gone with the page and no other tab sees them.
 */
import type { KeyValue } from './types'

const held = new Map<string, string>()

/** For browsers that refuse to keep anything. */
export const inMemory: KeyValue = {
  lasts: false,
  get: async key => held.get(key) ?? null,
  set: async (key, text) => void held.set(key, text),
  keys: async () => [...held.keys()],
  async removeMany(keys) {
    for (const key of keys) held.delete(key)
  },
  inTurn: work => work(),
  watch() {},
}
