import { callSafely } from '../callSafely'
import { EventBus } from '../events/EventBus'
import { Logger } from '../log/Logger'
import { StorageService } from '../storage/StorageService'
import {
  DEFAULT_PREFERENCES,
  PREFERENCE_CATEGORIES,
  type PreferenceCategory,
  type Preferences,
} from './defaults'

const TAG = '[PreferencesManager]'
const KEY = 'preferences'

export interface PreferencesState {
  preferences: Preferences
  isInitialized: boolean
}

type Stored = { version?: unknown } & Partial<Record<PreferenceCategory, unknown>>

type Change = (before: Preferences) => Preferences

const isCategory = (name: string): name is PreferenceCategory =>
  (PREFERENCE_CATEGORIES as readonly string[]).includes(name)

/** The defaults of a category with those of its keys replaced that were stored. */
function mergeCategory(category: PreferenceCategory, stored: unknown): object {
  const merged: Record<string, unknown> = { ...DEFAULT_PREFERENCES[category] }
  if (typeof stored !== 'object' || stored === null) return merged
  for (const key of Object.keys(merged)) {
    if (Object.hasOwn(stored, key)) merged[key] = (stored as Record<string, unknown>)[key]
  }
  return merged
}

class Manager {
  preferences: Preferences = DEFAULT_PREFERENCES
  isInitialized = false
  private starting: Promise<void> | null = null
  /** Made before the stored record was read. */
  private early: Change[] = []
  private readonly listeners = new Set<(state: PreferencesState) => void>()

  constructor() {
    EventBus.on('STORAGE_CLEARED', () => {
      this.preferences = DEFAULT_PREFERENCES
      EventBus.emit('PREFERENCES_RESET', {})
      this.tell()
    })
  }

  async initialize(): Promise<void> {
    if (this.isInitialized) {
      Logger.warn(TAG, 'Already initialized')
      return
    }
    this.starting ??= this.start().finally(() => {
      this.starting = null
    })
    return this.starting
  }

  private async start() {
    Logger.info(TAG, 'Initializing...')
    await this.load()
    this.early = []
    this.isInitialized = true
    Logger.info(TAG, 'Initialized', { preferences: this.preferences })
    EventBus.emit('PREFERENCES_LOADED')
    this.tell()
  }

  destroy(): void {
    Logger.info(TAG, 'Destroying...')
    this.listeners.clear()
    this.isInitialized = false
  }

  getPreference<C extends PreferenceCategory, K extends keyof Preferences[C]>(
    category: C,
    key: K,
  ): Preferences[C][K] {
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
    const saved = await this.change(before => ({
      ...before,
      [category]: { ...before[category], [key]: value },
    }))
    if (saved) {
      EventBus.emit('PREFERENCE_CHANGED', { category, key: String(key), value })
      this.tell()
    }
    return saved
  }

  getAllPreferences(): Preferences {
    return { ...this.preferences }
  }

  async resetToDefaults(category?: PreferenceCategory): Promise<boolean> {
    Logger.info(TAG, 'Resetting to defaults', { category })
    const saved = await this.change(before =>
      category ? { ...before, [category]: DEFAULT_PREFERENCES[category] } : DEFAULT_PREFERENCES,
    )
    if (saved) {
      EventBus.emit('PREFERENCES_RESET', { category })
      this.tell()
    }
    return saved
  }

  subscribe = (listener: (state: PreferencesState) => void): (() => void) => {
    this.listeners.add(listener)
    this.call(listener)
    return () => {
      this.listeners.delete(listener)
    }
  }

  getState = (): PreferencesState => ({
    preferences: this.preferences,
    isInitialized: this.isInitialized,
  })

  /** Holds at once; what is stored is read first, so that the rest of it is not replaced by defaults. */
  private async change(make: Change): Promise<boolean> {
    this.preferences = make(this.preferences)
    if (!this.isInitialized) {
      this.early.push(make)
      await this.initialize()
    }
    return this.save()
  }

  private async load() {
    const stored = await StorageService.get<Stored>(KEY)
    if (stored === null) {
      Logger.info(TAG, 'No saved preferences found, using defaults')
      return
    }
    if (stored.version !== 1) {
      Logger.warn(TAG, 'Unknown preferences version', { version: stored.version })
      StorageService.keepAside(KEY)
      return
    }
    const categories = PREFERENCE_CATEGORIES.map(name => [name, mergeCategory(name, stored[name])])
    const loaded: Preferences = { version: 1, ...Object.fromEntries(categories) }
    this.preferences = this.early.reduce((preferences, make) => make(preferences), loaded)
    await this.save()
    Logger.info(TAG, 'Loaded preferences from storage', { preferences: this.preferences })
  }

  private async save(): Promise<boolean> {
    const saved = await StorageService.set(KEY, this.preferences)
    if (saved) Logger.debug(TAG, 'Saved preferences to storage')
    return saved
  }

  private tell() {
    for (const listener of this.listeners) this.call(listener)
  }

  private call(listener: (state: PreferencesState) => void) {
    callSafely(listener, error => Logger.error(TAG, 'Error in listener callback', error), this.getState())
  }
}

/** The player's settings: one record, kept in memory and saved whole. */
export const PreferencesManager = new Manager()
