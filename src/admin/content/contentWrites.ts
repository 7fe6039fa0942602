/*
 * Builds the set of writes for one kind of content from a short description of it. Saving,
 * updating, trashing, restoring and deleting all become a mutation that goes through the audited
 * write, wrapped in log texts. Saving a list repeats the single save under one session id. A set
 * shared by all kinds remembers what was trashed here, until a save of the same record succeeds.
 */
import { DELETE_FIELD, type Fields, messageOf, SERVER_TIME } from '@/core'
import { AuditContext } from './AuditContext'
import type { AuditOptions } from './auditEntry'
import { auditedWrite } from './auditedWrite'
import { logged, note, nounOf, type Texts, textsOf, type Verb } from './logged'
import type { AuditResourceType } from './resourceTypes'

interface Kind {
  type: AuditResourceType
  idField: string
  /** What the log calls a document: the first of these fields that says something. */
  nameFields: readonly string[]
  missingId: string
  verbs?: { save?: Verb; remove?: Verb }
  /** Where a save has texts of its own. */
  textsOfSave?: (data: Fields, options?: AuditOptions) => Texts<unknown>
}

interface ImportResult {
  success: number
  failed: number
  errors: { id: unknown; name: unknown; error: string }[]
  sessionId: string
}

/**
 * Goes through all fields of the first source before the next, and passes over empty values and
 * null sources. For `beatTitle` and `title`, a new `title` wins over an old `beatTitle`.
 */
const firstOf = (fields: readonly string[], ...sources: (Fields | null)[]) =>
  sources.flatMap(source => fields.map(field => source?.[field])).find(Boolean)

/**
 * The state after comes first; for a deletion it is null, so the name is found in the state
 * before.
 */
export const nameBy =
  (...fields: string[]) =>
  (after: Fields | null, before: Fields | null) =>
    firstOf(fields, after, before)

/** Whoever has trashed a record may take it out again with the next save, also when no answer came. */
const trashedHere = new Set<string>()
/**
 * The type is part of the key, so equal ids of two kinds do not meet.
 */
const keyOf = (type: AuditResourceType, id: string) => `${type}/${id}`
export const wasTrashedHere = (type: AuditResourceType, id: string) => trashedHere.has(keyOf(type, id))

/** The writes that every kind of content has. */
export function contentWrites({ type, idField, nameFields, missingId, verbs = {}, textsOfSave }: Kind) {
  const nameOf = nameBy(...nameFields)
  const noun = nounOf(type)
  const change = (verb: Verb, id: string, fields: Fields, options?: AuditOptions) =>
    logged(
      textsOf(verb, `${noun} ${id}`),
      auditedWrite(type, { docId: id, mutation: { kind: 'update', fields }, nameOf }, options),
    )

  /** Writes the given fields over the stored ones. */
  async function save(data: Fields, options?: AuditOptions) {
    const id = data[idField]
    // Thrown before anything is written; `saveAll` turns it into an entry of its error list.
    if (typeof id !== 'string' || !id) throw new Error(missingId)
    const mutation = { kind: 'set', fields: data, merge: true } as const
    const texts = textsOfSave?.(data, options) ?? textsOf(verbs.save ?? 'Imported', `${noun} ${id}`)
    const result = await logged(texts, auditedWrite(type, { docId: id, mutation, nameOf }, options))
    // Reached only when the write has succeeded, so a failed save keeps the mark for the next try.
    trashedHere.delete(keyOf(type, id))
    return result
  }

  return {
    save,
    /** One after another; a failure stops none of the others. */
    async saveAll(list: readonly Fields[], options: AuditOptions = {}): Promise<ImportResult> {
      // Chosen once for the whole list, so that the import can be taken back as one session.
      const { sessionId = AuditContext.newSessionId() } = options
      const errors: ImportResult['errors'] = []
      for (const data of list) {
        try {
          await save(data, { ...options, sessionId })
        } catch (error) {
          errors.push({ id: data[idField], name: firstOf(nameFields, data), error: messageOf(error) })
        }
      }
      const [success, failed] = [list.length - errors.length, errors.length]
      const what = `${noun.charAt(0).toUpperCase()}${noun.slice(1)}s import complete`
      note(`${what}: ${success} success, ${failed} failed (sessionId=${sessionId})`)
      return { success, failed, errors, sessionId }
    },
    update: (id: string, fields: Fields, options?: AuditOptions) => change('Updated', id, fields, options),
    softDelete(id: string, options?: AuditOptions) {
      // Set before the write starts, and it stays if the write fails.
      trashedHere.add(keyOf(type, id))
      return change('Soft-deleted', id, { deletedAt: SERVER_TIME }, options)
    },
    // Takes the field out altogether instead of storing null in it.
    restore: (id: string, options?: AuditOptions) =>
      change('Restored', id, { deletedAt: DELETE_FIELD }, options),
    remove: (id: string, options?: AuditOptions) =>
      logged(
        textsOf(verbs.remove ?? 'Deleted', `${noun} ${id}`),
        auditedWrite(type, { docId: id, mutation: { kind: 'delete' }, nameOf }, options),
      ),
  }
}
