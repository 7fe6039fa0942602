import { files } from '@/platform/files'

const beatsFolder = () => `${files.documentDirectory}beats`

const SOUND = '.mp3'
/** What is noted of a sound stands beside it, and stays and goes with it. */
const NOTE = '.json'
const fileName = (beatId: string) => encodeURIComponent(beatId) + SOUND

/** Seventeen minutes in the best quality. A web radio never ends. */
const LIMIT_BYTES = 40_000_000
const START_LENGTH = 16
const ID3 = [0x49, 0x44, 0x33]

/** An MP3 begins with its tag or with a frame. Hosts also answer a missing file with a page and status 200. */
function beginsLikeMp3(start: Uint8Array): boolean {
  const [first = 0, second = 0] = start
  return ID3.every((byte, index) => start[index] === byte) || (first === 0xff && (second & 0xe0) === 0xe0)
}

const getBeatPath = (beatId: string) => `${beatsFolder()}/${fileName(beatId)}`
const noteOf = (path: string) => path.slice(0, -SOUND.length) + NOTE

function parsed(text: string | null): unknown {
  try {
    return JSON.parse(text ?? 'null')
  } catch {
    return null // as good as no note
  }
}

/** A file can also be damaged where it lies; it then counts as missing. */
async function holdsSound(path: string): Promise<boolean> {
  const { exists, size } = await files.info(path)
  if (!exists || size === 0) return false
  return beginsLikeMp3(new Uint8Array(await files.bytes(path, 0, Math.min(START_LENGTH, size))))
}

/** The one place that knows where the beats' sound lies on the device. */
export const BeatFileStore = {
  getBeatPath,
  holdsSound,
  async exists(path: string): Promise<boolean> {
    return (await files.info(path)).exists
  },
  /** Which of the beats are on the device. */
  async whichExist(beatIds: readonly string[]): Promise<ReadonlySet<string>> {
    const names = new Set(await files.list(beatsFolder()))
    const listed = beatIds.filter(beatId => names.has(fileName(beatId)))
    const isThere = await Promise.all(listed.map(beatId => holdsSound(getBeatPath(beatId))))
    return new Set(listed.filter((_, index) => isThere[index]))
  },
  /** Rejects, and leaves any file that was there as it is, unless a whole MP3 has arrived. */
  downloadTo: (url: string, path: string, signal?: AbortSignal) =>
    files.download(url, path, { limitBytes: LIMIT_BYTES, accept: beginsLikeMp3, signal }),
  copyFile: (from: string, to: string) => files.copy(from, to),
  /** Gone or not, nothing depends on it. */
  deletePath: (path: string): Promise<void> =>
    files
      .remove(path)
      .then(() => files.remove(noteOf(path)))
      .catch(() => {}),
  writeNote: (beatId: string, note: object) =>
    files.writeText(noteOf(getBeatPath(beatId)), JSON.stringify(note)),
  deleteNote: (beatId: string) => files.remove(noteOf(getBeatPath(beatId))),
  /** What is noted beside each sound; null where it cannot be understood. */
  async readNotes(): Promise<(readonly [beatId: string, note: unknown])[]> {
    const names = new Set(await files.list(beatsFolder()))
    const withNote = [...names].filter(name => name.endsWith(SOUND) && names.has(noteOf(name)))
    return Promise.all(
      withNote.map(async name => {
        const text = await files.readText(`${beatsFolder()}/${noteOf(name)}`)
        return [decodeURIComponent(name.slice(0, -SOUND.length)), parsed(text)] as const
      }),
    )
  },
  clearBeatsDir: () => files.remove(beatsFolder()),
}
