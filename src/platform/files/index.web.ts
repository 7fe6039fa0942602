import { createStore, del, get, keys, set } from 'idb-keyval'
import { safekeeping } from '@/platform/safekeeping'
import { NotOnServer } from './failures'
import { receive, receivePacked } from './receive'
import type { Files } from './types'

const documentDirectory = 'device:///'

function openDatabase() {
  const store = createStore('lyrivo-files', 'files')
  return {
    get: (uri: string) => get<Blob | ArrayBuffer>(uri, store),
    set: (uri: string, contents: Blob | ArrayBuffer) => set(uri, contents, store),
    del: (uri: string) => del(uri, store),
    keys: () => keys<string>(store),
  }
}

function openMemory(): ReturnType<typeof openDatabase> {
  const held = new Map<string, Blob | ArrayBuffer>()
  return {
    get: async uri => held.get(uri),
    set: async (uri, contents) => void held.set(uri, contents),
    del: async uri => void held.delete(uri),
    keys: async () => [...held.keys()],
  }
}

let opened: ReturnType<typeof openDatabase> | undefined
const store = () => {
  opened ??= safekeeping.isRefused ? openMemory() : openDatabase()
  return opened
}

const isOwn = (uri: string) => uri.startsWith(documentDirectory)

/** Some browsers' private windows keep no Blobs, but bytes, which lose their type: only sounds need one. */
async function keep(uri: string, blob: Blob): Promise<void> {
  found = null
  try {
    await store().set(uri, blob)
  } catch {
    await store().set(uri, await blob.arrayBuffer())
  }
}

async function read(uri: string): Promise<Blob | undefined> {
  if (isOwn(uri)) {
    const kept = await store().get(uri)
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
    await keep(to, await mustRead(from))
  },
  async download(url, uri, { onProgress, limitBytes, accept } = {}) {
    const { blob, start } = await receive(url, { onProgress, limitBytes, request: { priority: 'low' } })
    if (accept?.(start) === false) throw new NotOnServer('The server sent another kind of file')
    await keep(uri, blob)
  },
  async list(folder) {
    const stored = await store().keys()
    return stored.filter(key => key.startsWith(`${folder}/`)).map(key => key.slice(folder.length + 1))
  },
  async remove(uri) {
    found = null
    const stored = await store().keys()
    const removed = stored.filter(key => key === uri || key.startsWith(`${uri.replace(/\/$/, '')}/`))
    await Promise.all(removed.map(key => store().del(key)))
  },
  blob: mustRead,
}
