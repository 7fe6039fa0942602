/*
 * Defines what the row menu offers for a post and carries it out. `menuOf` picks the actions by
 * whether the post is in the trash, and `carryOut` runs the chosen one: question, call to
 * `FirestoreService`, then a log entry or an error dialog. The list is not touched here.
 */
import { FirestoreService } from '@/admin/content'
import { FEED_TAG } from '@/admin/kit'
import { confirm, type Question } from '@/components/editor'
import { isTrashed } from '@/components/feed'
import { Logger, messageOf } from '@/core'
import { dialogs } from '@/platform/dialogs'
import type { StoredAnnouncement } from './announcementDraft'
import type { MenuItem } from './RowMenu'

interface Action {
  label: string
  isDangerous?: boolean
  /** `name` stands in quotes. */
  question?: (name: string) => Question
  /**
   * Has to reject when it fails, since that is what makes `carryOut` show `failed` and not log
   * `done`.
   */
  run: (id: string) => Promise<unknown>
  done: string
  failed: string
}

const TRASH: Action = {
  label: 'Move to Trash',
  isDangerous: true,
  question: name => ({
    title: 'Move to Trash?',
    message: `${name} will be moved to the trash.`,
    confirmText: 'Move to Trash',
    destructive: true,
  }),
  run: id => FirestoreService.softDeleteAnnouncement(id),
  done: 'Trashed',
  failed: 'Trash failed',
}
/**
 * Has no question, so it runs as soon as it is pressed.
 */
const RESTORE: Action = {
  label: 'Restore',
  run: id => FirestoreService.restoreAnnouncement(id),
  done: 'Restored',
  failed: 'Restore failed',
}
const DELETE: Action = {
  label: 'Delete forever',
  isDangerous: true,
  question: name => ({
    title: 'Permanently delete?',
    message: `${name} will be removed from Firestore. This cannot be undone.`,
    confirmText: 'Delete forever',
    destructive: true,
  }),
  // The condition accepts a post that is already gone or still in the trash. One that somebody
  // restored after this menu was drawn does not meet it.
  run: id => FirestoreService.deleteAnnouncement(id, { mustStillBe: stored => !stored || isTrashed(stored) }),
  done: 'Permanently deleted',
  failed: 'Delete failed',
}

async function carryOut(action: Action, { id, title }: StoredAnnouncement) {
  // Declining ends here, before anything is written or logged.
  if (action.question && !(await confirm(action.question(`"${title || id}"`)))) return
  try {
    await action.run(id)
    Logger.info(FEED_TAG, `${action.done} announcement "${id}"`)
  } catch (error) {
    await dialogs.tell(action.failed, messageOf(error))
  }
}

/** What a maker can do with a post of the list. */
export const menuOf = (announcement: StoredAnnouncement): MenuItem[] =>
  (isTrashed(announcement) ? [RESTORE, DELETE] : [TRASH]).map(action => ({
    label: action.label,
    isDangerous: action.isDangerous,
    // `void` because nobody awaits a press; a failing `run` is caught and reported within
    // `carryOut`.
    onPress: () => void carryOut(action, announcement),
  }))
