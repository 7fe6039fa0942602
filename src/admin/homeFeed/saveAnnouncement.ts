import { type AuditOptions, FirestoreService } from '@/admin/content'
import { saveOver } from '@/admin/data'
import { FEED_TAG } from '@/admin/kit'
import type { SaveOptions } from '@/components/editor'
import { isTrashed } from '@/components/feed'
import { CloudTime, DELETE_FIELD, Logger, SERVER_TIME } from '@/core'
import { type AnnouncementDraft, makeInitial, type StoredAnnouncement, toRecord } from './announcementDraft'
import { trashedHere } from './rowActions'

/** Stores the draft in place of `stored`; without one as something new, which replaces nothing. */
export async function saveAnnouncement(
  draft: AnnouncementDraft,
  stored: StoredAnnouncement | null,
  options: SaveOptions<AnnouncementDraft>,
): Promise<StoredAnnouncement> {
  const record = toRecord(draft, stored?.id ?? draft.id.trim())
  const { cta } = draft
  const fields = {
    ...record,
    cta: cta && { ...cta, params: cta.params ?? DELETE_FIELD }, // those of another target
    updatedAt: SERVER_TIME,
    deletedAt: DELETE_FIELD,
  }
  const saving = {
    resourceType: 'announcement',
    name: draft.title,
    isNew: stored === null,
    mayBeTrashed: stored !== null && (isTrashed(stored) || trashedHere.has(stored.id)),
    draftOf: makeInitial,
    contentOf: (edited: AnnouncementDraft) => toRecord(edited, ''),
    write: (how: AuditOptions, isFresh: boolean) => {
      const isUndated = isFresh || !draft.createdAt
      return FirestoreService.importAnnouncement(
        { ...fields, ...(isUndated && { createdAt: SERVER_TIME }) },
        how,
      )
    },
  } as const
  await saveOver(saving, options)
  Logger.info(FEED_TAG, `Saved announcement "${record.id}"`)
  return { ...record, createdAt: draft.createdAt ?? CloudTime.fromMs(Date.now()) }
}
