import { del, get, keys, set, type UseStore } from 'idb-keyval'
import { openDatabase } from '@/platform/database'
import { isStorageFull, NotOnServer } from './failures'
import { receive, receivePacked } from './receive'
import type { Files } from './types'

const documentDirectory = 'device:///'

type Contents = Blob | ArrayBuffer

/** What lasts until the page is closed. */
const held = new Map<string, Contents>()

const inMemory = {
  get: async (uri: string) => held.get(uri),
  set: async (uri: string, contents: Contents) => void held.set(uri, contents),
  del: async (uri: string) => void held.delete(uri),
  keys: async () => [...held.keys()],
}

const inDatabase = (store: UseStore): typeof inMemory => ({
  get: async uri => held.get(uri) ?? get<Contents>(uri, store),
  async set(uri, contents) {
    await set(uri, contents, store)
    held.delete(uri)
  },
  async del(uri) {
    held.delete(uri)
    await del(uri, store)
  },
  keys: async () => [...held.keys(), ...(await keys<string>(store))],
})

const shelf = openDatabase('files').then(store => (store ? inDatabase(store) : inMemory))

const isOwn = (uri: string) => uri.startsWith(documentDirectory)

/** Some browsers' private windows keep no Blobs, but bytes, which lose their type: only sounds need one. */
async function keep(uri: string, blob: Blob): Promise<void> {
  found = null
  const { set } = await shelf
  try {
    await set(uri, blob)
  } catch {
    await set(uri, await blob.arrayBuffer())
  }
}

async function read(uri: string): Promise<Blob | undefined> {
  if (isOwn(uri)) {
    const kept = await (await shelf).get(uri)
    return kept instanceof ArrayBuffer ? new Blob([kept], { type: 'audio/mpeg' }) : kept
  }
  return receivePacked(uri)
}

/** Whoever has made sure of a file opens it next: it need not be looked up again. */
let found: { uri: string; blob: Blob } | null = null

async function mustRead(uri: string): Promise<Blob> {
  const blob = found?.uri === uri ? found.blob : await read(uri)
  found = null
  if (!blob) throw new Error(`No file at ${uri}`)
  return blob
}

export { FileTooLarge, isStorageFull, NotOnServer } from './failures'

export const files: Files = {
  documentDirectory,
  lasts: async () => (await shelf) !== inMemory,
  async info(uri) {
    const blob = await read(uri)
    found = blob ? { uri, blob } : null
    return { exists: blob !== undefined, uri, size: blob?.size ?? 0 }
  },
  async readText(uri) {
    return (await read(uri))?.text() ?? null
  },
  writeText: (uri, text) => keep(uri, new Blob([text])),
  async bytes(uri, start, end) {
    return (await mustRead(uri)).slice(start, end).arrayBuffer()
  },
  async copy(from, to) {
    const blob = await mustRead(from)
    await keep(to, blob).catch(error => {
      if (isOwn(from) || !isStorageFull(error)) throw error
      held.set(to, blob) // what is packed with the app can be had again at the next start
    })
  },
  async move(from, to) {
    await keep(to, await mustRead(from))
    await files.remove(from)
  },
  async download(url, uri, { onProgress, limitBytes, accept } = {}) {
    const { blob, start } = await receive(url, { onProgress, limitBytes, request: { priority: 'low' } })
    if (accept?.(start) === false) throw new NotOnServer('The server sent another kind of file')
    await keep(uri, blob)
  },
  async list(folder) {
    const stored = await (await shelf).keys()
    return stored.filter(key => key.startsWith(`${folder}/`)).map(key => key.slice(folder.length + 1))
  },
  async remove(uri) {
    found = null
    const { del, keys } = await shelf
    const removed = (await keys()).filter(key => key === uri || key.startsWith(`${uri.replace(/\/$/, '')}/`))
    await Promise.all(removed.map(del))
  },
  blob: mustRead,
}
