/*
 * Carries out what the table's buttons and the editors do to records: trash, restore, delete for
 * good and purge. The table's actions check first whether the record may go, then ask, then write
 * through `kind.writes` and note the change once the write has succeeded. Restoring needs no
 * question, and editors ask by themselves. A purge runs through many records and tells its result
 * in one dialog at the end.
 */
import { leftText, runThrough } from '@/admin/content'
import { ConsoleData, noteChange } from '@/admin/data'
import { CONSOLE_TAG } from '@/admin/kit'
import { confirm } from '@/components/editor'
import { Logger, messageOf, TRASH_RETENTION_DAYS } from '@/core'
import { dialogs } from '@/platform/dialogs'
import type { TableKind, Trashable } from './tableKind'
import { isExpired, trashedAt } from './trash'

/**
 * Taken from `noteChange`, so a verb it does not know fails to compile.
 */
type Verb = Parameters<typeof noteChange>[0]

/** What fails is told under the title. */
async function write<Row extends Trashable>(
  kind: TableKind<Row>,
  row: Row,
  { done, failure }: { done: Verb; failure: string },
  work: (id: string) => Promise<unknown>,
) {
  const id = kind.idOf(row)
  // The change is noted only after `work` has resolved, so a failed write leaves no note. The
  // error ends in a dialog and does not reach the caller.
  try {
    await work(id)
    noteChange(done, kind.resourceType, id)
  } catch (error) {
    await dialogs.tell(failure, messageOf(error))
  }
}

/**
 * Tells the reason itself, without waiting for the dialog to close, so callers simply return when
 * it is true.
 */
function isRefused<Row extends Trashable>(kind: TableKind<Row>, row: Row, title: string): boolean {
  const isProtected = kind.isProtected?.(row) ?? false
  if (isProtected) void dialogs.tell(title, `${kind.idOf(row)} is a protected ${kind.noun} ID`)
  return isProtected
}

/** For the table; editors ask by themselves. */
export async function moveToTrash<Row extends Trashable>(kind: TableKind<Row>, row: Row) {
  if (isRefused(kind, row, 'Cannot trash')) return
  const needed = kind.neededBy?.(row)
  // What still needs the record is only named in the question here; `deleteForever` refuses
  // because of it.
  const isMeant = await confirm({
    title: 'Move to Trash?',
    message: `"${kind.nameOf(row)}" will be moved to Trash. You can restore it within ${TRASH_RETENTION_DAYS} days from the Trash view.${needed ? ` ${needed} still in use will be without it.` : ''}`,
    confirmText: 'Move to Trash',
    destructive: true,
  })
  if (isMeant) await write(kind, row, { done: 'Trashed', failure: 'Trash failed' }, kind.writes.softDelete)
}

/** For editors, which ask by themselves and show what fails. */
export async function trashEdited(
  { resourceType, writes }: Pick<TableKind<Trashable>, 'resourceType' | 'writes'>,
  id: string | undefined,
  close: () => void,
) {
  if (!id) return
  // A failure goes on to the editor: nothing is noted and `close` is not called, so the editor
  // stays open with its contents.
  await writes.softDelete(id)
  noteChange('Trashed', resourceType, id)
  close()
}

export const restore = <Row extends Trashable>(kind: TableKind<Row>, row: Row) =>
  write(kind, row, { done: 'Restored', failure: 'Restore failed' }, kind.writes.restore)

export async function deleteForever<Row extends Trashable>(kind: TableKind<Row>, row: Row) {
  if (isRefused(kind, row, 'Cannot delete')) return
  const needed = kind.neededBy?.(row)
  // Checked before the question, so nobody confirms a deletion that would be refused anyway.
  if (needed) return void dialogs.tell('Cannot delete', `"${kind.nameOf(row)}" still has ${needed} in use.`)
  const isMeant = await confirm({
    title: 'Permanently delete?',
    message: `"${kind.nameOf(row)}" will be removed from Firestore. This cannot be undone.`,
    confirmText: 'Delete forever',
    destructive: true,
  })
  if (!isMeant) return
  // Holds for a record that is already gone or still in the trash. One restored while the question
  // stood open has no trash date and fails it.
  const options = { mustStillBe: (stored: Trashable | null) => !stored || trashedAt(stored) !== null }
  const outcome = { done: 'Permanently deleted', failure: 'Delete failed' } as const
  await write(kind, row, outcome, id => kind.writes.remove(id, options))
}

/** Deletes what has been in the trash for long enough, unless somebody has restored it meanwhile. */
export async function purge<Row extends Trashable>(
  kind: TableKind<Row>,
  expired: readonly Row[],
  onProgress: (done: number, total: number) => void,
) {
  const isMeant = await confirm({
    title: `Purge expired ${kind.noun}s?`,
    message: `${expired.length} ${kind.noun}(s) past their ${TRASH_RETENTION_DAYS}-day grace period will be permanently deleted. This cannot be undone.`,
    confirmText: 'Purge',
    destructive: true,
  })
  if (!isMeant) return
  // Stricter than for a single deletion: a stored record must still be expired, not merely in the
  // trash.
  const remove = (row: Row) =>
    kind.writes.remove(kind.idOf(row), { mustStillBe: stored => !stored || isExpired(stored) })
  // Records still in use are held back from the run and named in the closing message.
  const needed = expired.filter(row => kind.neededBy?.(row))
  const run = await runThrough(
    [kind.resourceType],
    expired.filter(row => !needed.includes(row)),
    remove,
    onProgress,
  )
  // A record refused as 'changed' no longer met the condition, for instance because it was
  // restored. That is no failure, so it is neither logged nor counted.
  const failed = run.refused.filter(({ error }) => error.reason !== 'changed')
  for (const { item, error } of failed)
    Logger.error(CONSOLE_TAG, `Purge failed for "${kind.idOf(item)}"`, error)
  // Runs even after failures, since part of the records may be gone by then.
  await ConsoleData.refreshQuietly(kind.resourceType)
  Logger.info(CONSOLE_TAG, `Purged ${run.done} expired ${kind.noun}(s); ${failed.length} failed`)
  // The dialog appears only if something failed, was left or is still needed. With three deleted
  // and one in use it begins "Deleted 3; 0 failed." and then names the one that stays.
  if (failed.length + run.left.length + needed.length === 0) return
  const kept = needed.map(row => `"${kind.nameOf(row)}" stays: it still has ${kind.neededBy?.(row)} in use.`)
  const message = [`Deleted ${run.done}; ${failed.length} failed.`, leftText(run), ...kept]
  await dialogs.tell('Purge partial', message.filter(Boolean).join('\n'))
}
