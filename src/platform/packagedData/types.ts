/** Large data files that are packed with the app and read when they are first needed. */
export interface PackagedData {
  read(file: PackagedFile): Promise<ArrayBuffer>
  /** The piece that begins at `start` and ends before `end`: for files too large to be held in memory. */
  readPart(file: PackagedFile, start: number, end: number): Promise<ArrayBuffer>
  /** Brings the whole file onto the device, so that its parts are there without a network. */
  keep(file: PackagedFile): Promise<void>
}

export type PackagedFile = 'rhymes' | 'wordInfo'
