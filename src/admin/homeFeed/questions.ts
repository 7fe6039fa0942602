/*
 * Builds the confirmation texts for saving and trashing an announcement. For a public one, the
 * text also says whether it can ever be seen.
 */
import type { Question } from '@/components/editor'
import { getAnnouncementStatus } from '@/components/feed'
import { normalizeReleaseDate as parseAnyDate } from '@/core'
import { type AnnouncementDraft, toRecord } from './announcementDraft'

function prospectOf(draft: AnnouncementDraft): string {
  // The first moment at which anybody could see the post: the publish date, or now if that has
  // passed or is missing.
  const start = Math.max(Date.now(), parseAnyDate(draft.publishedAt)?.getTime() ?? 0)
  // The status is taken from the record and not the draft, because `toRecord` extends the expiry
  // to the end of its day.
  const isOver = getAnnouncementStatus(toRecord(draft, draft.id), new Date(start)) === 'expired'
  return isOver
    ? 'will not be live: it expires before anybody can see it. Choose a later expiry date.'
    : 'will be live for the selected audience as soon as the publish date arrives.'
}

export const saveQuestion = (draft: AnnouncementDraft): Question =>
  draft.publicList
    ? {
        title: 'Publish announcement?',
        message: `"${draft.title}" ${prospectOf(draft)}`,
        confirmText: 'Publish',
        isAlwaysAsked: true,
      }
    : {
        title: 'Save draft?',
        message: `"${draft.title}" will be saved as a draft (not visible to users).`,
        confirmText: 'Save draft',
      }

/**
 * A post without a title is named by its id.
 */
export const deleteQuestion = ({ title, id }: AnnouncementDraft): Question => ({
  title: 'Move to trash?',
  message: `"${title || id}" will be moved to the trash. You can restore it from the Activity tab.`,
  confirmText: 'Move to Trash',
  destructive: true,
})
