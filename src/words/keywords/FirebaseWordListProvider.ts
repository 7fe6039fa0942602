import { Logger, loadBuiltInWordLists } from '@/core'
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
    this.hold(await loadBuiltInWordLists())
    Logger.info(this.tag, 'Refresh complete', this.size)
  }
}
