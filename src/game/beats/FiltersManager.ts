/*
 * Keeps the sorting and filters of the beat library in a store and announces each change on the
 * EventBus. The setters end in `set`, which merges the new fields into a fresh record, emits the
 * event and then tells the store's followers. Nothing is filtered here: whoever lists beats reads
 * the record and applies it.
 */
import { EventBus, type HistoryEventName, Logger, Store } from '@/core'

const TAG = '[FiltersManager]'

/** How the beat library is sorted and narrowed down. Lasts for one run of the app. */
export interface SessionFilters {
  /** "title", "artist", "bpm" or "genre"; null keeps the library's own order. */
  sortBy: string | null
  sortDirection: string
  /**
   * Null leaves that end open.
   */
  bpmRange: { min: number | null; max: number | null }
  /**
   * An empty list, here and in the two below, lets every beat through.
   */
  selectedGenres: readonly string[]
  selectedArtists: readonly string[]
  selectedMoods: readonly string[]
}

interface FiltersState {
  sessionFilters: SessionFilters
  isInitialized: boolean
}

/**
 * Shared by the first state and each reset, so it must not be changed in place; `set` copies it
 * into a new record.
 */
const DEFAULTS: SessionFilters = {
  sortBy: null,
  sortDirection: 'asc',
  bpmRange: { min: null, max: null },
  selectedGenres: [],
  selectedArtists: [],
  selectedMoods: [],
}

class Manager extends Store<FiltersState> {
  constructor() {
    super(TAG, { sessionFilters: DEFAULTS, isInitialized: false })
  }

  async initialize(): Promise<void> {
    if (this.state.isInitialized) {
      Logger.warn(TAG, 'Already initialized')
      return
    }
    Logger.info(TAG, 'Initializing...')
    // Starts from the defaults, so filters that were set before this call are lost.
    this.state = { sessionFilters: DEFAULTS, isInitialized: true }
    Logger.info(TAG, 'Initialized with defaults', { filters: DEFAULTS })
    EventBus.emit('FILTERS_LOADED')
    this.tell()
  }

  /**
   * Keeps the filters but clears the flag, so that `initialize` can run again, which then puts the
   * defaults back.
   */
  destroy(): void {
    Logger.info(TAG, 'Destroying...')
    this.dropListeners()
    this.state = { ...this.state, isInitialized: false }
  }

  /**
   * A field rather than a method, so that it can be handed on without losing `this`. It returns
   * the same record until the next change.
   */
  getFilters = (): SessionFilters => this.state.sessionFilters

  setSort(sortBy: string | null, direction = 'asc'): void {
    Logger.info(TAG, 'Setting sort', { sortBy, direction })
    // The state calls it `sortDirection`, the event's payload `direction`.
    this.set('FILTER_SORT_CHANGED', { sortBy, sortDirection: direction }, { sortBy, direction })
  }

  setBpmRange(min: number | null, max: number | null): void {
    Logger.info(TAG, 'Setting BPM range', { min, max })
    this.set('FILTER_BPM_CHANGED', { bpmRange: { min, max } }, { min, max })
  }

  setSelectedGenres = (genres: readonly string[]) =>
    this.select('selectedGenres', genres, 'genres', 'FILTER_GENRES_CHANGED')
  setSelectedArtists = (artists: readonly string[]) =>
    this.select('selectedArtists', artists, 'artists', 'FILTER_ARTISTS_CHANGED')
  setSelectedMoods = (moods: readonly string[]) =>
    this.select('selectedMoods', moods, 'moods', 'FILTER_MOODS_CHANGED')

  clearAdvancedFilters(): void {
    Logger.info(TAG, 'Clearing advanced filters')
    this.set('FILTERS_ADVANCED_CLEARED', DEFAULTS)
  }

  resetToDefaults(): void {
    Logger.info(TAG, 'Resetting to defaults')
    this.set('FILTERS_RESET', DEFAULTS)
  }

  private select(
    field: keyof SessionFilters,
    values: readonly string[],
    noun: string,
    event: HistoryEventName,
  ) {
    // Anything but an array leaves the state as it is and sends no event.
    if (!Array.isArray(values)) {
      Logger.warn(TAG, `Invalid ${noun} array`)
      return
    }
    Logger.info(TAG, `Setting selected ${noun}`, { count: values.length, [noun]: values })
    // Stores a copy, so that changing the caller's array later does not alter the filters.
    this.set(event, { [field]: [...values] }, { [noun]: values })
  }

  private set(event: HistoryEventName, next: Partial<SessionFilters>, payload?: object) {
    // Goes before the event, so that a handler calling `getFilters` already finds the new values.
    // Fields missing from `next` stay as they were.
    this.state = { ...this.state, sessionFilters: { ...this.state.sessionFilters, ...next } }
    EventBus.emit(event, payload)
    this.tell()
  }
}

export const FiltersManager = new Manager()
