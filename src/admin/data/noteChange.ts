import { type AuditResourceType, nounOf } from '@/admin/content'
import { CONSOLE_TAG } from '@/admin/kit'
import { Logger } from '@/core'

/** Tells whoever reads the log what was done to a record in the console. */
export function noteChange(
  verb: 'Saved' | 'Trashed' | 'Restored' | 'Permanently deleted',
  resourceType: AuditResourceType,
  id: string,
): void {
  Logger.info(CONSOLE_TAG, `${verb} ${nounOf(resourceType)} "${id}"`)
}
