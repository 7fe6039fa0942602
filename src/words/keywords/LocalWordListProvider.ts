/*
 * Serves the lists of LocalWordListStore and follows their changes. The subscription replaces the
 * held lists whenever the store reports new ones, and refresh reads them again on request. destroy
 * ends the subscription.
 */
import { EventBus, Logger } from '@/core'
import { LocalWordListStore } from '../lists/LocalWordListStore'
import type { PackOrigin } from './HeldList'
import { WordListProvider } from './WordListProvider'

/** Serves the player's own lists. */
export class LocalWordListProvider extends WordListProvider {
  protected readonly tag = '[LocalWordListProvider]'
  protected readonly origin: PackOrigin = { isFirebase: false, isLocal: true, schemaVersion: 2 }
  private stopFollowing?: () => void

  constructor() {
    super('LocalWordList', 1)
  }

  override async initialize(): Promise<void> {
    if (this.isInitialized) {
      Logger.warn(this.tag, 'Already initialized')
      return
    }
    Logger.info(this.tag, 'Initializing...')
    // Made before the store is loaded, so that its first lists are not missed; ??= keeps it to one
    // subscription if this runs again.
    this.stopFollowing ??= LocalWordListStore.subscribe(lists => {
      this.hold(lists)
      // Lists that arrive during the start are held without an event; only later changes are
      // announced.
      if (this.isInitialized) {
        EventBus.emit('KEYWORD_PACKS_UPDATED', { source: this.name, packCount: this.size.packCount })
      }
    })
    // A store that fails to load is logged, yet the provider still counts as initialized and can
    // take lists that come later.
    if (!(await LocalWordListStore.initialize())) Logger.error(this.tag, 'Failed to initialize')
    this._setInitialized()
    Logger.info(this.tag, 'Initialized', this.size)
  }

  override destroy(): void {
    super.destroy()
    this.stopFollowing?.()
    // Cleared so that a later initialize subscribes again.
    this.stopFollowing = undefined
  }

  override async refresh(): Promise<void> {
    Logger.info(this.tag, 'Refreshing from local store...')
    await LocalWordListStore.initialize()
    this.hold(LocalWordListStore.getAll())
    Logger.info(this.tag, 'Refresh complete', this.size)
  }
}
