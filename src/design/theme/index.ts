export type { Theme } from './baseTheme'
export { textOnPurple } from './colors'
export { SecondDesignTheme } from './SecondDesignTheme'
export { shadowStyle } from './shadowStyle'
export { ThemeProvider } from './ThemeProvider'
export { ThemeTracker, type TrackedColor, useDevTrackedFile } from './ThemeTracker'
export {
  useRhymeGroupColors,
  useTheme,
  useThemeColors,
  useThemeContext,
  useThemeControl,
  useThemedStyles,
  useTypography,
} from './themeContext'
export { getAvailableThemeIds, getTheme, getThemeList } from './themes'
