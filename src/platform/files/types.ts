export interface FileInfo {
  exists: boolean
  uri: string
  /** In bytes; 0 when there is no file. */
  size: number
}

export interface DownloadOptions {
  /** A number from 0 to 1, where the server tells the length. */
  onProgress?: (share: number) => void
  /** Ends a download that grows beyond it with `FileTooLarge`. */
  limitBytes?: number
  /** Looks at the first bytes. A file that it refuses is not kept. */
  accept?: (start: Uint8Array) => boolean
  /** Breaks it off. */
  signal?: AbortSignal
}

/**
 * The app's own files. An address is opaque: only this service turns it into bytes or into something playable.
 * A file is replaced in one step: whoever reads it sees the old or the new one, never half of it.
 */
export interface Files {
  /** Ends in "/"; files are addressed by appending their path. */
  readonly documentDirectory: string
  /** Resolves when what is kept from then on will be gone with the visit. */
  readonly lost: Promise<void>
  info(uri: string): Promise<FileInfo>
  readText(uri: string): Promise<string | null>
  writeText(uri: string, text: string): Promise<void>
  /** The whole file, or the piece that begins at `start` and ends before `end`. */
  bytes(uri: string, start?: number, end?: number): Promise<ArrayBuffer>
  /** Also takes the address of a file that is packed with the app. */
  copy(from: string, to: string): Promise<void>
  /** To a place where another file may stand. On phones it takes no room. */
  move(from: string, to: string): Promise<void>
  /** Rejects, and leaves nothing behind, unless the whole file has arrived. */
  download(url: string, uri: string, options?: DownloadOptions): Promise<void>
  /** The names of the files in a folder; none where there is no such folder. */
  list(folder: string): Promise<string[]>
  /** Removes a file, or a folder with everything in it. */
  remove(uri: string): Promise<void>
  /** The file itself, of which nothing has been read yet. */
  blob(uri: string): Promise<Blob>
}
