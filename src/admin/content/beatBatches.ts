/*
 * Writes many beats in one call. Imports, updates and deletions turn their input into audited
 * items and pass through one shared function, which writes them as one session and returns the
 * counts with its id. Adding a field goes another way: it lists the stored beats, picks those to
 * change and commits them to the cloud directly, batch by batch.
 */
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
import { nameBy } from './contentWrites'
import { logged, TAG } from './logged'

const nameOf = nameBy('beatTitle', 'title')
const itemOf = (docId: string, mutation: CloudMutation): AuditedItem => ({ docId, mutation, nameOf })

interface Texts {
  start: string
  end: string
  failed: string
}

/**
 * The counts come from the caller: `items` holds only what passed its checks, and `failed` is what
 * it left out. A rejected write throws here, so no result with counts is returned then.
 */
async function write(texts: Texts, items: readonly AuditedItem[], options?: AuditOptions, failed = 0) {
  const done = ({ sessionId }: { sessionId: string }) => `${texts.end} (sessionId=${sessionId})`
  const { sessionId } = await logged({ ...texts, done }, auditedBulkWrite('beat', items, options))
  return { success: items.length, failed, sessionId }
}

/** Writes the beats that are whole, many at a time, and names the others. */
export async function importBeats(
  beats: readonly Partial<BeatRecord>[],
  { merge = true, ...options }: AuditOptions & { merge?: boolean } = {},
) {
  // Gives the name of the first missing field, or null for a whole beat. An empty string counts as
  // missing, and a beat that lacks both is reported for `beatId` alone.
  const missing = ({ beatId, url }: Partial<BeatRecord>) => (beatId ? (url ? null : 'url') : 'beatId')
  const items = beats.flatMap(beat =>
    missing(beat) ? [] : itemOf(String(beat.beatId), { kind: 'set', fields: { ...beat }, merge }),
  )
  const errors = beats.flatMap(beat => {
    const field = missing(beat)
    return field ? { beat, error: `Missing ${field}` } : []
  })
  const texts = {
    start: `Importing ${beats.length} beats (merge: ${merge})...`,
    end: `Import complete: ${items.length} success, ${errors.length} failed`,
    failed: 'Error importing beats',
  }
  return { ...(await write(texts, items, options, errors.length)), errors }
}

export const bulkUpdateBeats = (
  changes: readonly { beatId: string; fields: Fields }[],
  options?: AuditOptions,
) => {
  // An empty `fields` object still passes; only an absent one or an empty id drops the change.
  // With three changes, one of them without an id, two are written and `failed` is 1.
  const items = changes.flatMap(({ beatId, fields }) =>
    beatId && fields ? itemOf(beatId, { kind: 'update', fields }) : [],
  )
  const failed = changes.length - items.length
  const texts = {
    start: `Bulk updating ${changes.length} beats...`,
    end: `Bulk update complete: ${items.length} success, ${failed} failed`,
    failed: 'Error in bulk update',
  }
  return write(texts, items, options, failed)
}

export const bulkDeleteBeats = (ids: readonly string[], options?: AuditOptions) =>
  write(
    {
      start: `Bulk deleting ${ids.length} beats...`,
      end: `Bulk delete complete: ${ids.length} deleted`,
      failed: 'Error in bulk delete',
    },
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
    // The test is for the key, not the value: a beat that holds null in the field has it already
    // and is skipped.
    const targets = beats.filter(
      // As it is stored, or under the field's older name.
      beat => overwrite || !(field in { ...recordOf<Fields>('beats', beat), ...beat.fields }),
    )
    const skipped = beats.length - targets.length
    if (targets.length === 0) Logger.info(TAG, 'No beats need updating')
    // Batches go one after another, so 1200 targets make commits of 500, 500 and 200. If a later
    // one fails, the earlier ones stay written; a new run without `overwrite` then picks just the
    // beats that still lack the field.
    for (let start = 0; start < targets.length; start += BATCH_SIZE) {
      const batch = targets.slice(start, start + BATCH_SIZE)
      await cloud.commit(
        batch.map(({ id }) => ({ kind: 'update', collection: 'beats', id, fields: { [field]: value } })),
      )
      // Cleared after every batch, not once at the end, so that a run that breaks off leaves no
      // cached reads from before its finished batches.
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
