export interface R2File {
  /** With its folders, such as "nadja-volt/NVO001.mp3". */
  key: string
  /** In bytes. */
  size?: number
  /** What records store. */
  publicUrl: string
  lastModified?: string
}

export interface R2Listing {
  files: readonly R2File[]
  /** Their bare names. */
  folders: readonly string[]
  nextCursor: string | null
}
