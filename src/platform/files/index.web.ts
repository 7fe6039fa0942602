import { del, get, keys, set, type UseStore } from 'idb-keyval'
import { Database } from '@/platform/database'
import { isStorageFull, NotOnServer } from './failures'
import { receive, receivePacked } from './receive'
import type { Files } from './types'

const documentDirectory = 'device:///'

/** What lasts until the page is closed. */
const held = new Map<string, Blob>()
/** Files of the database that were read in this visit: they can be read again when it fails. */
const opened = new Map<string, Blob>()

const inMemory = {
  get: async (uri: string) => held.get(uri) ?? opened.get(uri),
  set: async (uri: string, blob: Blob) => void held.set(uri, blob),
  async del(uri: string) {
    held.delete(uri)
    opened.delete(uri)
  },
  keys: async () => [...new Set([...held.keys(), ...opened.keys()])],
}

const inDatabase = (store: UseStore): typeof inMemory => ({
  async get(uri) {
    const kept = held.get(uri) ?? (await get<Blob | ArrayBuffer>(uri, store))
    if (kept instanceof ArrayBuffer) return new Blob([kept], { type: 'audio/mpeg' })
    if (kept) opened.set(uri, kept)
    return kept
  },
  async set(uri, blob) {
    // Some browsers' private windows keep no Blobs, but bytes, which lose their type: only sounds need one.
    await set(uri, blob, store).catch(async () => set(uri, await blob.arrayBuffer(), store))
    held.delete(uri)
    opened.delete(uri)
  },
  async del(uri) {
    await inMemory.del(uri)
    await del(uri, store)
  },
  keys: async () => [...held.keys(), ...(await keys<string>(store))],
})

const database = new Database('files', inDatabase, inMemory)

const isOwn = (uri: string) => uri.startsWith(documentDirectory)

async function keep(uri: string, blob: Blob): Promise<void> {
  found = null
  await database.ask(({ set }) => set(uri, blob))
}

const read = (uri: string): Promise<Blob | undefined> =>
  isOwn(uri) ? database.ask(({ get }) => get(uri)) : receivePacked(uri)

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
  lost: database.lost,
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
    if (!isOwn(from)) opened.set(to, blob) // the database may fail before anybody reads it
  },
  async move(from, to) {
    await keep(to, await mustRead(from))
    await files.remove(from)
  },
  async download(url, uri, { accept, ...options } = {}) {
    const { blob, start } = await receive(url, { ...options, request: { priority: 'low' } })
    if (accept?.(start) === false) throw new NotOnServer('The server sent another kind of file')
    await keep(uri, blob)
  },
  async list(folder) {
    const stored = await database.ask(({ keys }) => keys())
    return stored.filter(key => key.startsWith(`${folder}/`)).map(key => key.slice(folder.length + 1))
  },
  async remove(uri) {
    found = null
    await database.ask(async ({ del, keys }) => {
      const removed = (await keys()).filter(
        key => key === uri || key.startsWith(`${uri.replace(/\/$/, '')}/`),
      )
      await Promise.all(removed.map(del))
    })
  },
  blob: mustRead,
}
