import { FirestoreService } from '@/admin/content'
import { CloudTime, DELETE_FIELD, Logger, SERVER_TIME } from '@/core'
import { clock } from '@/platform/clock'
import { type AnnouncementDraft, toRecord } from './announcementDraft'
import { TAG } from './rowActions'
import type { StoredAnnouncement } from './useAnnouncements'

/** Stores the draft in place of `stored`; without one as something new, which replaces nothing. */
export async function saveAnnouncement(
  draft: AnnouncementDraft,
  stored: StoredAnnouncement | null,
): Promise<StoredAnnouncement> {
  const record = toRecord(draft, stored?.id ?? draft.id.trim())
  const { cta } = draft
  await FirestoreService.importAnnouncement(
    {
      ...record,
      cta: cta && { ...cta, params: cta.params ?? DELETE_FIELD }, // those of another target
      updatedAt: SERVER_TIME,
      deletedAt: DELETE_FIELD,
      ...(!draft.createdAt && { createdAt: SERVER_TIME }),
    },
    { mustBeNew: stored === null },
  )
  Logger.info(TAG, `Saved announcement "${record.id}"`)
  return { ...record, createdAt: draft.createdAt ?? CloudTime.fromMs(clock.now()) }
}
