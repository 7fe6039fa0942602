import { type CloudWrite, DELETE_FIELD, type Fields, SERVER_TIME } from './types'

type Without<Union, Key extends PropertyKey> = Union extends unknown ? Omit<Union, Key> : never
/** A write, whatever document it is for. */
export type CloudMutation = Without<CloudWrite, 'collection' | 'id'>

export const isMap = (value: unknown): value is Fields =>
  typeof value === 'object' && value !== null && Object.getPrototypeOf(value) === Object.prototype

/** Puts the moment of the write in, and leaves fields without a value out. */
function resolve(value: unknown, now: unknown): unknown {
  if (value === SERVER_TIME) return now
  return isMap(value) ? merge({}, value, now) : value
}

/** As Cloud Firestore does it: maps are merged field by field, everything else is replaced. */
function merge(before: Fields, changes: Fields, now: unknown): Fields {
  const after = { ...before }
  for (const [key, value] of Object.entries(changes)) {
    const old = after[key]
    if (value === undefined) continue
    if (value === DELETE_FIELD) delete after[key]
    else if (isMap(value) && isMap(old) && Object.keys(value).length > 0) after[key] = merge(old, value, now)
    else after[key] = resolve(value, now)
  }
  return after
}

/** What a write makes of a document; null stands for none. `now` takes the place of the server's time. */
export function applyWrite(before: Fields | null, write: CloudMutation, now: unknown): Fields | null {
  switch (write.kind) {
    case 'delete':
      return null
    case 'update': {
      const kept = Object.entries(before ?? {}).map(([key, old]) => [
        key,
        isMap(write.fields[key]) ? {} : old,
      ])
      return merge(Object.fromEntries(kept), write.fields, now)
    }
    case 'set':
      return merge(write.merge && before ? before : {}, write.fields, now)
  }
}
