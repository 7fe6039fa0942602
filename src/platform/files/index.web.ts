import { createStore, del, get, keys, set } from 'idb-keyval'
import { fetchPacked } from '@/platform/packedFile'
import type { DownloadOptions, Files } from './types'

const documentDirectory = 'device:///'
let opened: ReturnType<typeof createStore> | undefined
const store = () => {
  opened ??= createStore('lyrivo-files', 'files')
  return opened
}

const isOwn = (uri: string) => uri.startsWith(documentDirectory)

/** Some browsers' private windows keep no Blobs, but bytes, which lose their type: only sounds need one. */
async function keep(uri: string, blob: Blob): Promise<void> {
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

async function mustRead(uri: string): Promise<Blob> {
  const blob = await read(uri)
  if (!blob) throw new Error(`No file at ${uri}`)
  return blob
}

/** A server that sends nothing for this long has gone. */
const SILENCE_LIMIT_MS = 30_000

/** The end of the work, or an error when it takes too long. */
async function soon<T>(work: Promise<T>, request: AbortController): Promise<T> {
  const timer = setTimeout(() => request.abort(new Error('The server stopped answering')), SILENCE_LIMIT_MS)
  try {
    return await work
  } finally {
    clearTimeout(timer)
  }
}

async function receive(url: string, { onProgress }: DownloadOptions): Promise<Blob> {
  const request = new AbortController()
  const response = await soon(fetch(url, { signal: request.signal }), request)
  if (!response.ok || !response.body) throw new Error(`The server answered ${response.status}`)
  const length = Number(response.headers.get('content-length') ?? 0)
  const parts: BlobPart[] = []
  let received = 0
  const reader = response.body.getReader()
  for (;;) {
    const part = await soon(reader.read(), request)
    if (part.done) break
    parts.push(part.value)
    received += part.value.length
    if (length) onProgress?.(Math.min(1, received / length))
  }
  if (!received) throw new Error('The server sent an empty file')
  // A compressed answer is longer than its declared length. Other hosts do not say whether theirs is.
  const isPlain = response.type === 'basic' && !response.headers.get('content-encoding')
  if (isPlain && length && received !== length) {
    throw new Error(`Only ${received} of ${length} bytes arrived`)
  }
  return new Blob(parts, { type: response.headers.get('content-type') ?? '' })
}

export { isStorageFull } from './isStorageFull'

export const files: Files = {
  documentDirectory,
  async info(uri) {
    const blob = await read(uri)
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
  async download(url, uri, options = {}) {
    const blob = await receive(url, options)
    const start = new Uint8Array(await blob.slice(0, 16).arrayBuffer())
    if (options.accept?.(start) === false) throw new Error('The server sent another kind of file')
    await keep(uri, blob)
  },
  async list(folder) {
    const stored = await keys<string>(store())
    return stored.filter(key => key.startsWith(`${folder}/`)).map(key => key.slice(folder.length + 1))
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
