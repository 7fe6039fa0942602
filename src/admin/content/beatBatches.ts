import type { BeatRecord, CloudMutation, Fields } from '@/core'
import type { AuditedItem, AuditOptions } from './auditEntry'
import { auditedBulkWrite } from './auditedWrite'
import { logged, nameBy } from './contentWrites'

const nameOf = nameBy('beatTitle', 'title')
const itemOf = (docId: string, mutation: CloudMutation): AuditedItem => ({ docId, mutation, nameOf })

async function write(verb: string, items: readonly AuditedItem[], options?: AuditOptions) {
  const work = auditedBulkWrite('beat', items, options)
  const { sessionId } = await logged(`${verb} ${items.length} beats`, work)
  return { success: items.length, sessionId }
}

/** Writes the beats that are whole, many at a time, and names the others. */
export async function importBeats(
  beats: readonly Partial<BeatRecord>[],
  { merge = true, ...options }: AuditOptions & { merge?: boolean } = {},
) {
  const missing = ({ beatId, url }: Partial<BeatRecord>) => (beatId ? (url ? null : 'url') : 'beatId')
  const items = beats.flatMap(beat =>
    missing(beat) ? [] : itemOf(String(beat.beatId), { kind: 'set', fields: { ...beat }, merge }),
  )
  const errors = beats.flatMap(beat => {
    const field = missing(beat)
    return field ? { beat, error: `Missing ${field}` } : []
  })
  return { ...(await write('Imported', items, options)), failed: errors.length, errors }
}

export const bulkUpdateBeats = (
  changes: readonly { beatId: string; fields: Fields }[],
  options?: AuditOptions,
) => {
  const items = changes.map(({ beatId, fields }) => itemOf(beatId, { kind: 'update', fields }))
  return write('Updated', items, options)
}

export const bulkDeleteBeats = (ids: readonly string[], options?: AuditOptions) =>
  write(
    'Deleted',
    ids.map(id => itemOf(id, { kind: 'delete' })),
    options,
  )
