/*
 * Changes how beats are played and which of them the library shows. The playback switches read the
 * present value from PreferencesManager, work out the next one, note it and wait for it to be
 * stored, while filters go to FiltersManager. Bound entries can be handed about as plain functions
 * without losing their manager.
 */
import { type Preferences, PreferencesManager, within } from '@/core'
import { FiltersManager } from '@/game'
import { note } from './note'

type PlaybackSettings = Preferences['playback']

/**
 * After the last value comes the first: 64 is at index 3 of four, and (3 + 1) % 4 gives 0, which
 * is full. A value not in the list has index -1, so it leads to the first as well.
 */
const following = <T>(values: readonly T[], current: T): T =>
  values[(values.indexOf(current) + 1) % values.length] as T

const setForPlayback = <K extends keyof PlaybackSettings>(key: K, value: PlaybackSettings[K]) =>
  PreferencesManager.setPreference('playback', key, value)

/** How beats are played, and which of them the library shows. */
export const settingActions = {
  getPreference: PreferencesManager.getPreference.bind(PreferencesManager),
  setPreference: PreferencesManager.setPreference.bind(PreferencesManager),
  resetPreferences: PreferencesManager.resetToDefaults.bind(PreferencesManager),
  async toggleSkipIntro() {
    const newValue = !PreferencesManager.preferences.playback.skipIntro
    note('TOGGLE_SKIP_INTRO', { newValue })
    await setForPlayback('skipIntro', newValue)
  },
  async cycleBeatDuration() {
    const { beatDuration } = PreferencesManager.preferences.playback
    // An unset duration counts as full, so the first press gives 16.
    const nextValue = following(['full', '16', '32', '64'], beatDuration || 'full')
    note('CYCLE_BEAT_DURATION', { nextValue })
    await setForPlayback('beatDuration', nextValue)
  },
  async cycleBeatSpeed() {
    const { beatSpeed } = PreferencesManager.preferences.playback
    const nextValue = following(['normal', 'double', 'half'], beatSpeed || 'normal')
    note('CYCLE_BEAT_SPEED', { nextValue })
    await setForPlayback('beatSpeed', nextValue)
  },
  async toggleAutoHalfTime() {
    const newValue = !PreferencesManager.preferences.playback.autoHalfTime
    note('TOGGLE_AUTO_HALF_TIME', { newValue })
    await setForPlayback('autoHalfTime', newValue)
  },
  async setAutoHalfTimeThreshold(value: number) {
    // Rounded down before the limits apply: 90.7 is stored as 90, while 0.5 becomes 0 and then 1.
    const threshold = within(Math.floor(value), 1, 500)
    note('SET_AUTO_HALF_TIME_THRESHOLD', { threshold })
    await setForPlayback('autoHalfTimeThreshold', threshold)
  },
  async toggleAutoplay() {
    // Unset counts as on: only an explicit false is switched to true.
    const newValue = PreferencesManager.preferences.playback.autoplay === false
    note('TOGGLE_AUTOPLAY', { newValue })
    await setForPlayback('autoplay', newValue)
  },

  setSort: FiltersManager.setSort.bind(FiltersManager),
  setBpmRange: FiltersManager.setBpmRange.bind(FiltersManager),
  setSelectedGenres: FiltersManager.setSelectedGenres,
  setSelectedArtists: FiltersManager.setSelectedArtists,
  setSelectedMoods: FiltersManager.setSelectedMoods,
  clearAdvancedFilters: FiltersManager.clearAdvancedFilters,
  async resetAllFilters() {
    // The session's filters and the stored filter preferences are reset separately; only the
    // second is waited for.
    FiltersManager.resetToDefaults()
    await PreferencesManager.resetToDefaults('filters')
  },
}
