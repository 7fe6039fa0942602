import { createStore, del, get, keys, set } from 'idb-keyval'
import { fetchPacked } from '@/platform/packedFile'
import { NotOnServer } from './failures'
import { receive } from './receive'
import type { Files } from './types'

const documentDirectory = 'device:///'
let opened: ReturnType<typeof createStore> | undefined
const store = () => {
  opened ??= createStore('lyrivo-files', 'files')
  return opened
}

const isOwn = (uri: string) => uri.startsWith(documentDirectory)

/** Some browsers' private windows keep no Blobs, but bytes, which lose their type: only sounds need one. */
async function keep(uri: string, blob: Blob): Promise<void> {
  found = null
  try {
    await set(uri, blob, store())
  } catch {
    await set(uri, await blob.arrayBuffer(), store())
  }
}

async function read(uri: string): Promise<Blob | undefined> {
  if (isOwn(uri)) {
    const kept = await get<Blob | ArrayBuffer>(uri, store())
    return kept instanceof ArrayBuffer ? new Blob([kept], { type: 'audio/mpeg' }) : kept
  }
  return (await fetchPacked(uri)).blob()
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
    const { blob, start } = await receive(url, { onProgress, limitBytes })
    if (accept?.(start) === false) throw new NotOnServer('The server sent another kind of file')
    await keep(uri, blob)
  },
  async list(folder) {
    const stored = await keys<string>(store())
    return stored.filter(key => key.startsWith(`${folder}/`)).map(key => key.slice(folder.length + 1))
  },
  async remove(uri) {
    found = null
    const stored = await keys<string>(store())
    const removed = stored.filter(key => key === uri || key.startsWith(`${uri.replace(/\/$/, '')}/`))
    await Promise.all(removed.map(key => del(key, store())))
  },
  blob: mustRead,
}
