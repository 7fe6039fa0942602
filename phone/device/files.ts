// expo-file-system, its older half and expo-asset, on a folder of this computer.
import { system } from './system'

const fs = jest.requireActual('node:fs')
const { tmpdir } = jest.requireActual('node:os')
const { join } = jest.requireActual('node:path')

/**
 * A new folder for each load of this module, so test files that run side by side do not see each
 * other's beats. What is written under documentDirectory or by keepBeat lands in it, until
 * removeFiles deletes it.
 */
const home = fs.mkdtempSync(join(tmpdir(), 'lyrivo-phone-'))
const pathOf = (uri: string) => decodeURIComponent(uri.replace('file://', ''))

interface Way {
  from: string
  to: string
}

/** Answers a moment later, as a device does. */
const later =
  <Input, Output>(work: (input: Input) => Output) =>
  async (input: Input): Promise<Output> => {
    // Read from system at the time of the call, because stopTimersWhileAway replaces it. The
    // device's timer is not held back while the app is away, but under a fake clock it ends only
    // when the test moves the time.
    await new Promise(resolve => system.setTimeout(resolve, 1))
    return work(input)
  }

export const fileSystem = {
  documentDirectory: `file://${home}/`,
  getInfoAsync: later((uri: string) => {
    const exists = fs.existsSync(pathOf(uri))
    return { exists, uri, size: exists ? fs.statSync(pathOf(uri)).size : 0 }
  }),
  readAsStringAsync: later((uri: string) => fs.readFileSync(pathOf(uri), 'utf8')),
  async writeAsStringAsync(uri: string, text: string) {
    // The work closes over both arguments, since later hands on just one.
    await later(() => fs.writeFileSync(pathOf(uri), text))(uri)
  },
  makeDirectoryAsync: later((uri: string) => void fs.mkdirSync(pathOf(uri), { recursive: true })),
  deleteAsync: later((uri: string) => fs.rmSync(pathOf(uri), { recursive: true, force: true })),
  readDirectoryAsync: later((uri: string) => fs.readdirSync(pathOf(uri))),
  moveAsync: later(({ from, to }: Way) => fs.renameSync(pathOf(from), pathOf(to))),
  copyAsync: later(({ from, to }: Way) => fs.copyFileSync(pathOf(from), pathOf(to))),
  createDownloadResumable: () => ({
    downloadAsync: () => Promise.reject(new Error('The phone is in flight mode')),
  }),
}

export class File {
  private readonly path: string

  constructor(uri: string) {
    this.path = pathOf(uri)
  }

  get size() {
    return fs.statSync(this.path).size
  }

  arrayBuffer = async () => new Uint8Array(fs.readFileSync(this.path)).buffer

  open() {
    const bytes = new Uint8Array(fs.readFileSync(this.path))
    return {
      offset: 0,
      readBytes(length: number) {
        // Near the end the part is shorter than asked for, and past it empty, yet the offset still
        // moves by the full length.
        const part = bytes.slice(this.offset, this.offset + length)
        this.offset += length
        return part
      },
      close() {},
    }
  }
}

/** Packed files are known by their paths here. */
export const Asset = {
  fromModule: (path: string) => ({
    downloadAsync: () => later(() => ({ localUri: `file://${path}` }))(path),
  }),
}

/** A beat that was downloaded earlier, maybe a much longer one. */
export function keepBeat(beatId: string, bytes = 0) {
  fs.mkdirSync(join(home, 'beats'), { recursive: true })
  const path = join(home, 'beats', `${beatId}.mp3`)
  fs.copyFileSync('assets/audio/ZLT007.mp3', path)
  // Truncating also lengthens: a size above that of the copy fills the file up with zeros, while 0
  // leaves the copy as it is.
  if (bytes) fs.truncateSync(path, bytes)
  return `file://${path}`
}

export const removeFiles = () => fs.rmSync(home, { recursive: true })
