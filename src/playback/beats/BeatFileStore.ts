import { files } from '@/platform/files'

const beatsFolder = () => `${files.documentDirectory}beats`

const fileName = (beatId: string) => `${encodeURIComponent(beatId)}.mp3`

const ID3 = [0x49, 0x44, 0x33]

/** An MP3 begins with its tag or with a frame. Hosts also answer a missing file with a page and status 200. */
function beginsLikeMp3(start: Uint8Array): boolean {
  const [first = 0, second = 0] = start
  return ID3.every((byte, index) => start[index] === byte) || (first === 0xff && (second & 0xe0) === 0xe0)
}

/** The one place that knows where the beats' sound lies on the device. */
export const BeatFileStore = {
  getBeatPath: (beatId: string) => `${beatsFolder()}/${fileName(beatId)}`,
  async exists(path: string): Promise<boolean> {
    return (await files.info(path)).exists
  },
  /** Which of the beats have a file, in one look at the device. */
  async whichExist(beatIds: readonly string[]): Promise<ReadonlySet<string>> {
    const names = new Set(await files.list(beatsFolder()))
    return new Set(beatIds.filter(beatId => names.has(fileName(beatId))))
  },
  /** Rejects, and leaves any file that was there as it is, unless a whole MP3 has arrived. */
  downloadTo: (url: string, path: string) => files.download(url, path, { accept: beginsLikeMp3 }),
  copyFile: (from: string, to: string) => files.copy(from, to),
  deletePath: (path: string) => files.remove(path).catch(() => {}), // gone or not, nothing depends on it
  clearBeatsDir: () => files.remove(beatsFolder()),
}
