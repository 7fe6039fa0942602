/*
 * Renders a small screen inside ThemeProvider and checks what the hooks hand it under overrides,
 * an unknown theme id and developer mode, then tests the validator directly.
 */
import { act, render, screen } from '@testing-library/react'
import { Text } from 'react-native'
import { DevMode, PreferencesManager } from '@/core'
import { baseTheme, type Theme } from './baseTheme'
import { ThemeProvider } from './ThemeProvider'
import { ThemeTracker } from './ThemeTracker'
import { useRhymeGroupColors, useThemeContext, useThemedStyles } from './themeContext'
import { validateTheme } from './validateTheme'

/**
 * Refilled whenever Screen renders, so a test can call the setters and then read the state of the
 * latest render.
 */
let context: ReturnType<typeof useThemeContext>

/**
 * The line height reads a number, which recordReads does not report, so the developer mode test
 * expects two paths and not three.
 */
const makeStyles = ({ colors }: Theme) => ({
  label: { color: colors.text.primary, lineHeight: colors.game.cellOutlineWidth },
})

function Screen() {
  context = useThemeContext()
  const { label } = useThemedStyles(makeStyles)
  // E has index 4, and with four colours in the sequence 4 % 4 = 0 gives it the colour of A.
  const { A, E } = useRhymeGroupColors()
  return (
    <Text>
      {label.color} {A} {E}
    </Text>
  )
}

const show = () =>
  render(
    <ThemeProvider>
      <Screen />
    </ThemeProvider>,
  )

test('a colour override reaches every screen, is stored, and can be dropped', async () => {
  show()
  screen.getByText('#FFFFFF #FF8C00 #FF8C00')
  expect(context.isLoaded).toBe(false)

  await act(async () => context.setThemeOverride('text', { primary: '#123456' }))
  screen.getByText('#123456 #FF8C00 #FF8C00')
  // The override replaces the whole `text` group, so a token it does not name is gone until the
  // overrides are cleared.
  expect(context.theme.colors.text.muted).toBeUndefined()
  expect(PreferencesManager.getPreference('appearance', 'themeOverrides')).toEqual({
    text: { primary: '#123456' },
  })

  await act(async () => context.clearOverrides())
  screen.getByText('#FFFFFF #FF8C00 #FF8C00')
  expect(context.isLoaded).toBe(true)
})

test('a theme that does not exist changes nothing', () => {
  const warn = jest.spyOn(console, 'warn').mockImplementation()
  show()
  act(() => context.setTheme('ocean'))
  expect(context.themeId).toBe('purple-yellow')
  expect(warn).toHaveBeenCalledWith("[ThemeContext] Theme 'ocean' not found")
  warn.mockRestore()
})

test('in developer mode the colours that a screen reads are recorded for its route', async () => {
  ThemeTracker.setActiveRoute('FAQ')
  show()
  // Reads made before developer mode is on leave no record. Enabling it fills the record without a
  // new visit to the route.
  expect(ThemeTracker.getColorsForRoute('FAQ')).toEqual([])
  await act(() => DevMode.enable())
  expect(ThemeTracker.getColorsForRoute('FAQ')).toEqual([
    { path: 'game.rhymeSequence', value: baseTheme.colors.game.rhymeSequence },
    { path: 'text.primary', value: '#FFFFFF' },
  ])
})

test('a theme that lacks tokens is reported with their paths', () => {
  const warn = jest.spyOn(console, 'warn').mockImplementation()
  validateTheme(baseTheme)
  expect(warn).not.toHaveBeenCalled()
  // Rest destructuring leaves `xs` out of a copy, so the shared baseTheme stays whole for other
  // tests.
  const { xs: _, ...sizes } = baseTheme.typography.sizes
  validateTheme({ ...baseTheme, typography: { ...baseTheme.typography, sizes } } as Theme)
  expect(warn).toHaveBeenCalledWith(
    '[Theme Validator] Theme "Base Theme" (base) is missing 1 token(s):\n  - typography.sizes.xs',
  )
  warn.mockRestore()
})
