/*
 * Turns a draft into a record and writes it through `saveOver`, which receives the `write`
 * callback and the save options. The announcement is returned in its stored form, so the caller
 * need not read it again.
 */
import { type AuditOptions, FirestoreService } from '@/admin/content'
import { saveOver } from '@/admin/data'
import { FEED_TAG } from '@/admin/kit'
import type { SaveOptions } from '@/components/editor'
import { isTrashed } from '@/components/feed'
import { CloudTime, DELETE_FIELD, Logger, SERVER_TIME } from '@/core'
import { type AnnouncementDraft, type StoredAnnouncement, toRecord } from './announcementDraft'

/** Stores the draft in place of `stored`; without one as something new, which replaces nothing. */
export async function saveAnnouncement(
  draft: AnnouncementDraft,
  stored: StoredAnnouncement | null,
  options: SaveOptions<StoredAnnouncement>,
): Promise<StoredAnnouncement> {
  // A stored id wins over whatever the draft holds, so an edit cannot move the post to another
  // document.
  const record = toRecord(draft, stored?.id ?? draft.id.trim())
  const { cta } = draft
  // Deleting `deletedAt` means that saving a trashed post also takes it out of the trash.
  const fields = {
    ...record,
    cta: cta && { ...cta, params: cta.params ?? DELETE_FIELD }, // those of another target
    updatedAt: SERVER_TIME,
    deletedAt: DELETE_FIELD,
  }
  const saving = {
    resourceType: 'announcement',
    id: record.id,
    name: draft.title,
    wasTrashed: stored !== null && isTrashed(stored),
    write: (how: AuditOptions, isFresh: boolean) => {
      // The server sets the creation time for a fresh post or one that has none; otherwise the
      // field is left out of the write.
      const isUndated = isFresh || !draft.createdAt
      return FirestoreService.importAnnouncement(
        { ...fields, ...(isUndated && { createdAt: SERVER_TIME }) },
        how,
      )
    },
  } as const
  await saveOver(saving, options)
  Logger.info(FEED_TAG, `Saved announcement "${record.id}"`)
  // The server's time is not known here, so a post without `createdAt` is returned with this
  // device's time instead.
  return { ...record, createdAt: draft.createdAt ?? CloudTime.fromMs(Date.now()) }
}
