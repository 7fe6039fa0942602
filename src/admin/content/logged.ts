import { Logger } from '@/core'
import type { AuditResourceType } from './resourceTypes'

export const TAG = '[FirestoreService]'

/** What the log says at the beginning, at the end and of a failure. */
export interface Texts<Result> {
  start?: string
  done: string | ((result: Result) => string)
  failed: string
}

const DOING = {
  Imported: 'importing',
  Saved: 'saving',
  Updated: 'updating',
  'Soft-deleted': 'soft-deleting',
  Restored: 'restoring',
  Deleted: 'deleting',
  'Permanently deleted': 'deleting',
}
export type Verb = keyof typeof DOING

export const textsOf = (verb: Verb, what: string) => ({
  done: `${verb} ${what}`,
  failed: `Error ${DOING[verb]} ${what}`,
})

/** "wordList" is a word list. */
export const nounOf = (type: AuditResourceType) =>
  type.replace(/[A-Z]/g, letter => ` ${letter.toLowerCase()}`)

export const note = (what: string) => Logger.info(TAG, what)

/** Tells the log how a write went. */
export async function logged<Result>(
  { start, done, failed }: Texts<Result>,
  work: Promise<Result>,
): Promise<Result> {
  if (start) note(start)
  try {
    const result = await work
    note(typeof done === 'string' ? done : done(result))
    return result
  } catch (error) {
    Logger.error(TAG, failed, error)
    throw error
  }
}
