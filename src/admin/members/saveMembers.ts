/*
 * Writes members' admin records: adds one, changes a single right, or deletes one after a
 * confirmation. Failed writes are told in a dialog and not thrown, so callers can end their busy
 * state right after the await.
 */
import type { AdminUser, PermissionKey, PermissionLevel } from '@/admin/access'
import { FirestoreService } from '@/admin/content'
import { confirm } from '@/components/editor'
import { CloudRefusal, messageOf, SERVER_TIME } from '@/core'
import { dialogs } from '@/platform/dialogs'

/** Resolves to whether there is a new member. */
export async function addMember(
  given: { uid: string; email: string },
  permissions: Partial<Record<PermissionKey, PermissionLevel>>,
): Promise<boolean> {
  // Trimmed before the check, so that spaces alone count as missing and a pasted UID loses those
  // around it.
  const [uid, email] = [given.uid.trim(), given.email.trim()]
  if (!uid || !email) {
    await dialogs.tell('Missing info', 'Both UID and email are required.')
    return false
  }
  // The role is set here and not by the caller: whoever is added through the form becomes a
  // partner.
  const record = { email, role: 'partner', permissions, createdAt: SERVER_TIME, updatedAt: SERVER_TIME }
  try {
    // The UID names the record, and the write must find none there; otherwise it would replace an
    // existing member's role and rights.
    await FirestoreService.saveAdminUser(uid, record, { merge: false, mustBeNew: true })
    return true
  } catch (error) {
    // A taken UID gets its own message, since another attempt with it would not help.
    const isTaken = error instanceof CloudRefusal && error.reason === 'exists'
    if (isTaken) await dialogs.tell('Already exists', 'That UID already has an admin record.')
    else await dialogs.tell('Save failed', messageOf(error))
    return false
  }
}

export async function setPermission(uid: string, key: PermissionKey, level: PermissionLevel): Promise<void> {
  try {
    // Only this one right is written: another that is changed at the same moment stays changed.
    const fields = { permissions: { [key]: level }, updatedAt: SERVER_TIME }
    // The condition asks for a stored record, because a change to a member who has just been
    // removed should not create one again.
    await FirestoreService.saveAdminUser(uid, fields, { mustStillBe: stored => stored !== null })
  } catch (error) {
    await dialogs.tell('Save failed', messageOf(error))
  }
}

export async function removeMember({ uid, email }: AdminUser): Promise<void> {
  const isMeant = await confirm({
    title: 'Remove member',
    message: `Revoke admin access for ${email || uid}? Their Firebase Auth account stays alive — disable it in the Firebase console if you want to fully lock them out.`,
    confirmText: 'OK',
    destructive: true,
  })
  // Declining ends quietly, with nothing deleted and no message.
  if (!isMeant) return
  try {
    await FirestoreService.deleteAdminUser(uid)
  } catch (error) {
    await dialogs.tell('Remove failed', messageOf(error))
  }
}
