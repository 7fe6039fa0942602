import { files } from '@/platform/files'
import { fetchPacked } from '@/platform/packedFile'
import { ASSETS } from './assets'
import type { PackagedData, PackagedFile } from './types'

export type { PackagedFile } from './types'

/** Megabytes copied at once hold up the page; this much takes a slow phone less than a frame. */
const SLICE_BYTES = 256 * 1024

const addressOf = (file: PackagedFile) => ASSETS[file]() as unknown as string

/** The address changes with the contents, so a copy is never out of date. */
const folderOf = (file: PackagedFile) => `${files.documentDirectory}packagedData/${file}`
const copyOf = (file: PackagedFile) => `${folderOf(file)}/${encodeURIComponent(addressOf(file))}`

const request = (file: PackagedFile, options?: RequestInit) => fetchPacked(addressOf(file), options)

const PAGE_BEGINS = '<'.charCodeAt(0)

export const packagedData: PackagedData = {
  async read(file) {
    const blob = await (await request(file)).blob()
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
    const headers = { Range: `bytes=${start}-${end - 1}` }
    const response = await request(file, { cache: 'no-store', headers })
    const blob = await response.blob()
    return (response.status === 206 ? blob : blob.slice(start, end)).arrayBuffer()
  },
  async keep(file) {
    if ((await files.info(copyOf(file))).exists) return
    await files.remove(folderOf(file))
    await files.download(addressOf(file), copyOf(file), { accept: ([first]) => first !== PAGE_BEGINS })
  },
}
