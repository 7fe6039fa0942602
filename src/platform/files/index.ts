/*
 * Keeps the app's files in the phone's storage through expo-file-system. Writing text, copying and
 * downloading share one path: a numbered temporary file is filled and then moved to its address,
 * so a failure while filling leaves the earlier file untouched. Reading, listing and moving work
 * on the addresses directly.
 */
import { File } from 'expo-file-system'
import * as FileSystem from 'expo-file-system/legacy'
import { BrokenOff, FileTooLarge, NotOnServer, refusalOf } from './failures'
import type { Files } from './types'

/** Files stand here until everything has arrived. What an earlier run left behind goes at once. */
const unfinishedFolder = `${FileSystem.documentDirectory}unfinished`
const emptied = FileSystem.deleteAsync(unfinishedFolder, { idempotent: true }).catch(() => {}) // it only takes room
let unfinishedCount = 0

async function makeFolderOf(uri: string) {
  await FileSystem.makeDirectoryAsync(uri.slice(0, uri.lastIndexOf('/') + 1), { intermediates: true })
}

async function info(uri: string) {
  const found = await FileSystem.getInfoAsync(uri)
  return { exists: found.exists, uri: found.uri || uri, size: found.exists ? found.size : 0 }
}

const remove = (uri: string) => FileSystem.deleteAsync(uri, { idempotent: true })

/** Fills a file elsewhere and then moves it to its place, over the one that was there. */
async function replace(uri: string, fill: (temporary: string) => Promise<void>) {
  // Without this wait the clearing begun at load could delete a temporary file that is just being
  // filled.
  await emptied
  await FileSystem.makeDirectoryAsync(unfinishedFolder, { intermediates: true })
  // The counter gives replacements that run at the same time a file each. It may start over with
  // each run because the folder has been emptied.
  const temporary = `${unfinishedFolder}/${++unfinishedCount}`
  await makeFolderOf(uri)
  try {
    await fill(temporary)
    await FileSystem.moveAsync({ from: temporary, to: uri })
  } catch (error) {
    await remove(temporary).catch(() => {}) // the first error is the one to tell
    throw error
  }
}

export { FileTooLarge, isStorageFull, NotOnServer } from './failures'

export const files: Files = {
  documentDirectory: FileSystem.documentDirectory ?? '',
  lost: new Promise(() => {}),
  info,
  async readText(uri) {
    return (await info(uri)).exists ? FileSystem.readAsStringAsync(uri) : null
  },
  writeText: (uri, text) => replace(uri, temporary => FileSystem.writeAsStringAsync(temporary, text)),
  async bytes(uri, start = 0, end) {
    const file = new File(uri)
    if (start === 0 && end === undefined) return file.arrayBuffer()
    const reader = file.open()
    try {
      reader.offset = start
      // The reader wants a length, not an end: from 100 to 250 it reads 150 bytes, and without an
      // end it reads up to the file's size.
      return reader.readBytes((end ?? file.size) - start).buffer
    } finally {
      reader.close()
    }
  },
  copy: (from, to) => replace(to, temporary => FileSystem.copyAsync({ from, to: temporary })),
  async move(from, to) {
    await makeFolderOf(to)
    await FileSystem.moveAsync({ from, to })
  },
  download: (url, uri, { onProgress, limitBytes = Infinity, accept, signal } = {}) =>
    replace(uri, async temporary => {
      let expected = 0
      let isTooLarge = false
      const task = FileSystem.createDownloadResumable(url, temporary, {}, progress => {
        // Progress may be reported again before the cancelling takes effect; the flag keeps it to
        // one call.
        if (progress.totalBytesWritten > limitBytes && !isTooLarge) {
          isTooLarge = true
          void task.cancelAsync()
        }
        expected = progress.totalBytesExpectedToWrite
        if (expected > 0) onProgress?.(progress.totalBytesWritten / expected)
      })
      signal?.addEventListener('abort', () => void task.cancelAsync())
      const answer = await task.downloadAsync()
      // Both reasons for cancelling are checked before the answer, since a cancelled task may
      // bring none and would then pass for a refusal with status 0.
      if (signal?.aborted) throw new BrokenOff()
      if (isTooLarge) throw new FileTooLarge()
      if (!answer || answer.status < 200 || answer.status > 299) {
        throw refusalOf(answer?.status ?? 0)
      }
      const { size } = await info(temporary)
      const isCompressed = Object.keys(answer.headers).some(name => name.toLowerCase() === 'content-encoding')
      if (!size) throw new Error('The server sent an empty file')
      // The expected length counts bytes as sent, while a compressed answer may be unpacked on
      // arrival, so the two are compared only without an encoding and with a known length.
      if (!isCompressed && expected > 0 && size !== expected) {
        throw new Error(`Only ${size} of ${expected} bytes arrived`)
      }
      if (accept) {
        const reader = new File(temporary).open()
        const start = reader.readBytes(Math.min(16, size))
        reader.close()
        // Throwing inside the filling step makes `replace` remove the temporary file, so what was
        // refused never reaches its address.
        if (!accept(start)) throw new NotOnServer('The server sent another kind of file')
      }
    }),
  list: async folder => ((await info(folder)).exists ? FileSystem.readDirectoryAsync(folder) : []),
  remove,
  blob: async uri => new File(uri),
}
