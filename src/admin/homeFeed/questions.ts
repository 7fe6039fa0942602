import type { Question } from '@/components/editor'
import type { AnnouncementDraft } from './announcementDraft'

export const saveQuestion = ({ publicList, title }: AnnouncementDraft): Question =>
  publicList
    ? {
        title: 'Publish announcement?',
        message: `"${title}" will be live for the selected audience as soon as the publish date arrives.`,
        confirmText: 'Publish',
        isAlwaysAsked: true,
      }
    : {
        title: 'Save draft?',
        message: `"${title}" will be saved as a draft (not visible to users).`,
        confirmText: 'Save draft',
      }

export const deleteQuestion = ({ title, id }: AnnouncementDraft): Question => ({
  title: 'Move to trash?',
  message: `"${title || id}" will be moved to the trash. You can restore it from the Activity tab.`,
  confirmText: 'Move to Trash',
  destructive: true,
})
