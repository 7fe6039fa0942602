interface FileToShare {
  name: string
  text: string
  /** For example "text/csv". */
  type: string
}

/** `shared` also when the player closed the system's sheet: nobody learns what came of it. */
type ShareOutcome = 'shared' | 'downloaded' | 'failed'

/** Hands a file to the system's share sheet, or downloads it where there is none. */
export type ShareFile = (file: FileToShare) => Promise<ShareOutcome>
