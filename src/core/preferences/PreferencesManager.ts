/*
 * Holds the player's preferences in one device record, loads it on the first need and tells others
 * of changes. setPreference and resetToDefaults hand write() a function that makes the new
 * preferences from the old ones, and write() starts the manager if that has not happened. The
 * record reports each change to the manager's listeners, but only what is saved goes out as
 * PREFERENCE_CHANGED. A change that could not be saved is therefore visible in this run without
 * being announced.
 */
import { EventBus } from '../events/EventBus'
import { Logger } from '../log/Logger'
import { Store } from '../Store'
import { DeviceRecord } from '../storage/DeviceRecord'
import {
  DEFAULT_PREFERENCES,
  PREFERENCE_CATEGORIES,
  PREFERENCES_SHAPE,
  type PreferenceCategory,
  type Preferences,
} from './defaults'

const TAG = '[PreferencesManager]'

interface PreferencesState {
  preferences: Preferences
  isInitialized: boolean
}

const isCategory = (name: string): name is PreferenceCategory =>
  (PREFERENCE_CATEGORIES as readonly string[]).includes(name)

/**
 * Gives one entry for each key whose value differs: masterVolume going from 1 to 0.5 gives
 * category 'playback', key 'masterVolume', value 0.5. Objects such as themeOverrides are compared
 * by identity, so a new object with the same content counts as a change.
 */
function changesBetween(before: Preferences, after: Preferences) {
  return PREFERENCE_CATEGORIES.flatMap(category => {
    const [old, next] = [before[category], after[category]] as Record<string, unknown>[]
    const keys = Object.keys(next ?? {}).filter(key => !Object.is(old?.[key], next?.[key]))
    return keys.map(key => ({ category, key, value: next?.[key] }))
  })
}

class Manager extends Store<PreferencesState> {
  private readonly record = new DeviceRecord({
    key: 'preferences',
    initial: DEFAULT_PREFERENCES,
    shape: PREFERENCES_SHAPE,
  })
  /** What everybody was last told. */
  private announced = DEFAULT_PREFERENCES
  /**
   * The start under way, shared by everyone who calls initialize() meanwhile.
   */
  private starting: Promise<void> | null = null

  constructor() {
    super(TAG, { preferences: DEFAULT_PREFERENCES, isInitialized: false })
    // Saved states become events, whereas the subscription below also passes on states that are
    // not saved yet.
    this.record.subscribeToSaved(preferences => this.announce(preferences))
    this.record.subscribe(preferences => this.change({ preferences }))
  }

  get isInitialized(): boolean {
    return this.state.isInitialized
  }

  get preferences(): Preferences {
    return this.record.getState()
  }

  async initialize(): Promise<void> {
    if (this.isInitialized) {
      Logger.warn(TAG, 'Already initialized')
      return
    }
    // Cleared even when the start fails, so that a later call can begin a new one.
    this.starting ??= this.start().finally(() => {
      this.starting = null
    })
    return this.starting
  }

  private async start() {
    Logger.info(TAG, 'Initializing...')
    const found = await this.record.load()
    if (found === 'nothing') Logger.info(TAG, 'No saved preferences found, using defaults')
    else if (found === 'failed') Logger.error(TAG, 'Error loading preferences')
    else if (found === 'unusable') Logger.warn(TAG, 'Unknown preferences version')
    else {
      Logger.info(TAG, 'Loaded preferences from storage', { preferences: this.preferences })
    }
    // Preferences that came with this version are written back with the others.
    if (found === 'whole' || found === 'part') await this.record.update(loaded => loaded)
    // Set only after loading and writing back. Until then announce() takes note of the loaded
    // values without sending an event for each one that differs from its default. It comes before
    // PREFERENCES_LOADED, so handlers of that event find the manager initialized.
    this.state = { ...this.state, isInitialized: true }
    Logger.info(TAG, 'Initialized', { found, preferences: this.preferences })
    EventBus.emit('PREFERENCES_LOADED')
    this.tell()
  }

  /**
   * The record and the manager's subscriptions to it stay, so the same object can be initialized
   * again.
   */
  destroy(): void {
    Logger.info(TAG, 'Destroying...')
    this.dropListeners()
    this.state = { ...this.state, isInitialized: false }
  }

  getPreference<C extends PreferenceCategory, K extends keyof Preferences[C]>(
    category: C,
    key: K,
  ): Preferences[C][K] {
    // For a name that slips past the types, reading the key from undefined would throw.
    if (!isCategory(category)) {
      Logger.warn(TAG, 'Unknown category', { category })
      return undefined as Preferences[C][K]
    }
    return this.preferences[category][key]
  }

  /** Resolves to whether the change was saved. It holds for this run in any case. */
  async setPreference<C extends PreferenceCategory, K extends keyof Preferences[C]>(
    category: C,
    key: K,
    value: Preferences[C][K],
  ): Promise<boolean> {
    if (!isCategory(category)) {
      Logger.warn(TAG, 'Unknown category', { category })
      return false
    }
    Logger.info(TAG, 'Setting preference', { category, key, value })
    // Both levels are copied, because changesBetween needs the old objects unaltered to find the
    // difference.
    return this.write(before => ({ ...before, [category]: { ...before[category], [key]: value } }))
  }

  getAllPreferences(): Preferences {
    // Only the outer object is a copy; the categories in it are shared with the record.
    return { ...this.preferences }
  }

  async resetToDefaults(category?: PreferenceCategory): Promise<boolean> {
    Logger.info(TAG, 'Resetting to defaults', { category })
    const saved = await this.write(before =>
      category ? { ...before, [category]: DEFAULT_PREFERENCES[category] } : DEFAULT_PREFERENCES,
    )
    // An undefined category in the event means that everything was reset.
    if (saved) EventBus.emit('PREFERENCES_RESET', { category })
    return saved
  }

  private async write(make: (before: Preferences) => Preferences): Promise<boolean> {
    // The change is handed over before the start and its result awaited after it. If it is saved
    // before the start ends, PREFERENCES_LOADED covers it and it gets no event of its own.
    const saving = this.record.update(make)
    if (!this.isInitialized) await this.initialize()
    const isSaved = await saving
    if (isSaved) Logger.debug(TAG, 'Saved preferences to storage')
    else Logger.error(TAG, 'Error saving preferences')
    return isSaved
  }

  /** Told alike, whether this tab made the change or another. */
  private announce(preferences: Preferences) {
    const changes = changesBetween(this.announced, preferences)
    // Moved on even when no events follow, or the first change after the start would announce all
    // loaded values with it. It also precedes the events, so a handler that changes a preference
    // is compared with the latest state.
    this.announced = preferences
    if (!this.isInitialized) return
    for (const change of changes) EventBus.emit('PREFERENCE_CHANGED', change)
  }
}

/** The player's settings: one record, kept in memory and saved whole. */
export const PreferencesManager = new Manager()
