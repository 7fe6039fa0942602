import { Logger } from '@/core'
import { LocalWordListStore } from '../lists/LocalWordListStore'
import type { PackOrigin } from './HeldList'
import { WordListProvider } from './WordListProvider'

/** Serves the player's own lists. */
export class LocalWordListProvider extends WordListProvider {
  protected readonly tag = '[LocalWordListProvider]'
  protected readonly origin: PackOrigin = { isFirebase: false, isLocal: true, schemaVersion: 2 }

  constructor() {
    super('LocalWordList', 1)
  }

  override async initialize(): Promise<void> {
    if (this.isInitialized) {
      Logger.warn(this.tag, 'Already initialized')
      return
    }
    Logger.info(this.tag, 'Initializing...')
    try {
      await this.refresh()
    } catch (error) {
      Logger.error(this.tag, 'Failed to initialize', { error }) // available all the same, without lists
    }
    this._setInitialized()
  }

  override async refresh(): Promise<void> {
    await LocalWordListStore.initialize()
    this.hold(LocalWordListStore.getAll())
    Logger.info(this.tag, 'Lists loaded', this.size)
  }
}
