import {
  applyWrite,
  CloudRefusal,
  CloudTime,
  type CloudWrite,
  type Fields,
  getCloud,
  messageOf,
  recordOf,
} from '@/core'
import { withTimeLimit } from '@/platform/clock'
import { uuid } from '@/platform/uuid'
import { AuditContext } from './AuditContext'
import { type AuditedItem, type AuditOptions, auditEntryOf } from './auditEntry'
import { documentNews } from './documentNews'
import { type AuditResourceType, resourceOf } from './resourceTypes'

export const AUDIT_LOG_COLLECTION = 'adminAuditLog'
/** Each document brings its entry along, and a transaction takes 500 writes. */
export const AUDITED_BATCH_SIZE = 250
const LIMIT_MS = 10_000
const LIMIT_MS_PER_ITEM = 100

const REASONS: Record<CloudRefusal['reason'], (error: CloudRefusal) => string> = {
  denied: () => 'Your account has no right to make this change.',
  missing: () => 'This does not exist any more. Refresh the list.',
  exists: messageOf,
  changed: messageOf,
  impossible: messageOf,
  signedOut: () => 'Nothing was changed, because your session has ended. Sign out, and in again.',
  tooMuch: () => 'Nothing was changed, because the project has used up its quota. Try again later.',
}

const UNREACHED = 'Nothing was changed, because the content cannot be reached. Check your connection.'
const UNCONFIRMED = 'Not confirmed: the change may have been saved or not.'

/** Ends a transaction whose earlier attempt has arrived, although the answer to it got lost. */
const ARRIVED = new Error('The writes have arrived')

type Documents = Map<string, Fields | null>

let lastBatchAt = 0

/** Among entries that carry the same time, the order of their ids tells which came first. */
function nextEntryIds() {
  lastBatchAt = Math.max(Date.now(), lastBatchAt + 1)
  const [startedAt, batch] = [lastBatchAt, uuid()]
  return (index: number) => `${startedAt}-${String(index).padStart(3, '0')}-${batch}`
}

async function writeBatch(
  resourceType: AuditResourceType,
  items: readonly AuditedItem[],
  options: AuditOptions & { sessionId: string },
): Promise<void> {
  const { collection, clearCache, retired } = resourceOf(resourceType)
  const { mustBeNew = false, mustStillBe = stored => !mustBeNew || stored === null, onUnconfirmed } = options
  const entryId = nextEntryIds()
  let attempts = 0
  let mayHaveArrived = false
  let isGivenUp = false
  // How the documents stood at the latest attempt, and how it leaves them.
  let before: Documents = new Map()
  let after: Documents = new Map()

  const cloud = await getCloud()
  const work = cloud.transact(async get => {
    if (++attempts > 1 && (await get(AUDIT_LOG_COLLECTION, entryId(0)))) throw ARRIVED
    mayHaveArrived = false
    const found = await Promise.all(items.map(({ docId }) => get(collection, docId)))
    if (isGivenUp) throw new Error('Too late')
    before = new Map(items.map(({ docId }, index) => [docId, found[index]?.fields ?? null]))
    after = new Map(before)
    for (const document of found) {
      if (mustStillBe(document && recordOf(collection, document))) continue
      if (mustBeNew) {
        throw new CloudRefusal('exists', 'This id is taken already, maybe by something in the trash.')
      }
      if (!document) throw new CloudRefusal('missing', 'It has been deleted.')
      throw new CloudRefusal('changed', 'Somebody has changed this meanwhile. Refresh the list.')
    }
    const current = new Map(before)
    const writes = items.flatMap((item, index): CloudWrite[] => {
      const stored = current.get(item.docId) ?? null
      if (item.mutation.kind === 'delete' && !stored) return [] // an earlier attempt has done it
      if (item.mutation.kind === 'update' && !stored) throw new CloudRefusal('missing', item.docId)
      const entry = auditEntryOf(item, resourceType, stored, options)
      current.set(item.docId, entry.after)
      const now = CloudTime.fromMs(Date.now())
      after.set(item.docId, applyWrite(after.get(item.docId) ?? null, item.mutation, now))
      return [
        { ...item.mutation, collection, id: item.docId } as CloudWrite,
        { kind: 'set', collection: AUDIT_LOG_COLLECTION, id: entryId(index), fields: entry },
        ...(retired && !entry.after
          ? [{ kind: 'set' as const, collection: retired, id: item.docId, fields: {} }]
          : []),
      ]
    })
    mayHaveArrived = true
    return writes
  })
  /** A browser may send a cut request twice, and the log refuses the second. */
  const hasArrived = () =>
    cloud.get(AUDIT_LOG_COLLECTION, entryId(0)).then(
      entry => entry !== null,
      () => false,
    )
  let isAnswered = false
  const answer = work
    .catch(async error => {
      if (error !== ARRIVED && !(mayHaveArrived && (await hasArrived()))) throw error
    })
    .finally(() => {
      isAnswered = true
    })
  const unconfirmed = new Error(
    `${UNCONFIRMED} ${onUnconfirmed ? 'You can save again at any time.' : 'Refresh before you try again.'}`,
  )
  let standing: Documents = new Map()
  try {
    await withTimeLimit(answer, LIMIT_MS + items.length * LIMIT_MS_PER_ITEM, 'No answer').catch(error => {
      isGivenUp = true
      if (isAnswered || !mayHaveArrived || !onUnconfirmed) throw error
      onUnconfirmed(unconfirmed)
      return answer
    })
    standing = after
  } catch (error) {
    if (error instanceof CloudRefusal) {
      standing = before
      throw new CloudRefusal(error.reason, REASONS[error.reason](error))
    }
    if (!mayHaveArrived) throw new Error(UNREACHED)
    onUnconfirmed?.(unconfirmed)
    throw unconfirmed
  } finally {
    await clearCache?.() // it may be written, whatever failed then
    documentNews.tell({ resourceType, collection, documents: standing })
  }
}

/** Writes documents of one type, each with its entry in the log. A batch of them succeeds or fails whole. */
export async function auditedBulkWrite(
  resourceType: AuditResourceType,
  items: readonly AuditedItem[],
  options: AuditOptions = {},
): Promise<{ sessionId: string }> {
  const { sessionId = AuditContext.newSessionId() } = options
  for (let start = 0; start < items.length; start += AUDITED_BATCH_SIZE) {
    const batch = items.slice(start, start + AUDITED_BATCH_SIZE)
    await writeBatch(resourceType, batch, { ...options, sessionId })
  }
  return { sessionId }
}

export const auditedWrite = (resourceType: AuditResourceType, item: AuditedItem, options?: AuditOptions) =>
  auditedBulkWrite(resourceType, [item], options)
