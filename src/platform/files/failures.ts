/** What browsers and phones answer when there is no room left for a file. */
const NO_ROOM = /quota|no space left|ENOSPC|disk (is )?full|not enough (storage|space)/i

export const isStorageFull = (error: unknown): boolean =>
  error instanceof Error && NO_ROOM.test(`${error.name} ${error.message}`)

/** The server sends more than was allowed, maybe without end. */
export class FileTooLarge extends Error {
  constructor() {
    super('The file is too large')
  }
}

export class BrokenOff extends Error {
  constructor() {
    super('Nobody wants the file at the moment')
  }
}

/** The server answers, but does not have the file: nobody's connection is to blame. */
export class NotOnServer extends Error {}

const GONE = new Set([403, 404, 410])

export const refusalOf = (status: number) =>
  new (GONE.has(status) ? NotOnServer : Error)(`The server answered ${status}`)
