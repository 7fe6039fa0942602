/*
 * Defines the theme context and the hooks that read it. They all go through useThemeContext, so
 * each one throws outside a provider.
 */
import { createContext, useContext, useMemo } from 'react'
import type { Theme } from './baseTheme'

/** Colour groups that replace the theme's own, each as a whole. */
export type ThemeOverrides = Record<string, Record<string, unknown>>

interface ThemeContextValue {
  theme: Theme
  themeId: string
  customOverrides: ThemeOverrides
  availableThemes: string[]
  /** False until the stored choice has been applied. */
  isLoaded: boolean
  setTheme: (themeId: string) => void
  setThemeOverride: (key: string, colors: ThemeOverrides[string]) => void
  clearOverrides: () => void
}

export const ThemeContext = createContext<ThemeContextValue | null>(null)

export function useThemeContext(): ThemeContextValue {
  const value = useContext(ThemeContext)
  if (!value) throw new Error('useThemeContext must be used within a ThemeProvider')
  return value
}

export const useTheme = () => useThemeContext().theme
export const useThemeColors = () => useTheme().colors
export const useTypography = () => useTheme().typography

export function useThemeControl(): Omit<ThemeContextValue, 'theme'> {
  // Leaves the theme out of the result, but the caller still renders again when the theme changes,
  // because it listens to the whole context.
  const { theme: _, ...control } = useThemeContext()
  return control
}

/** Styles that follow the theme. Keep the factory outside the component. */
export function useThemedStyles<Styles>(factory: (theme: Theme) => Styles): Styles {
  const theme = useTheme()
  // A factory created during render would be a new dependency each time and rebuild the styles on
  // every render.
  return useMemo(() => factory(theme), [theme, factory])
}

const GROUP_LETTERS = 'ABCDEFGH'.split('')

export function useRhymeGroupColors(): Record<string, string> {
  const { rhymeSequence } = useThemeColors().game
  // Letters beyond the sequence wrap around: with four colours F has index 5, and 5 % 4 = 1 gives
  // it the colour of B.
  return Object.fromEntries(
    GROUP_LETTERS.map((letter, index) => [letter, rhymeSequence[index % rhymeSequence.length] as string]),
  )
}
