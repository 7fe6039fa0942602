import { EventBus, Logger, StorageService, Store } from '@/core'

interface Words {
  tag: string
  /** The key of the stored record and the field of its list. */
  key: string
  field: string
  noun: string
  already: string
  absent: string
  adding: string
  removing: string
  events: { loaded: string; added: string; removed: string }
}

interface IdSetState {
  ids: ReadonlySet<string>
  isInitialized: boolean
}

const EMPTY: IdSetState = { ids: new Set(), isInitialized: false }

/** A set of beats that the player has marked, kept on the device. */
export class BeatIdSet extends Store<IdSetState> {
  private starting: Promise<void> | null = null

  constructor(private readonly words: Words) {
    super(words.tag, EMPTY)
    EventBus.on('STORAGE_CLEARED', () => this.change({ ids: new Set() }))
  }

  initialize(): Promise<void> {
    this.starting ??= this.load()
    return this.starting
  }

  /** Forgets what is in memory; the stored record stays. */
  destroy(): void {
    Logger.info(this.tag, 'Destroying...')
    this.dropListeners()
    this.state = EMPTY
    this.starting = null
  }

  has = (beatId: string | undefined): boolean => beatId !== undefined && this.state.ids.has(beatId)

  /** Each answers whether the set is as wanted and saved. */
  async add(beatId: string): Promise<boolean> {
    if (!this.isValid(beatId)) return false
    // Otherwise the stored beats would be replaced by this one.
    if (!this.state.isInitialized) await this.initialize()
    if (this.has(beatId)) {
      Logger.debug(this.tag, this.words.already, { beatId })
      return true
    }
    Logger.info(this.tag, this.words.adding, { beatId })
    return this.mark(beatId, true)
  }

  async remove(beatId: string): Promise<boolean> {
    if (!this.isValid(beatId)) return false
    if (!this.state.isInitialized) await this.initialize()
    if (!this.has(beatId)) {
      Logger.debug(this.tag, this.words.absent, { beatId })
      return true
    }
    Logger.info(this.tag, this.words.removing, { beatId })
    return this.mark(beatId, false)
  }

  async toggle(beatId: string): Promise<boolean> {
    if (!this.state.isInitialized) await this.initialize()
    return this.has(beatId) ? this.remove(beatId) : this.add(beatId)
  }

  getAll = (): string[] => [...this.state.ids]

  private isValid(beatId: string): boolean {
    if (!beatId) Logger.warn(this.tag, 'Invalid beatId')
    return Boolean(beatId)
  }

  private async load() {
    const { key, field, noun, events } = this.words
    Logger.info(this.tag, 'Initializing...')
    const stored = await StorageService.get<Record<string, unknown>>(key)
    const list = stored?.[field]
    if (Array.isArray(list)) this.state = { ...this.state, ids: new Set(list as string[]) }
    else if (stored === null) Logger.info(this.tag, `No saved ${noun} found`)
    else {
      Logger.warn(this.tag, `Invalid ${noun} data format`, stored)
      StorageService.keepAside(key)
    }
    EventBus.emit(events.loaded, { count: this.state.ids.size })
    this.change({ isInitialized: true })
  }

  private hold(beatId: string, isMarked: boolean) {
    const ids = new Set(this.state.ids)
    if (isMarked) ids.add(beatId)
    else ids.delete(beatId)
    this.state = { ...this.state, ids }
  }

  private async mark(beatId: string, isMarked: boolean): Promise<boolean> {
    const { key, field, events } = this.words
    this.hold(beatId, isMarked)
    const saved = await StorageService.set(key, { version: 1, [field]: this.getAll() })
    if (saved) {
      EventBus.emit(isMarked ? events.added : events.removed, { beatId })
      this.tell()
    } else this.hold(beatId, !isMarked) // so that the next press tries again
    return saved
  }
}

export const FavoritesManager = new BeatIdSet({
  tag: '[FavoritesManager]',
  key: 'favorites',
  field: 'favoriteBeats',
  noun: 'favorites',
  already: 'Beat already favorited',
  absent: 'Beat not in favorites',
  adding: 'Adding favorite',
  removing: 'Removing favorite',
  events: { loaded: 'FAVORITES_LOADED', added: 'FAVORITE_ADDED', removed: 'FAVORITE_REMOVED' },
})

export const HiddenBeatsManager = new BeatIdSet({
  tag: '[HiddenBeatsManager]',
  key: 'hiddenBeats',
  field: 'hiddenBeats',
  noun: 'hidden beats',
  already: 'Beat already hidden',
  absent: 'Beat not in hidden list',
  adding: 'Adding to hidden',
  removing: 'Removing from hidden',
  events: { loaded: 'HIDDEN_BEATS_LOADED', added: 'BEAT_HIDDEN', removed: 'BEAT_UNHIDDEN' },
})
