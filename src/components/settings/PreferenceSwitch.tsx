/*
 * Ties one preference to a toggle row, reading it through the hook and writing it through the
 * manager.
 */
import { type PreferenceCategory, type Preferences, PreferencesManager } from '@/core'
import { usePreference } from '@/design'
import { SettingRow } from './SettingRow'

interface Props<C extends PreferenceCategory> {
  category: C
  name: keyof Preferences[C] & string
  label: string
  description: string
}

/** A setting that is on unless it was switched off. */
export function PreferenceSwitch<C extends PreferenceCategory>({ category, name, ...texts }: Props<C>) {
  // Only false counts as off; a preference that is undefined shows as on.
  const value = usePreference(category, name) !== false
  // The cast lets any name compile, so callers must name a preference that holds a boolean.
  const change = (next: boolean) =>
    void PreferencesManager.setPreference(category, name, next as Preferences[C][typeof name])
  return <SettingRow {...texts} trailing={{ kind: 'toggle', value, onValueChange: change }} />
}
