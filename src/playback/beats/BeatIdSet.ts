/*
 * Keeps a set of beat ids in memory and in a stored record; the three instances below differ only
 * in their words, keys and event names. Questions are answered from the state, which takes its ids
 * from the record's subscription. Each change runs through mark(), which waits for the load,
 * compares what is wanted with what is there, saves, and emits its event after that. initialize()
 * may be left out, since the first change starts the load itself, but until then the set looks
 * empty.
 */
import { DeviceRecord, EventBus, type HistoryEventName, Logger, Store, shapes } from '@/core'

interface Words {
  tag: string
  /** The key of the stored record and the field of its list. */
  key: string
  /**
   * Part of the stored format: under another name, ids already saved would not be found.
   */
  field: string
  noun: string
  already: string
  absent: string
  adding: string
  removing: string
  events: Record<'loaded' | 'added' | 'removed', HistoryEventName>
}

interface IdSetState {
  ids: ReadonlySet<string>
  isInitialized: boolean
}

/**
 * Shared by all instances as their starting point, so it must be replaced and never changed in
 * place.
 */
const EMPTY: IdSetState = { ids: new Set(), isInitialized: false }

const { fieldsOf, listOf, text } = shapes

/** A set of beats that the player has marked, kept on the device. */
export class BeatIdSet extends Store<IdSetState> {
  private readonly record: DeviceRecord<ReadonlySet<string>>
  private starting: Promise<void> | null = null

  constructor(private readonly words: Words) {
    super(words.tag, EMPTY)
    const { key, field } = words
    const shape = fieldsOf<Record<string, readonly string[]>>({ [field]: [] }, { [field]: listOf(text) })
    this.record = new DeviceRecord<ReadonlySet<string>>({
      key,
      initial: EMPTY.ids,
      shape: (stored, onDamage) => {
        // A list that names an id twice becomes a set with it once. A record that could not be
        // read is passed on as it is.
        const read = shape(stored, onDamage)
        return read && new Set(read[field])
      },
      // Spread into a list, because JSON would write a Set as {}.
      toStored: ids => ({ version: 1, [field]: [...ids] }),
    })
    this.record.subscribeToSaved(ids => this.change({ ids }))
  }

  initialize(): Promise<void> {
    if (this.starting !== null) {
      Logger.warn(this.tag, this.state.isInitialized ? 'Already initialized' : 'Already loading...')
    }
    // Callers that come while the load runs, or after it, get the same promise; the record is read
    // once until destroy().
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
  add = (beatId: string): Promise<boolean> => this.mark(beatId, () => true)
  remove = (beatId: string): Promise<boolean> => this.mark(beatId, () => false)
  /**
   * The decision falls after the load, so an early press turns the stored mark around and not the
   * empty set's.
   */
  toggle = (beatId: string): Promise<boolean> => this.mark(beatId, isMarked => !isMarked)

  getAll = (): string[] => [...this.state.ids]

  private async load() {
    const { noun, events } = this.words
    Logger.info(this.tag, 'Initializing...')
    const found = await this.record.load()
    if (found === 'nothing') Logger.info(this.tag, `No saved ${noun} found`)
    else if (found === 'whole')
      Logger.info(this.tag, `Loaded ${noun} from storage`, { count: this.state.ids.size })
    else if (found === 'failed') Logger.error(this.tag, `Error loading ${noun}`)
    else Logger.warn(this.tag, `Invalid ${noun} data format`, { found })
    EventBus.emit(events.loaded, { count: this.state.ids.size })
    // Reached after a failed load too, so the app goes on with whatever ids there are.
    this.change({ isInitialized: true })
  }

  private async mark(beatId: string, decide: (isMarked: boolean) => boolean): Promise<boolean> {
    if (!beatId) {
      Logger.warn(this.tag, 'Invalid beatId')
      return false
    }
    // Without this wait an early change would be compared with a set that is still empty.
    if (!this.state.isInitialized) await (this.starting ?? this.initialize())
    const { already, absent, adding, removing, events, noun } = this.words
    const isMarked = this.record.getState().has(beatId)
    const isWanted = decide(isMarked)
    // Nothing to do counts as success, but nothing is saved and no event goes out.
    if (isWanted === isMarked) {
      Logger.debug(this.tag, isWanted ? already : absent, { beatId })
      return true
    }
    Logger.info(this.tag, isWanted ? adding : removing, { beatId })
    // Works on the ids that update() passes in, so other changes made meanwhile are kept. Adding
    // 'b' to {a} gives a new set {a, b}.
    const change = (ids: ReadonlySet<string>) =>
      isWanted ? new Set([...ids, beatId]) : new Set([...ids].filter(id => id !== beatId))
    // One that cannot be saved is dropped, so that the next press tries again.
    const isSaved = await this.record.update(change, { stays: false })
    if (isSaved) Logger.debug(this.tag, `Saved ${noun} to storage`, { count: this.state.ids.size })
    else Logger.error(this.tag, `Error saving ${noun}`)
    // Emitted only when saved, so that nobody acts on a mark that was dropped.
    if (isSaved) EventBus.emit(isWanted ? events.added : events.removed, { beatId })
    return isSaved
  }
}

/**
 * Two instances must not share a key, since each writes its whole list under it.
 */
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

/** The beats that the player took off the device, or that are too large: they come only when the player wants them. */
export const RemovedBeatsManager = new BeatIdSet({
  tag: '[RemovedBeatsManager]',
  key: 'removedBeats',
  field: 'removedBeats',
  noun: 'removed beats',
  already: 'Beat already removed',
  absent: 'Beat was not removed',
  adding: 'Keeping a removed beat away',
  removing: 'Wanted again',
  events: { loaded: 'REMOVED_BEATS_LOADED', added: 'REMOVED_BEAT_ADDED', removed: 'REMOVED_BEAT_WANTED' },
})
