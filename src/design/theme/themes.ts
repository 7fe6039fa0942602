/*
 * Keeps the registry of themes and hands each one out scaled. An unknown id resolves to the
 * default theme, and the cache uses the resolved id, so unknown ids add no entries.
 */
import { applyScaling } from '../scaling'
import { baseTheme, type Theme } from './baseTheme'
import { validateTheme } from './validateTheme'

/**
 * The copy is shallow: nested groups are the same objects as in baseTheme.
 */
const purpleYellowTheme: Theme = { ...baseTheme, id: 'purple-yellow', name: 'Purple & Gold' }

const themes: Record<string, Theme> = { 'purple-yellow': purpleYellowTheme }

export const DEFAULT_THEME_ID = 'purple-yellow'

const scaledThemes = new Map<string, Theme>()

/**
 * An own-key check, so inherited names such as "toString" do not pass.
 */
export const isThemeId = (themeId: string) => Object.hasOwn(themes, themeId)

/** Fitted to the window at the first request, the same object from then on. */
export function getTheme(themeId: string): Theme {
  const theme = isThemeId(themeId) ? (themes[themeId] as Theme) : purpleYellowTheme
  let scaled = scaledThemes.get(theme.id)
  if (!scaled) {
    if (__DEV__) validateTheme(theme)
    scaled = applyScaling(theme)
    scaledThemes.set(theme.id, scaled)
  }
  return scaled
}

export const getAvailableThemeIds = () => Object.keys(themes)

export const getThemeList = () => Object.values(themes).map(({ id, name }) => ({ id, name }))
