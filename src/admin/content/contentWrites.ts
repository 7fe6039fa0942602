import { DELETE_FIELD, type Fields, Logger, messageOf, SERVER_TIME } from '@/core'
import { AuditContext } from './AuditContext'
import type { AuditOptions } from './auditEntry'
import { auditedWrite } from './auditedWrite'
import type { AuditResourceType } from './resourceTypes'

export const TAG = '[FirestoreService]'

interface Kind {
  type: AuditResourceType
  idField: string
  /** What the log calls a document: the first of these fields that says something. */
  nameFields: readonly string[]
  missingId: string
}

export interface ImportResult {
  success: number
  failed: number
  errors: { id: unknown; name: unknown; error: string }[]
  sessionId: string
}

export async function logged<Result>(what: string, work: Promise<Result>): Promise<Result> {
  try {
    const result = await work
    Logger.info(TAG, what)
    return result
  } catch (error) {
    Logger.error(TAG, `Failed: ${what}`, error)
    throw error
  }
}

const firstOf = (fields: readonly string[], ...sources: (Fields | null)[]) =>
  sources.flatMap(source => fields.map(field => source?.[field])).find(Boolean)

export const nameBy =
  (...fields: string[]) =>
  (after: Fields | null, before: Fields | null) =>
    firstOf(fields, after, before)

/** The writes that every kind of content has. */
export function contentWrites({ type, idField, nameFields, missingId }: Kind) {
  const nameOf = nameBy(...nameFields)
  const change = (verb: string, id: string, fields: Fields, options?: AuditOptions) =>
    logged(
      `${verb} ${type} ${id}`,
      auditedWrite(type, { docId: id, mutation: { kind: 'update', fields }, nameOf }, options),
    )

  /** Writes the given fields over the stored ones. */
  async function save(data: Fields, options?: AuditOptions) {
    const id = data[idField]
    if (typeof id !== 'string' || !id) throw new Error(missingId)
    const mutation = { kind: 'set', fields: data, merge: true } as const
    return logged(`Imported ${type} ${id}`, auditedWrite(type, { docId: id, mutation, nameOf }, options))
  }

  return {
    save,
    /** One after another; a failure stops none of the others. */
    async saveAll(list: readonly Fields[], options: AuditOptions = {}): Promise<ImportResult> {
      const { sessionId = AuditContext.newSessionId() } = options
      const errors: ImportResult['errors'] = []
      for (const data of list) {
        try {
          await save(data, { ...options, sessionId })
        } catch (error) {
          errors.push({ id: data[idField], name: firstOf(nameFields, data), error: messageOf(error) })
        }
      }
      return { success: list.length - errors.length, failed: errors.length, errors, sessionId }
    },
    update: (id: string, fields: Fields, options?: AuditOptions) => change('Updated', id, fields, options),
    softDelete: (id: string, options?: AuditOptions) =>
      change('Soft-deleted', id, { deletedAt: SERVER_TIME }, options),
    restore: (id: string, options?: AuditOptions) =>
      change('Restored', id, { deletedAt: DELETE_FIELD }, options),
    remove: (id: string, options?: AuditOptions) =>
      logged(
        `Deleted ${type} ${id}`,
        auditedWrite(type, { docId: id, mutation: { kind: 'delete' }, nameOf }, options),
      ),
  }
}
