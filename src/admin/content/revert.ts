import { CloudRefusal, getCloud, Logger, messageOf, recordOf } from '@/core'
import { AuditContext } from './AuditContext'
import type { AuditLogEntry } from './auditEntry'
import { AUDIT_LOG_COLLECTION, auditedWrite } from './auditedWrite'
import { fromImage } from './images'
import { RESOURCES } from './resourceTypes'
import { runThrough } from './runThrough'

const TAG = '[AuditLogService]'

const refusal = (reason: string) => new CloudRefusal('impossible', reason)

async function revert(entry: AuditLogEntry, sessionId: string): Promise<void> {
  const { resourceType, resourceId, before, after } = entry
  if (!(resourceType in RESOURCES)) throw refusal(`Unknown kind of content: "${resourceType}"`)
  if (!before && !(before === null && after)) throw refusal('This entry holds no earlier version.')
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

/** An entry without a readable time counts as the oldest. */
const timeOf = ({ timestamp }: Partial<AuditLogEntry>) => timestamp?.toDate().getTime() ?? 0

const latestFirst = (a: AuditLogEntry, b: AuditLogEntry) => timeOf(b) - timeOf(a) || (a.id < b.id ? 1 : -1)

/** What could not be reached, by session. Later changes of the others stay at the next attempt. */
const unfinished = new Map<string, readonly AuditLogEntry[]>()

async function entriesOf(sessionId: string): Promise<readonly AuditLogEntry[]> {
  const cloud = await getCloud()
  const found = await cloud.list(AUDIT_LOG_COLLECTION, { where: { sessionId } })
  return found.map(document => recordOf<AuditLogEntry>(AUDIT_LOG_COLLECTION, document)).sort(latestFirst)
}

/** Everything that was written in one session, or what an earlier attempt has left of it. */
export const entriesToRevert = async (sessionId: string) =>
  unfinished.get(sessionId) ?? (await entriesOf(sessionId))

interface BatchOptions {
  onProgress?: (done: number, total: number) => void
  /** Why an entry has to stay; null when it can be taken back. */
  refusalOf?: (entry: AuditLogEntry) => string | null
}

/** Takes back everything that was written in one session, the latest first. What is refused is left as it is. */
export async function revertBySessionId(
  sessionId: string,
  { onProgress, refusalOf = () => null }: BatchOptions = {},
) {
  const entries = await entriesToRevert(sessionId)
  const newSessionId = AuditContext.newSessionId()
  const takeBack = async (entry: AuditLogEntry) => {
    const reason = refusalOf(entry)
    if (reason) throw refusal(reason)
    await revert(entry, newSessionId)
  }
  const types = entries.map(({ resourceType }) => resourceType)
  const run = await runThrough(types, entries, takeBack, onProgress)
  unfinished.set(sessionId, run.left)
  if (run.left.length === 0) unfinished.delete(sessionId)
  for (const { item, error } of run.refused) Logger.warn(TAG, `revert failed for entry ${item.id}`, error)
  return {
    reverted: run.done,
    failures: run.refused.map(({ error }) => messageOf(error)),
    left: run.left,
    newSessionId,
    resourceTypes: new Set(types),
  }
}
