import { createStore, del, get, keys, set } from 'idb-keyval'
import type { DownloadOptions, Files } from './types'

const documentDirectory = 'device:///'
let opened: ReturnType<typeof createStore> | undefined
const store = () => {
  opened ??= createStore('lyrivo-files', 'files')
  return opened
}

const isOwn = (uri: string) => uri.startsWith(documentDirectory)

async function read(uri: string): Promise<Blob | undefined> {
  if (isOwn(uri)) return get<Blob>(uri, store())
  const response = await fetch(uri)
  if (!response.ok) throw new Error(`${uri} answered ${response.status}`)
  return response.blob()
}

async function mustRead(uri: string): Promise<Blob> {
  const blob = await read(uri)
  if (!blob) throw new Error(`No file at ${uri}`)
  return blob
}

/** A compressed answer is longer than its declared length, so only a plain one can be compared. */
function declaredLength({ headers }: Response): number {
  return headers.get('content-encoding') ? 0 : Number(headers.get('content-length') ?? 0)
}

async function receive(url: string, { onProgress }: DownloadOptions): Promise<Blob> {
  const response = await fetch(url)
  if (!response.ok || !response.body) throw new Error(`The server answered ${response.status}`)
  const length = declaredLength(response)
  const parts: BlobPart[] = []
  let received = 0
  const reader = response.body.getReader()
  for (let part = await reader.read(); !part.done; part = await reader.read()) {
    parts.push(part.value)
    received += part.value.length
    if (length) onProgress?.(received / length)
  }
  if (!received) throw new Error('The server sent an empty file')
  if (length && received !== length) throw new Error(`Only ${received} of ${length} bytes arrived`)
  return new Blob(parts, { type: response.headers.get('content-type') ?? '' })
}

export const files: Files = {
  documentDirectory,
  async info(uri) {
    const blob = await read(uri)
    return { exists: blob !== undefined, uri, size: blob?.size ?? 0 }
  },
  async readText(uri) {
    return (await read(uri))?.text() ?? null
  },
  writeText: (uri, text) => set(uri, new Blob([text]), store()),
  async bytes(uri) {
    return (await mustRead(uri)).arrayBuffer()
  },
  async copy(from, to) {
    await set(to, await mustRead(from), store())
  },
  async download(url, uri, options = {}) {
    const blob = await receive(url, options)
    const start = new Uint8Array(await blob.slice(0, 16).arrayBuffer())
    if (options.accept?.(start) === false) throw new Error('The server sent another kind of file')
    await set(uri, blob, store())
  },
  async remove(uri) {
    const stored = await keys<string>(store())
    const removed = stored.filter(key => key === uri || key.startsWith(`${uri.replace(/\/$/, '')}/`))
    await Promise.all(removed.map(key => del(key, store())))
  },
  async playableUrl(uri) {
    if (!isOwn(uri)) return { url: uri, release() {} }
    const url = URL.createObjectURL(await mustRead(uri))
    return { url, release: () => URL.revokeObjectURL(url) }
  },
}
