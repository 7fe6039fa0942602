import { promisifyRequest, type UseStore } from 'idb-keyval'
import { Database } from '@/platform/database'
import { uuid } from '@/platform/uuid'
import type { Documents, Texts } from './types'

export type { Documents, Texts } from './types'

const listeners = new Set<(keys: readonly string[]) => void>()
const tell = (keys: readonly string[]) => {
  for (const listener of listeners) listener(keys)
}

/** Reaches the other windows, not this one. */
let channel: BroadcastChannel | undefined
function otherWindows() {
  if (!channel) {
    channel = new BroadcastChannel('lyrivo-documents')
    channel.onmessage = ({ data }) => tell(data)
  }
  return channel
}

/** Names the last change, whichever window made it. */
const STAMP = '#stamp'
/** What this window's last change has written. It holds while its stamp does: long texts take long to read. */
let own: { stamp: string; texts: Texts } = { stamp: '', texts: new Map() }

/** Answers what is stored under these keys. */
async function readAll(texts: IDBObjectStore, keys: readonly string[]) {
  const isOwn =
    keys.some(key => own.texts.has(key)) && (await promisifyRequest(texts.get(STAMP))) === own.stamp
  return Promise.all(
    keys.map(async (key): Promise<string | null> => {
      const known = isOwn ? own.texts.get(key) : undefined
      return known !== undefined ? known : ((await promisifyRequest(texts.get(key))) ?? null)
    }),
  )
}

type Half = Pick<Documents, 'read' | 'readGroup' | 'replace'>

const inDatabase = (store: UseStore): Half => ({
  read: key => store('readonly', async texts => (await readAll(texts, [key]))[0] ?? null),
  readGroup: group =>
    store('readonly', async texts => {
      const range = IDBKeyRange.bound(`${group}/`, `${group}/\uffff`)
      const [keys, values] = await Promise.all([
        promisifyRequest(texts.getAllKeys(range)),
        promisifyRequest<string[]>(texts.getAll(range)),
      ])
      return new Map(values.map((text, index) => [String(keys[index]), text]))
    }),
  async replace(changes, seen = new Map()) {
    const stamp = uuid()
    const isReplaced = await store('readwrite', async texts => {
      // Nothing but requests to this store may be awaited here, or the transaction ends.
      const found = await readAll(texts, [...seen.keys()])
      if ([...seen.values()].some((text, index) => text !== found[index])) return false
      for (const [key, text] of changes) {
        if (text === null) texts.delete(key)
        else texts.put(text, key)
      }
      texts.put(stamp, STAMP)
      await promisifyRequest(texts.transaction)
      return true
    })
    if (isReplaced) {
      own = { stamp, texts: changes }
      tell([...changes.keys()])
      otherWindows().postMessage([...changes.keys()])
    }
    return isReplaced
  },
})

/** What was stored is still there at the next visit. What is written now would not be. */
const unreachable: Half = {
  read: async () => null,
  readGroup: async () => new Map(),
  async replace() {
    throw new Error('The database does not answer. Load the page again.')
  },
}

const database = new Database('documents', inDatabase, unreachable)

export const documents: Documents = {
  lasts: database.lasts,
  read: key => database.ask(half => half.read(key)),
  readGroup: group => database.ask(half => half.readGroup(group)),
  replace: (changes, seen) => database.ask(half => half.replace(changes, seen)),
  subscribe(listener) {
    otherWindows()
    listeners.add(listener)
    return () => {
      listeners.delete(listener)
    }
  },
}
