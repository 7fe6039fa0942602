import { type CloudTime, type CloudWrite, DELETE_FIELD, type Fields, SERVER_TIME } from '../types'

const isMap = (value: unknown): value is Fields =>
  typeof value === 'object' && value !== null && Object.getPrototypeOf(value) === Object.prototype

/** As Cloud Firestore does it: maps are merged field by field, everything else is replaced. */
function merge(before: Fields, changes: Fields, now: CloudTime): Fields {
  const after = { ...before }
  for (const [key, value] of Object.entries(changes)) {
    const old = after[key]
    if (value === undefined) continue
    if (value === DELETE_FIELD) delete after[key]
    else if (isMap(value) && Object.keys(value).length > 0)
      after[key] = merge(isMap(old) ? old : {}, value, now)
    else after[key] = value === SERVER_TIME ? now : value
  }
  return after
}

/** What a write makes of a document; null stands for none. */
export function applyWrite(before: Fields | null, write: CloudWrite, now: CloudTime): Fields | null {
  if (write.kind === 'delete') return null
  return merge(write.merge && before ? before : {}, write.fields, now)
}
