import { type PreferenceCategory, type Preferences, PreferencesManager } from '@/core'
import { useStore } from './useStore'

/** A stored setting; the component follows its changes. */
export function usePreference<C extends PreferenceCategory, K extends keyof Preferences[C]>(
  category: C,
  key: K,
): Preferences[C][K] {
  return useStore(PreferencesManager, () => PreferencesManager.getPreference(category, key))
}
