import type { AuditResourceType } from '@/admin/content'
import { Logger } from '@/core'

const NOUNS: Partial<Record<AuditResourceType, string>> = { wordList: 'word list' }

/** Tells whoever reads the log what was done to a record in the console. */
export function noteChange(
  verb: 'Saved' | 'Trashed' | 'Restored' | 'Permanently deleted',
  resourceType: AuditResourceType,
  id: string,
): void {
  Logger.info('[DataSystemsScreen]', `${verb} ${NOUNS[resourceType] ?? resourceType} "${id}"`)
}
