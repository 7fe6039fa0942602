import {
  type BeatRecord,
  type CloudMutation,
  type Fields,
  getCloud,
  Logger,
  FirestoreService as reads,
  recordOf,
} from '@/core'
import type { AuditedItem, AuditOptions } from './auditEntry'
import { auditedBulkWrite } from './auditedWrite'
import { logged, nameBy, TAG } from './contentWrites'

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

/** What the cloud writes in one go. */
const BATCH_SIZE = 500

/** Gives every beat a field, or with `overwrite` a new value. No entries in the log: it cannot be taken back. */
export async function addFieldToAllBeats(field: string, value: unknown, { overwrite = false } = {}) {
  Logger.info(TAG, `Adding field "${field}" to all beats...`)
  try {
    const cloud = await getCloud()
    const beats = await cloud.list('beats')
    const targets = beats.filter(
      // As it is stored, or under the field's older name.
      beat => overwrite || !(field in { ...recordOf<Fields>('beats', beat), ...beat.fields }),
    )
    const skipped = beats.length - targets.length
    if (targets.length === 0) Logger.info(TAG, 'No beats need updating')
    for (let start = 0; start < targets.length; start += BATCH_SIZE) {
      const batch = targets.slice(start, start + BATCH_SIZE)
      await cloud.commit(
        batch.map(({ id }) => ({ kind: 'update', collection: 'beats', id, fields: { [field]: value } })),
      )
      await reads.clearCache()
      Logger.debug(TAG, `Batch committed: ${start + batch.length}/${targets.length}`)
    }
    if (targets.length > 0) Logger.info(TAG, `Added "${field}" to ${targets.length} beats`)
    return { success: targets.length, skipped }
  } catch (error) {
    Logger.error(TAG, `Error adding field "${field}" to beats`, error)
    throw error
  }
}
