/*
 * Keeps files as strings in one map, counting a character as a byte, so a size is a string's
 * length. Folders exist only as prefixes of the keys.
 */
import { BrokenOff } from './failures'
import type { Files } from './types'

export { FileTooLarge, isStorageFull, NotOnServer } from './failures'

const documentDirectory = 'memory:///'
const contents = new Map<string, string>()

/** For unit tests, in place of the device. */
export const files: Files = {
  documentDirectory,
  lost: new Promise(() => {}),
  info: async uri => ({ exists: contents.has(uri), uri, size: contents.get(uri)?.length ?? 0 }),
  readText: async uri => contents.get(uri) ?? null,
  async writeText(uri, text) {
    contents.set(uri, text)
  },
  bytes: async (uri, start, end) =>
    Uint8Array.from((contents.get(uri) ?? '').slice(start, end), letter => letter.charCodeAt(0)).buffer,
  async copy(from, to) {
    contents.set(to, contents.get(from) ?? `ID3 copy of ${from}`)
  },
  async move(from, to) {
    contents.set(to, contents.get(from) ?? '')
    contents.delete(from)
  },
  async download(url, uri, { accept, signal } = {}) {
    if (signal?.aborted) throw new BrokenOff()
    // Without `accept` the comparison sees undefined, which is not false, so the file is kept.
    if (accept?.(Uint8Array.of(0x49, 0x44, 0x33)) !== false) contents.set(uri, `ID3 download of ${url}`)
  },
  list: async folder =>
    [...contents.keys()].filter(uri => uri.startsWith(`${folder}/`)).map(uri => uri.slice(folder.length + 1)),
  async remove(uri) {
    // A Map allows deleting while its keys are walked. The added slash keeps "a/bc" when "a/b" is
    // removed.
    for (const key of contents.keys()) if (key === uri || key.startsWith(`${uri}/`)) contents.delete(key)
  },
  blob: async uri => new Blob([contents.get(uri) ?? '']),
}
