import type { Documents } from '@/platform/documents'
import { uuid } from '@/platform/uuid'
import { inMemory } from './inMemory'
import { inTabTurn } from './tabTurn'
import type { KeyValue } from './types'

/** Browsers give this store a few megabytes. A text that finds no room stands among the documents, and this in its place. */
const ELSEWHERE = 'elsewhere '

const isElsewhere = (text: string | null) => text?.startsWith(ELSEWHERE) === true

const addressOf = (key: string) => `records/${key}`

/** Rejects when they stand in memory by then: there are older ones, which are not to be lost, and new ones would be. */
async function inLastingDocuments<Result>(work: (documents: Documents) => Promise<Result>): Promise<Result> {
  const { documents } = await import('@/platform/documents')
  const result = await work(documents)
  if (!(await documents.lasts())) throw new Error('The texts without room cannot be reached')
  return result
}

async function putElsewhere(key: string, text: string) {
  await inLastingDocuments(documents => documents.replace(new Map([[addressOf(key), text]])))
  localStorage.setItem(key, ELSEWHERE + uuid()) // a new one each time, so that other tabs hear of it
}

async function forgetElsewhere(keys: readonly string[]) {
  if (keys.length === 0) return
  await inLastingDocuments(documents => documents.replace(new Map(keys.map(key => [addressOf(key), null]))))
}

const inBrowser: KeyValue = {
  lasts: true,
  async get(key) {
    const text = localStorage.getItem(key)
    if (!isElsewhere(text)) return text
    const found = await inLastingDocuments(documents => documents.read(addressOf(key)))
    const isMovedBack = found === null && localStorage.getItem(key) !== text // by another tab, just now
    return isMovedBack ? inBrowser.get(key) : found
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
    await forgetElsewhere(keys.filter(key => isElsewhere(localStorage.getItem(key))))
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

/** Even to look at the store fails where all cookies are blocked. */
function isRefused() {
  try {
    return !localStorage
  } catch {
    return true
  }
}

export const keyValue = isRefused() ? inMemory : inBrowser
