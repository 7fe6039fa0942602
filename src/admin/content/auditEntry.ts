import { type CloudMutation, CloudRefusal, CloudTime, type Fields, SERVER_TIME } from '@/core'
import { DAY_MS } from '@/platform/clock'
import { type AuditActor, AuditContext } from './AuditContext'
import { type AuditDiff, computeDiff, deriveVerb, predictAfter, toImage } from './images'
import type { AuditResourceType } from './resourceTypes'

const KEPT_MS = 90 * DAY_MS
/** The cloud takes 1 MB, and the entry of the next change holds the document twice. */
const MOST_LETTERS = 500_000

export interface AuditLogEntry {
  id: string
  actorUid: string
  actorEmail: string
  actorRole: AuditActor['role']
  /** Such as "beat.update". */
  action: string
  resourceType: AuditResourceType
  resourceId: string
  resourceName: string
  before: Fields | null
  after: Fields | null
  diff: AuditDiff
  timestamp: CloudTime
  expiresAt: CloudTime
  sessionId: string
  appVersion: string
  platform: string
  /** Nobody asked for it, such as a score that was brought up to date. */
  automatic: boolean
  isRevert: boolean
  revertOfEntryId: string | null
  schemaVersion: 1
}

export interface AuditedItem {
  docId: string
  mutation: CloudMutation
  /** What the log calls the document; its id when this is left out. */
  nameOf?: (after: Fields | null, before: Fields | null) => unknown
}

export interface AuditOptions {
  /** What is written in one session can be taken back together. */
  sessionId?: string
  automatic?: boolean
  /** Refuses to write over a document, be it in the trash. */
  mustBeNew?: boolean
  /** Refuses to touch a document that this no longer holds for; it gets null where there is none. */
  mustStillBe?: (stored: Fields | null) => boolean
  /**
   * Told when it may be written without an answer: none came for long, or it got lost. After a long time the call goes
   * on waiting, since a late one still counts.
   */
  onUnconfirmed?: (error: Error) => void
  revertOf?: AuditLogEntry
}

function resourceNameOf({ nameOf, docId }: AuditedItem, after: Fields | null, before: Fields | null): string {
  try {
    return String(nameOf?.(after, before) ?? docId)
  } catch {
    return docId // the change matters more than its name
  }
}

/** What the log keeps of a write to a document that is `stored` like this. */
export function auditEntryOf(
  item: AuditedItem,
  resourceType: AuditResourceType,
  stored: Fields | null,
  { sessionId, automatic = false, revertOf }: AuditOptions & { sessionId: string },
) {
  const actor = AuditContext.getActor()
  const before = toImage(stored)
  const after = predictAfter(stored, before, item.mutation)
  if (after && JSON.stringify(after).length > MOST_LETTERS) {
    throw new CloudRefusal(
      'impossible',
      'This is too large to be saved. Put pictures into the media store, and pick them from there.',
    )
  }
  return {
    actorUid: actor?.uid ?? '__unknown__',
    actorEmail: actor?.email ?? '',
    actorRole: actor?.role ?? 'unknown',
    action: `${resourceType}.${revertOf ? 'revert' : deriveVerb(before, after)}`,
    resourceType,
    resourceId: item.docId,
    resourceName: resourceNameOf(item, after, before),
    before,
    after,
    diff: computeDiff(before, after),
    timestamp: SERVER_TIME,
    expiresAt: CloudTime.fromMs(Date.now() + KEPT_MS),
    sessionId,
    appVersion: AuditContext.getAppVersion(),
    platform: AuditContext.getPlatform(),
    automatic,
    isRevert: revertOf !== undefined,
    revertOfEntryId: revertOf?.id ?? null,
    schemaVersion: 1,
  } satisfies Record<Exclude<keyof AuditLogEntry, 'id'>, unknown>
}
