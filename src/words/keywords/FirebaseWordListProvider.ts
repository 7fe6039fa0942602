/*
 * Serves the app's word lists, which arrive in three ways: the offline-first start, a refresh
 * asked for, and changes handed to take. The readings from the cloud pass through one shared
 * guard, so an answer that a later reading or change has overtaken cannot replace newer lists.
 */
import {
  EventBus,
  FirestoreService,
  LONGEST_READ_MS,
  Logger,
  loadBuiltInWordLists,
  loadOfflineFirst,
  newestReading,
  type WordList,
} from '@/core'
import type { PackOrigin } from './HeldList'
import { WordListProvider } from './WordListProvider'

/** Serves the app's own lists: at once from the device, then as the cloud has them. */
export class FirebaseWordListProvider extends WordListProvider {
  protected readonly tag = '[FirebaseWordListProvider]'
  protected readonly origin: PackOrigin = { isFirebase: true, schemaVersion: 1, ownerId: 'system' }
  private readonly readings = newestReading()

  constructor() {
    super('FirebaseWordList', 0, true)
  }

  override async initialize(): Promise<void> {
    if (this.isInitialized) {
      Logger.warn(this.tag, 'Already initialized')
      return
    }
    Logger.info(this.tag, 'Initializing (offline-first)...')
    await loadOfflineFirst({
      tag: this.tag,
      collection: 'wordListsV2',
      noun: 'word lists',
      readCached: FirestoreService.getCachedWordLists,
      readBuiltIn: loadBuiltInWordLists,
      // An overtaken reading becomes an empty answer, and an empty answer at the start leaves the
      // held lists as they are.
      fetch: async isForced =>
        (await this.readings.unlessOutdated(FirestoreService.fetchWordListsWithCache(isForced))) ?? [],
      hold: lists => this.hold(lists),
      onRefreshed: () => {
        EventBus.emit('KEYWORD_PACKS_UPDATED', { source: this.name, packCount: this.size.packCount })
      },
    })
    this._setInitialized()
  }

  override async refresh(): Promise<void> {
    Logger.info(this.tag, 'Refreshing from Firebase...')
    const lists = await this.readings.unlessOutdated(FirestoreService.fetchWordLists(LONGEST_READ_MS))
    // Nothing comes back when a later reading has overtaken this one; the lists then stay as they
    // are.
    if (lists) this.hold(lists)
    Logger.info(this.tag, 'Refresh complete', this.size)
  }

  override take(written: ReadonlyMap<string, WordList | null>): void {
    // Must come before the change is taken: a reading begun earlier may lack it and would
    // otherwise undo it.
    this.readings.outdate()
    super.take(written)
  }
}
