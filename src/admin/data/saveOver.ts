import type { AuditOptions, AuditResourceType } from '@/admin/content'
import { confirm } from '@/components/editor'
import { CloudRefusal, type Fields } from '@/core'
import { ConsoleData } from './ConsoleData'

interface Saving {
  /** The table from which the newer version can be opened. Without one the Refresh button shows it. */
  resourceType?: AuditResourceType
  /** What the question calls the record. */
  name: string
  /** Whether the stored record still is what the editor began with. */
  isAsOpened: (stored: Fields) => boolean
  write: (options: AuditOptions) => Promise<unknown>
}

/** Saves an edited record. What another maker has made of it since it was opened is not replaced unasked. */
export async function saveOver({ resourceType, name, isAsOpened, write }: Saving): Promise<void> {
  try {
    await write({ mustStillBe: stored => !stored.deletedAt && isAsOpened(stored) })
  } catch (error) {
    if (!(error instanceof CloudRefusal) || error.reason !== 'changed') throw error
    const mayReplace = await confirm({
      title: 'Replace the newer version?',
      message: `Somebody else has changed or trashed "${name}" since you opened it. Your version would take the place of theirs, which stays in the Audit Log.`,
      confirmText: 'Replace',
      destructive: true,
    })
    if (mayReplace) return void (await write({}))
    if (!resourceType) throw new Error('Not saved: there is a newer version. Refresh to see it.')
    await ConsoleData.refreshQuietly(resourceType)
    throw new Error('Not saved: there is a newer version. Go back and open it again to see it.')
  }
}
