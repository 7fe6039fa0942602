/** Large data files that are packed with the app and read when they are first needed. */
export interface PackagedData {
  read(file: PackagedFile): Promise<ArrayBuffer>
}

export type PackagedFile = 'rhymes' | 'wordInfo'
