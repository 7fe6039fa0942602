import { files } from '@/platform/files'
import { ASSETS } from './assets'
import type { PackagedData, PackagedFile } from './types'

/** Megabytes copied at once hold up the page; this much takes a slow phone less than a frame. */
const SLICE_BYTES = 256 * 1024

/** Parts are small: one that has not arrived by then will not. */
const PART_LIMIT_MS = 15_000

const addressOf = (file: PackagedFile) => ASSETS[file]() as unknown as string

/** The address changes with the contents, so a copy is never out of date. */
const folderOf = (file: PackagedFile) => `${files.documentDirectory}packagedData/${file}`
const copyOf = (file: PackagedFile) => `${folderOf(file)}/${encodeURIComponent(addressOf(file))}`

const PAGE_BEGINS = '<'.charCodeAt(0)

export const packagedData: PackagedData = {
  async read(file) {
    const blob = await files.blob(addressOf(file))
    const bytes = new Uint8Array(blob.size)
    for (let start = 0; start < blob.size; start += SLICE_BYTES) {
      const slice = blob.slice(start, start + SLICE_BYTES)
      bytes.set(new Uint8Array(await slice.arrayBuffer()), start)
    }
    return bytes.buffer
  },
  async readPart(file, start, end) {
    const kept = await files.bytes(copyOf(file), start, end).catch(() => null)
    if (kept) return kept
    // Through the browser's cache, a part would wait until the whole file has arrived.
    const response = await fetch(addressOf(file), {
      cache: 'no-store',
      headers: { Range: `bytes=${start}-${end - 1}` },
      signal: AbortSignal.timeout(PART_LIMIT_MS),
    })
    if (response.status === 206) return response.arrayBuffer()
    void response.body?.cancel() // this host sends whole files only
    return (await files.blob(addressOf(file))).slice(start, end).arrayBuffer()
  },
  async keep(file) {
    if ((await files.info(copyOf(file))).exists) return
    await files.remove(folderOf(file))
    await files.download(addressOf(file), copyOf(file), { accept: ([first]) => first !== PAGE_BEGINS })
  },
}
