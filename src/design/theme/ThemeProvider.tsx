/*
 * Keeps the theme's id and the colour overrides as state, merges them into one theme and passes it
 * down with the functions that change them. Stored appearance preferences are copied into the
 * state at mount, if they are ready, and again on preference events. The setters go the other way:
 * they update the state first, so the screen follows at once, and then save.
 */
import { type ReactNode, useEffect, useMemo, useState } from 'react'
import { EventBus, PreferencesManager } from '@/core'
import { useDevMode } from '../useDevMode'
import { recordReads } from './recordReads'
import { ThemeContext, type ThemeOverrides } from './themeContext'
import { DEFAULT_THEME_ID, getAvailableThemeIds, getTheme, isThemeId } from './themes'

function saveOverrides(overrides: ThemeOverrides) {
  void PreferencesManager.setPreference('appearance', 'themeOverrides', overrides)
}

/** Serves the first design's theme to the tree and remembers the player's choice. */
export function ThemeProvider({ children }: { children: ReactNode }) {
  const [themeId, setThemeId] = useState(DEFAULT_THEME_ID)
  const [customOverrides, setCustomOverrides] = useState<ThemeOverrides>({})
  const [isLoaded, setLoaded] = useState(false)
  const isDevMode = useDevMode()

  useEffect(() => {
    const load = () => {
      const { themeId: storedId, themeOverrides } = PreferencesManager.preferences.appearance
      // An unknown stored id is passed over and the current theme stays.
      if (isThemeId(storedId)) setThemeId(storedId)
      if (themeOverrides) setCustomOverrides(themeOverrides)
      setLoaded(true)
    }
    // Preferences that were ready before this mounted may have sent their event already, so they
    // are read directly. Otherwise `isLoaded` stays false until one of the events below calls
    // `load`.
    if (PreferencesManager.isInitialized) load()
    const stops = [
      EventBus.on('PREFERENCES_LOADED', load),
      EventBus.on('PREFERENCE_CHANGED', ({ category }) => category === 'appearance' && load()),
    ]
    return () => {
      for (const stop of stops) stop()
    }
  }, [])

  const theme = useMemo(() => {
    const chosen = getTheme(themeId)
    // The merge is one level deep: an override for a group such as `text` replaces the whole
    // group, so it has to bring all of that group's colours.
    const colors = { ...chosen.colors, ...customOverrides }
    return { ...chosen, colors: isDevMode ? recordReads(colors) : colors }
  }, [themeId, customOverrides, isDevMode])

  const value = useMemo(
    () => ({
      theme,
      themeId,
      customOverrides,
      isLoaded,
      availableThemes: getAvailableThemeIds(),
      setTheme(nextId: string) {
        if (!isThemeId(nextId)) {
          console.warn(`[ThemeContext] Theme '${nextId}' not found`)
          return
        }
        setThemeId(nextId)
        // The event waits for the save to finish, so its listeners hear of the theme only once it
        // is stored; a save that fails sends none.
        void PreferencesManager.setPreference('appearance', 'themeId', nextId).then(() =>
          EventBus.emit('THEME_CHANGED', { themeId: nextId }),
        )
      },
      setThemeOverride(key: string, colors: ThemeOverrides[string]) {
        // Builds on the stored overrides instead of the state captured by this render. Other keys
        // are kept, and an earlier override under the same key is replaced.
        const next = { ...PreferencesManager.preferences.appearance.themeOverrides, [key]: colors }
        setCustomOverrides(next)
        saveOverrides(next)
      },
      clearOverrides() {
        setCustomOverrides({})
        saveOverrides({})
      },
    }),
    [theme, themeId, customOverrides, isLoaded],
  )

  return <ThemeContext value={value}>{children}</ThemeContext>
}
