/*
 * Asks the audit log whether the current actor has an entry for creating a given document. One
 * match is enough, so the query stops at one.
 */
import { getCloud } from '@/core'
import { withTimeLimit } from '@/platform/clock'
import { AuditContext } from './AuditContext'
import { AUDIT_LOG_COLLECTION } from './auditedWrite'
import type { AuditResourceType } from './resourceTypes'

const LIMIT_MS = 10_000

/** Whether this account has created the document, whoever has changed it since. */
export async function isOwnCreation(type: AuditResourceType, id: string): Promise<boolean> {
  const where = { actorUid: AuditContext.getActor()?.uid, resourceId: id, action: `${type}.create` }
  const cloud = await getCloud()
  const entries = cloud.list(AUDIT_LOG_COLLECTION, { where, limit: 1 })
  // A failed or late read throws instead of returning false, which would mean that somebody else
  // created it.
  const found = await withTimeLimit(entries, LIMIT_MS, 'No answer').catch(() => {
    throw new Error('Not saved: the audit log could not be read. Check your connection.')
  })
  return found.length > 0
}
