/** A moment as the cloud keeps it. Reads the same after a trip through JSON. */
export class CloudTime {
  constructor(
    readonly seconds: number,
    readonly nanoseconds = 0,
  ) {}

  static fromMs(epochMs: number): CloudTime {
    const seconds = Math.floor(epochMs / 1000)
    return new CloudTime(seconds, Math.round((epochMs - seconds * 1000) * 1e6))
  }

  toDate(): Date {
    return new Date(this.seconds * 1000 + this.nanoseconds / 1e6)
  }
}

/** Written in a field, these stand for the moment of the write and for "take this field away". */
export const SERVER_TIME = Symbol('server time')
export const DELETE_FIELD = Symbol('delete field')

export type Fields = Record<string, unknown>

export interface CloudDocument {
  id: string
  fields: Fields
}

export type CloudWrite =
  | { kind: 'set'; collection: string; id: string; fields: Fields; merge?: boolean }
  | { kind: 'delete'; collection: string; id: string }

export interface CloudUser {
  uid: string
  isAnonymous: boolean
}

/** Where the app's content comes from. Every operation is answered by the backend itself, or rejects. */
export interface Cloud {
  get(collection: string, id: string): Promise<CloudDocument | null>
  list(collection: string): Promise<CloudDocument[]>
  /** All of the writes take effect, or none. */
  commit(writes: readonly CloudWrite[]): Promise<void>

  /** The user of the last session, or null. */
  restoreUser(): Promise<CloudUser | null>
  signInAnonymously(): Promise<CloudUser>
  signOut(): Promise<void>
  deleteUser(): Promise<void>
}
