import {
  CURRENT_SCHEMA_VERSION,
  EventBus,
  isProtectedListId,
  Logger,
  MAX_KNOWN_SCHEMA_VERSION,
  StorageService,
  Store,
  UserIdentity,
  type WordList,
} from '@/core'
import { clock } from '@/platform/clock'
import { newListId } from './listIds'

const TAG = '[LocalWordListStore]'
const KEY = 'usercontent.wordlists.index'

/** Keeps the player's own word lists on the device. What could not be written is not kept in memory either. */
class WordListStore extends Store<readonly WordList[]> {
  /** Also those that only a newer version of the app can read. */
  private lists: readonly WordList[] = []
  private loading?: Promise<boolean>
  private lastChange: Promise<unknown> = Promise.resolve()

  constructor() {
    super(TAG, [])
    EventBus.on('STORAGE_CLEARED', () => this.hold([]))
  }

  /** Resolves to whether the lists could be read. If not, the next call tries again. */
  initialize(): Promise<boolean> {
    this.loading ??= this.load().then(isLoaded => {
      if (!isLoaded) this.loading = undefined
      return isLoaded
    })
    return this.loading
  }

  /** The lists that this version of the app can read. */
  getAll(): readonly WordList[] {
    return this.state
  }

  getById(id: string): WordList | undefined {
    return this.lists.find(list => list.id === id)
  }

  /** Adds a list, or replaces the one with its id. Fails with a message for the player. */
  upsert(list: Partial<WordList>): Promise<WordList> {
    return this.inTurn(async () => {
      const ownerId = await UserIdentity.getAnonymousId()
      const id = this.idFor(list)
      if (isProtectedListId(id)) throw new Error('That name is reserved — please choose another.')
      const stored = this.getById(id)
      const now = clock.now()
      const saved: WordList = {
        name: '',
        description: '',
        ...list,
        id,
        ownerId,
        schemaVersion: CURRENT_SCHEMA_VERSION,
        wordListType: 'Custom',
        publicList: true,
        createdAt: stored?.createdAt ?? now,
        updatedAt: now,
        syncState: 'local',
        clientUpdatedAt: now,
        words: (list.words ?? []).filter(entry => entry.word?.trim()),
      }
      const lists = stored
        ? this.lists.map(other => (other === stored ? saved : other))
        : [...this.lists, saved]
      await this.write(lists)
      Logger.info(TAG, stored ? 'Updated list' : 'Created list', { id })
      return saved
    })
  }

  remove(id: string): Promise<void> {
    return this.inTurn(async () => {
      if (!this.getById(id)) return
      await this.write(this.lists.filter(list => list.id !== id))
      Logger.info(TAG, 'Removed list', { id })
    })
  }

  private async load(): Promise<boolean> {
    const stored = await StorageService.read<{ lists?: WordList[] }>(KEY)
    if (stored.kind === 'failed') return false
    const lists = stored.kind === 'value' ? stored.value?.lists : undefined
    if (stored.kind === 'value' && !Array.isArray(lists)) StorageService.keepAside(KEY)
    this.hold(Array.isArray(lists) ? lists.filter(list => list?.id) : [])
    Logger.info(TAG, 'Initialized', { count: this.lists.length })
    return true
  }

  /** One change after the other, so that each is written on top of the last that succeeded. */
  private inTurn<T>(make: () => Promise<T>): Promise<T> {
    const result = this.lastChange.then(async () => {
      const isLoaded = await this.initialize()
      if (!isLoaded) throw new Error('Your word lists could not be read from the device. Please try again.')
      return make()
    })
    this.lastChange = result.catch(() => {}) // its caller is told; the next change goes ahead
    return result
  }

  private async write(lists: readonly WordList[]): Promise<void> {
    const isWritten = await StorageService.set(KEY, { schemaVersion: CURRENT_SCHEMA_VERSION, lists })
    if (!isWritten) {
      throw new Error('Your word lists could not be saved. Free some space on the device, then try again.')
    }
    this.hold(lists)
  }

  private hold(lists: readonly WordList[]): void {
    this.lists = lists
    this.setState(lists.filter(isReadable))
  }

  private idFor({ id = '', name = '' }: Partial<WordList>): string {
    const given = id.trim()
    if (given && (this.getById(given) || given.startsWith('local-'))) return given
    return newListId(name, taken => this.getById(taken) !== undefined)
  }
}

export const LocalWordListStore = new WordListStore()

function isReadable({ schemaVersion }: WordList): boolean {
  return typeof schemaVersion !== 'number' || schemaVersion <= MAX_KNOWN_SCHEMA_VERSION
}
