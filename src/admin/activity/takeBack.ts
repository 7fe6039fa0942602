/*
 * Takes back a single log entry or all entries of its session. Both ways ask before they write, do
 * the writing inside the caller's `whileBusy` and then refresh the tables concerned; an error from
 * the writing ends in a dialog. `refusalOf` guards artists whose beats are in use: `restoreEntry`
 * consults it before asking, `revertBatch` hands it on to be applied while reverting. It judges by
 * the lists in `ConsoleData`, so its answer is only as fresh as they are.
 */
import { beatsInUse, countLiveBeats } from '@/admin/artists'
import {
  type AuditLogEntry,
  type AuditResourceType,
  entriesToRevert,
  leftText,
  revertAuditEntry,
  revertBySessionId,
} from '@/admin/content'
import { ConsoleData } from '@/admin/data'
import { CONSOLE_TAG } from '@/admin/kit'
import { confirm } from '@/components/editor'
import { Logger, messageOf } from '@/core'
import { dialogs } from '@/platform/dialogs'
import { actionVerb } from './entryTexts'

const FILES_NOTE =
  'Note: this re-creates the Firestore document, but any linked R2 audio/image files may already be purged — verify before publishing.'
/** What a roll-back of these cannot bring back. */
const NOTES: Record<string, string> = {
  'beat.hardDelete': FILES_NOTE,
  'artist.hardDelete': FILES_NOTE,
  'adminUser.hardDelete':
    "Note: this restores the DMS access record, but the partner's Firebase Auth account is managed separately — verify in the Firebase console.",
}

/**
 * A failed refresh is only logged, because the entry has been taken back by then and a dialog
 * would make that look failed.
 */
const refresh = (resourceType: AuditResourceType) =>
  ConsoleData.refreshQuietly(resourceType, error => {
    Logger.warn(CONSOLE_TAG, 'post-restore refresh failed', messageOf(error))
  })

/**
 * An update has both images and a deletion lacks `after`, so neither counts as a creation.
 */
const isCreation = ({ before, after }: AuditLogEntry) => !before && Boolean(after)

/** To take back a creation is to delete, and an artist with beats in use stays. */
function refusalOf(entry: AuditLogEntry): string | null {
  if (entry.resourceType !== 'artist' || !isCreation(entry)) return null
  const { artists, beats } = ConsoleData.getState()
  // Where no beat is in use, `needed` is falsy and is itself the answer, which callers read as no
  // refusal.
  const needed = beatsInUse(countLiveBeats(beats, artists).get(entry.resourceId))
  return needed && `"${entry.resourceName}" would be deleted, but it still has ${needed} in use.`
}

/**
 * Each asks first, and then runs `work` between telling that it is busy and that it is not. `work` answers what has come
 * of it, where no message says so.
 */
type Busy = (work: (tell?: (progress: string) => void) => Promise<string | undefined>) => Promise<unknown>

const RESTORED = 'Restored'

export async function restoreEntry(entry: AuditLogEntry, whileBusy: Busy): Promise<void> {
  const { action, resourceName, resourceType } = entry
  const refusal = refusalOf(entry)
  // `void` drops the dialog's promise, so the function ends without waiting for the message to be
  // closed.
  if (refusal) return void dialogs.tell('Cannot restore', refusal)
  // Paragraphs that do not apply are empty arrays, which `flat` removes, so no blank gaps are
  // left. For "beat.hardDelete" the message has two: the question and the note about files.
  const isMeant = await confirm({
    title: 'Restore this version?',
    message: [
      `Roll "${resourceName}" back to the state before this ${actionVerb(action)}? Any concurrent edits will be overwritten by the snapshot.`,
      isCreation(entry) ? 'It did not exist before, so it will be deleted.' : [],
      NOTES[action] ?? [],
    ]
      .flat()
      .join('\n\n'),
    confirmText: 'Restore',
    destructive: true,
  })
  if (!isMeant) return
  await whileBusy(async () => {
    try {
      await revertAuditEntry(entry)
      // Waited for inside the busy state, so that it ends only once the refresh has.
      await refresh(resourceType)
      return RESTORED
    } catch (error) {
      // Nothing is answered after this, since the dialog has already told the outcome.
      await dialogs.tell('Restore failed', messageOf(error))
    }
  })
}

export async function revertBatch(entry: AuditLogEntry, whileBusy: Busy): Promise<void> {
  let count = 0 // the list on show may hold only a part
  await whileBusy(async () => {
    try {
      count = (await entriesToRevert(entry.sessionId)).length
    } catch (error) {
      await dialogs.tell('Batch revert failed', messageOf(error))
    }
  })
  // Zero means either that the session has nothing to revert or that counting failed, which has
  // had its dialog.
  if (count === 0) return
  const isMeant = await confirm({
    title: 'Revert entire batch?',
    message: `This will revert all ${count} entries that share this session id. Each becomes its own revert entry in the log.`,
    confirmText: 'Restore',
    destructive: true,
  })
  if (!isMeant) return
  // A second busy stretch, so that the console is not held busy while the question is open.
  await whileBusy(async show => {
    try {
      const onProgress = (done: number, total: number) => show?.(`Reverting: ${done} of ${total}`)
      const { reverted, failures, left, resourceTypes } = await revertBySessionId(entry.sessionId, {
        onProgress,
        refusalOf,
      })
      // These are the types the batch touched, which may be more than that of `entry`.
      await Promise.all([...resourceTypes].map(refresh))
      if (!failures.length && !left.length) return RESTORED
      // With one entry reverted, one failed and none left, this reads "1 of 2 entries could not be
      // taken back", followed by the first reason only. Entries that were left get a paragraph of
      // their own.
      const all = reverted + failures.length + left.length
      const refused = `${failures.length} of ${all} entries could not be taken back. ${failures[0]}`
      const message = [failures.length ? refused : [], leftText({ left }) || []].flat().join('\n\n')
      await dialogs.tell('Batch revert failed', message)
    } catch (error) {
      await dialogs.tell('Batch revert failed', messageOf(error))
    }
  })
}
