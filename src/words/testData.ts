interface FileSystem {
  readFileSync(path: string): Uint8Array
  readFileSync(path: string, encoding: 'utf8'): string
}

const files = jest.requireActual<FileSystem>('node:fs')

/** A file of `data/`, for tests. */
export const readDataFile = (path: string) => new Uint8Array(files.readFileSync(`data/${path}`)).buffer

export const readDataText = (path: string) => files.readFileSync(`data/${path}`, 'utf8')
