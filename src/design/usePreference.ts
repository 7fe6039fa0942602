import { useSyncExternalStore } from 'react'
import { type PreferenceCategory, type Preferences, PreferencesManager } from '@/core'

/** A stored setting; the component follows its changes. */
export function usePreference<C extends PreferenceCategory, K extends keyof Preferences[C]>(
  category: C,
  key: K,
): Preferences[C][K] {
  return useSyncExternalStore(PreferencesManager.subscribe, () =>
    PreferencesManager.getPreference(category, key),
  )
}
