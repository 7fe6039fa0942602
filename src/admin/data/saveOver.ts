import type { AuditOptions, AuditResourceType } from '@/admin/content'
import { confirm, type SaveOptions } from '@/components/editor'
import { CloudRefusal, type Fields } from '@/core'
import { ConsoleData } from './ConsoleData'

interface Saving<Draft> {
  /** The table from which the newer version can be opened. Without one the Refresh button shows it. */
  resourceType?: AuditResourceType
  /** What the question calls the record. */
  name: string
  /** It was never stored, and takes nobody's place. */
  isNew?: boolean
  /** A record of the trash was opened there, or put there by the same person. */
  mayBeTrashed?: boolean
  draftOf: (stored: Fields | null) => Draft
  /** What makers work on, as it is stored: neither ids nor times. */
  contentOf: (draft: Draft) => unknown
  /** `isFresh`: the document begins with this save. */
  write: (options: AuditOptions, isFresh: boolean) => Promise<unknown>
}

/** The same for equal contents: the cloud answers with the fields of a map in another order. */
const textOf = (content: unknown) =>
  JSON.stringify(content, (_, value) =>
    typeof value === 'object' && value !== null && !Array.isArray(value)
      ? Object.fromEntries(Object.entries(value).sort(([a], [b]) => (a < b ? -1 : 1)))
      : value,
  )

/**
 * Saves an edited record. What another maker has made of it since it was opened is not replaced unasked; what the
 * editor itself has sent, and got no answer to, is.
 */
export async function saveOver<Draft>(saving: Saving<Draft>, options: SaveOptions<Draft>): Promise<void> {
  const { resourceType, name, isNew = false, mayBeTrashed = false, draftOf, contentOf, write } = saving
  const { automatic, before, sent = [], onUnconfirmed } = options
  const own = new Set((isNew ? sent : [before, ...sent]).map(draft => textOf(contentOf(draft))))
  const mustStillBe = (stored: Fields | null) => {
    if (isNew && !stored) return true
    return (mayBeTrashed || !stored?.deletedAt) && own.has(textOf(contentOf(draftOf(stored))))
  }
  const usual = { automatic, onUnconfirmed }
  try {
    await write({ ...usual, mustBeNew: isNew, mustStillBe }, isNew)
  } catch (error) {
    const reason = error instanceof CloudRefusal && !automatic && error.reason
    if (reason === 'missing') {
      const mayReturn = await confirm({
        title: 'Save it anew?',
        message: `Somebody else has deleted "${name}" for good since you opened it. Saving brings it back for everybody.`,
        confirmText: 'Save it anew',
      })
      if (mayReturn) return void (await write({ ...usual, mustBeNew: true }, true))
      throw new Error('Not saved: it has been deleted for good.')
    }
    if (reason !== 'changed') throw error
    const mayReplace = await confirm({
      title: 'Replace the newer version?',
      message: `Somebody else has changed or trashed "${name}" since you opened it. Your version would take the place of theirs, which stays in the Audit Log.`,
      confirmText: 'Replace',
      destructive: true,
    })
    if (mayReplace) return void (await write(usual, false))
    if (!resourceType) throw new Error('Not saved: there is a newer version. Refresh to see it.')
    await ConsoleData.refreshQuietly(resourceType)
    throw new Error('Not saved: there is a newer version. Go back and open it again to see it.')
  }
}
