import { Logger, type WordList } from '@/core'
import type { PackOrigin } from './heldList'
import { WordListProvider } from './WordListProvider'

/** Serves the app's own lists. */
export class FirebaseWordListProvider extends WordListProvider {
  protected readonly tag = '[FirebaseWordListProvider]'
  protected readonly origin: PackOrigin = { isFirebase: true, schemaVersion: 1, ownerId: 'system' }

  constructor() {
    super('FirebaseWordList', 0, true)
  }

  override async initialize(): Promise<void> {
    if (this.isInitialized) {
      Logger.warn(this.tag, 'Already initialized')
      return
    }
    Logger.info(this.tag, 'Initializing (offline-first)...')
    await this.refresh()
    this._setInitialized()
  }

  override async refresh(): Promise<void> {
    this.hold(await builtInLists())
    Logger.info(this.tag, 'Refresh complete', this.size)
  }
}

/** Only asked for when nothing better is at hand: it is the largest of the built-in lists of words. */
async function builtInLists(): Promise<readonly WordList[]> {
  const { default: lists } = await import('../../../data/wordLists/word-lists.json')
  return lists as readonly WordList[]
}
