import { uuid } from '@/platform/uuid'
import { inTabTurn } from './tabTurn'
import type { KeyValue } from './types'

/** Browsers give this store a few megabytes. A text that finds no room stands among the documents, and this in its place. */
const ELSEWHERE = 'elsewhere '

const isElsewhere = (text: string | null) => text?.startsWith(ELSEWHERE) === true

const addressOf = (key: string) => `records/${key}`
const documents = async () => (await import('@/platform/documents')).documents

async function putElsewhere(key: string, text: string) {
  await (await documents()).replace(new Map([[addressOf(key), text]]))
  localStorage.setItem(key, ELSEWHERE + uuid()) // a new one each time, so that other tabs hear of it
}

async function forgetElsewhere(keys: readonly string[]) {
  if (keys.length === 0) return
  await (await documents()).replace(new Map(keys.map(key => [addressOf(key), null])))
}

export const keyValue: KeyValue = {
  async get(key) {
    const text = localStorage.getItem(key)
    if (!isElsewhere(text)) return text
    const found = await (await documents()).read(addressOf(key))
    const isMovedBack = found === null && localStorage.getItem(key) !== text // by another tab, just now
    return isMovedBack ? keyValue.get(key) : found
  },
  async set(key, text) {
    const before = localStorage.getItem(key)
    try {
      localStorage.setItem(key, text)
    } catch {
      return putElsewhere(key, text)
    }
    if (isElsewhere(before)) await forgetElsewhere([key]).catch(() => {}) // it only takes room
  },
  keys: async () => Object.keys(localStorage),
  async removeMany(keys) {
    const moved = keys.filter(key => isElsewhere(localStorage.getItem(key)))
    for (const key of keys) localStorage.removeItem(key)
    await forgetElsewhere(moved)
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
