import { getCloud, Logger, messageOf, recordOf } from '@/core'
import { AuditContext } from './AuditContext'
import type { AuditLogEntry } from './auditEntry'
import { AUDIT_LOG_COLLECTION, auditedWrite } from './auditedWrite'
import { fromImage } from './images'
import { RESOURCES } from './resourceTypes'

const TAG = '[AuditLogService]'

async function revert(entry: AuditLogEntry, sessionId: string): Promise<void> {
  const { resourceType, resourceId, before, after } = entry
  if (!(resourceType in RESOURCES)) throw new Error(`Unknown kind of content: "${resourceType}"`)
  if (!before && !(before === null && after)) throw new Error('This entry holds no earlier version.')
  const item = {
    docId: resourceId,
    mutation: before ? ({ kind: 'set', fields: fromImage(before) } as const) : ({ kind: 'delete' } as const),
    nameOf: () => entry.resourceName || resourceId,
  }
  await auditedWrite(resourceType, item, { sessionId, revertOf: entry })
}

/** Puts a document back to what it was before this entry, and logs that too. */
export async function revertAuditEntry(entry: AuditLogEntry) {
  const sessionId = AuditContext.newSessionId()
  await revert(entry, sessionId)
  return { sessionId }
}

const latestFirst = (a: AuditLogEntry, b: AuditLogEntry) =>
  b.timestamp.toDate().getTime() - a.timestamp.toDate().getTime() || (a.id < b.id ? 1 : -1)

/** Takes back everything that was written in one session, the latest first. What fails is left as it is. */
export async function revertBySessionId(sessionId: string) {
  const cloud = await getCloud()
  const found = await cloud.list(AUDIT_LOG_COLLECTION, { where: { sessionId } })
  const entries = found
    .map(document => recordOf<AuditLogEntry>(AUDIT_LOG_COLLECTION, document))
    .filter(entry => !entry.isRevert)
    .sort(latestFirst)
  const newSessionId = AuditContext.newSessionId()
  const failures: string[] = []
  for (const entry of entries) {
    try {
      await revert(entry, newSessionId)
    } catch (error) {
      Logger.warn(TAG, `revert failed for entry ${entry.id}`, error)
      failures.push(messageOf(error))
    }
  }
  const resourceTypes = new Set(entries.map(({ resourceType }) => resourceType))
  return { reverted: entries.length - failures.length, failures, newSessionId, resourceTypes }
}
