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
  /** With `merge` single fields of a map change too, and the rest of the document stays. */
  | { kind: 'set'; collection: string; id: string; fields: Fields; merge?: boolean }
  /** Replaces whole fields. The document must exist. */
  | { kind: 'update'; collection: string; id: string; fields: Fields }
  | { kind: 'delete'; collection: string; id: string }

export interface CloudQuery {
  /** Only documents whose fields have these values. */
  where?: Fields
  /** The document with the latest time in this field comes first; those without one are left out. */
  latestBy?: string
  limit?: number
}

export interface CloudUser {
  uid: string
  isAnonymous: boolean
  email: string | null
}

export type GetDocument = (collection: string, id: string) => Promise<CloudDocument | null>

type RefusalReason =
  | 'denied'
  | 'missing'
  | 'exists'
  | 'changed'
  | 'impossible'
  /** The session has ended. */
  | 'signedOut'
  /** Asked too often, or more than the project may use. */
  | 'tooMuch'

/**
 * The backend has said no, and nothing has changed. After any other error of a write nobody knows whether it
 * took effect.
 */
export class CloudRefusal extends Error {
  constructor(
    readonly reason: RefusalReason,
    message: string,
  ) {
    super(message)
  }
}

/** Where the app's content comes from. Every operation is answered by the backend itself, or rejects. */
export interface CloudDocuments {
  get: GetDocument
  list(collection: string, query?: CloudQuery): Promise<CloudDocument[]>
  /** All of the writes take effect, or none. */
  commit(writes: readonly CloudWrite[]): Promise<void>
  /** Commits what `work` answers. When somebody else changes what it has read, it runs again. */
  transact(work: (get: GetDocument) => Promise<readonly CloudWrite[]>): Promise<void>

  // Both tell the present state and every later one, until the returned function is called or an error ends it.
  watch(
    collection: string,
    query: CloudQuery,
    onChange: (documents: CloudDocument[]) => void,
    onError: (error: Error) => void,
  ): () => void
  watchDocument(
    collection: string,
    id: string,
    onChange: (document: CloudDocument | null) => void,
    onError: (error: Error) => void,
  ): () => void
}

export interface CloudAccounts {
  /** Tells who is signed in, from the last session too, and every change of that. */
  watchUser(listener: (user: CloudUser | null) => void): () => void
  signInAnonymously(): Promise<CloudUser>
  signIn(email: string, password: string): Promise<CloudUser>
  signOut(): Promise<void>
  /**
   * Deletes the account of an anonymous user. Any other belongs to a person and is only signed out. The session ends
   * in any case, after some seconds at most.
   */
  forgetUser(): Promise<void>
  /** Proves to our own servers who is signed in. */
  getToken(): Promise<string>
}

export interface Cloud extends CloudDocuments, CloudAccounts {}
