import { type AuditOptions, type AuditResourceType, isOwnCreation, wasTrashedHere } from '@/admin/content'
import { confirm, contentText, type SaveOptions } from '@/components/editor'
import { CloudRefusal, type Fields } from '@/core'

interface Saving {
  resourceType: AuditResourceType
  id: string
  /** What the question calls the record. */
  name: string
  /** Where the newer version can be seen. */
  hint?: string
  /** It was opened in the trash. */
  wasTrashed?: boolean
  /** `isFresh`: the document begins with this save. */
  write: (options: AuditOptions, isFresh: boolean) => Promise<unknown>
}

/**
 * Saves an edited record. What another maker has made of it since it was opened is not replaced unasked: `agreed` is
 * the version about which somebody was.
 */
export async function saveOver<Stored>(
  saving: Saving,
  options: SaveOptions<Stored>,
  agreed?: string,
): Promise<void> {
  const { resourceType, id, name, hint = 'Go back and open it again to see it.', write } = saving
  const { automatic, isNew, wasSent, knows, onUnconfirmed } = options
  const mayBeTrashed = saving.wasTrashed || wasTrashedHere(resourceType, id)
  let found: string | undefined
  const mustStillBe = (stored: Fields | null) => {
    found = contentText(stored)
    if (!stored) return isNew || knows(null)
    return found === agreed || ((mayBeTrashed || !stored.deletedAt) && knows(stored as Stored))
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
    // A new one that arrived unnoticed is the maker's own, also when somebody has changed it.
    const isChanged =
      reason === 'changed' || (reason === 'exists' && wasSent && (await isOwnCreation(resourceType, id)))
    if (!isChanged) throw error
    const mayReplace = await confirm({
      title: 'Replace the newer version?',
      message: `Somebody else has changed or trashed "${name}" since you opened it. Your version would take the place of theirs, which stays in the Audit Log.`,
      confirmText: 'Replace',
      destructive: true,
    })
    if (!mayReplace) throw new Error(`Not saved: there is a newer version. ${hint}`)
    await saveOver(saving, options, found)
  }
}
