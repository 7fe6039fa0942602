/*
 * Lists the preferences with their defaults and derives from that one object both the types and
 * the shape that a stored record is checked against. like() picks the check for each key by the
 * type of its default. A new key inside a category needs nothing more than its default, whereas a
 * new category also has to be entered in PREFERENCE_CATEGORIES and PREFERENCES_SHAPE.
 */
import { anything, fieldsOf, flag, mapOf, number, ofVersion, type Shape, text } from '../storage/shapes'

/** Every preference with its default. A key that is not here does not survive a restart. */
export const DEFAULT_PREFERENCES = {
  version: 1,
  filters: {
    showDownloadable: true,
    showFavoritesOnly: false,
    showHiddenOnly: false,
  },
  game: {
    patternId: 'aabb',
    fillMode: 'all-rhymes-filled',
    wordList: 'elementary',
    beatDuration: '16',
    wordListAdvancedExpanded: false,
    beatAdvancedExpanded: false,
    wordListEnabled: true,
    rhymePatternEnabled: true,
    showAllWordLists: true,
    customListsMode: false,
  },
  playback: {
    masterVolume: 1,
    hapticsEnabled: true,
    skipIntro: true,
    beatDuration: 'full',
    beatSpeed: 'normal',
    autoHalfTime: true,
    autoHalfTimeThreshold: 135,
    bpmRounding: '1',
    autoplay: true,
    /** Milliseconds by which words and ball run ahead of the sound that the device plays. */
    lagAlignment: 0,
    backgroundPlayback: true,
  },
  appearance: {
    themeId: 'purple-yellow',
    themeOverrides: {} as Record<string, Record<string, unknown>>,
    designVersion: 'v2',
    colorPalette: 'default',
    playLogoLow: false,
  },
  contentFilters: {
    profanity: false,
    toilet: false,
    singleLetters: true,
  },
}

/**
 * The defaults are not constants to the compiler, so patternId is a string of any content, not
 * just 'aabb'.
 */
export type Preferences = typeof DEFAULT_PREFERENCES
export type PreferenceCategory = Exclude<keyof Preferences, 'version'>

/**
 * PreferencesManager refuses to read or set a category that is not listed here, and does not
 * announce changes in it.
 */
export const PREFERENCE_CATEGORIES: readonly PreferenceCategory[] = [
  'filters',
  'game',
  'playback',
  'appearance',
  'contentFilters',
]

/** A preference is of the type of its default. */
const SHAPES: Record<string, Shape<unknown>> = {
  boolean: flag,
  number,
  string: text,
  object: mapOf(anything),
}

/**
 * masterVolume has the default 1 and is checked as a number; themeOverrides is an object and is
 * checked as a map with any content. A default of null would count as an object too.
 */
function like<T extends object>(defaults: T): Shape<T> {
  const shapes = Object.entries(defaults).map(([key, value]) => [key, SHAPES[typeof value]])
  return fieldsOf(defaults, Object.fromEntries(shapes))
}

/**
 * A record of version 2 is not taken over: the manager goes on with the defaults.
 */
export const PREFERENCES_SHAPE: Shape<Preferences> = ofVersion(
  DEFAULT_PREFERENCES.version,
  fieldsOf(DEFAULT_PREFERENCES, {
    version: number,
    filters: like(DEFAULT_PREFERENCES.filters),
    game: like(DEFAULT_PREFERENCES.game),
    playback: like(DEFAULT_PREFERENCES.playback),
    appearance: like(DEFAULT_PREFERENCES.appearance),
    contentFilters: like(DEFAULT_PREFERENCES.contentFilters),
  }),
)
