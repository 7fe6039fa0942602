import { applyWrite, type CloudMutation, CloudTime, type Fields, SERVER_TIME } from '@/core'

// How documents look in the audit log: plain JSON, with times as numbers.

export interface AuditDiff {
  added: string[]
  removed: string[]
  changed: string[]
}

const NOW = '__serverTimestamp__'

/** Where documents keep moments. */
const TIME_FIELDS = new Set([
  'createdAt',
  'updatedAt',
  'deletedAt',
  'releaseDate',
  'publishedAt',
  'expiresAt',
])

/** What holds no moment stays the same object: long lists pass here with every edit. */
export function sanitizeForLog(value: unknown): unknown {
  if (value === SERVER_TIME) return NOW
  if (value instanceof CloudTime) return value.toDate().getTime()
  if (value instanceof Date) return value.getTime()
  if (typeof value !== 'object' || value === null) return value
  if (Array.isArray(value)) {
    const images = value.map(sanitizeForLog)
    return images.some((image, index) => image !== value[index]) ? images : value
  }
  const record = value as Fields
  let image = record
  for (const name in record) {
    const field = sanitizeForLog(record[name])
    if (field === record[name]) continue
    if (image === record) image = { ...record }
    image[name] = field
  }
  return image
}

export const toImage = (fields: Fields | null) => sanitizeForLog(fields) as Fields | null

/** What a write to the stored document leaves, given the image of that. Fields that it does not touch are shared. */
export function predictAfter(
  stored: Fields | null,
  before: Fields | null,
  write: CloudMutation,
): Fields | null {
  const after = applyWrite(stored, write, SERVER_TIME)
  if (!after) return null
  const imageOf = (name: string, value: unknown) =>
    stored && value === stored[name] && before ? before[name] : sanitizeForLog(value)
  return Object.fromEntries(Object.entries(after).map(([name, value]) => [name, imageOf(name, value)]))
}

/** The document of an image again. */
export function fromImage(image: Fields): Fields {
  const fields = Object.entries(image).filter(([, value]) => value !== NOW)
  return Object.fromEntries(
    fields.map(([name, value]) => [
      name,
      typeof value === 'number' && TIME_FIELDS.has(name) ? CloudTime.fromMs(value) : value,
    ]),
  )
}

export function computeDiff(before: Fields | null, after: Fields | null): AuditDiff {
  const [old, next] = [before ?? {}, after ?? {}]
  const both = Object.keys(old).filter(name => name in next)
  return {
    added: Object.keys(next).filter(name => !(name in old)),
    removed: Object.keys(old).filter(name => !(name in next)),
    changed: both.filter(
      name => old[name] !== next[name] && JSON.stringify(old[name]) !== JSON.stringify(next[name]),
    ),
  }
}

const isTrashed = (image: Fields | null) => (image?.deletedAt ?? null) !== null

export function deriveVerb(before: Fields | null, after: Fields | null) {
  if (!before && after) return 'create'
  if (before && !after) return 'hardDelete'
  if (isTrashed(before) === isTrashed(after)) return 'update'
  return isTrashed(after) ? 'softDelete' : 'restore'
}
