import { ASSETS } from './assets'
import type { PackagedData } from './types'

export type { PackagedFile } from './types'

/** Megabytes copied at once hold up the page; this much takes a slow phone less than a frame. */
const SLICE_BYTES = 256 * 1024

export const packagedData: PackagedData = {
  async read(file) {
    const response = await fetch(ASSETS[file]() as unknown as string)
    if (!response.ok) throw new Error(`The packed file "${file}" could not be read (${response.status})`)
    const blob = await response.blob()
    const bytes = new Uint8Array(blob.size)
    for (let start = 0; start < blob.size; start += SLICE_BYTES) {
      const slice = blob.slice(start, start + SLICE_BYTES)
      bytes.set(new Uint8Array(await slice.arrayBuffer()), start)
    }
    return bytes.buffer
  },
}
