/*
 * Covers how the stored palette, the stored design and developer mode together decide which
 * component and which tokens are on screen.
 */
import { act, render, screen } from '@testing-library/react'
import { Text } from 'react-native'
import { DevMode, PreferencesManager } from '@/core'
import { getColorPaletteName, getEffectiveDesignVersion } from './currentDesign'
import { DesignGate } from './DesignGate'
import { useDesignTokens } from './useDesignTokens'

/**
 * The text names both the component and a colour from its tokens, so a gate and tokens that
 * disagree would show.
 */
const First = () => <Text>first {useDesignTokens().logo.dark}</Text>
const Second = () => <Text>second {useDesignTokens().logo.dark}</Text>

test('what is on screen follows the palette at once, and the design in developer mode only', async () => {
  render(<DesignGate v1={First} v2={Second} />)
  screen.getByText('second #2A1466')

  await act(() => PreferencesManager.setPreference('appearance', 'colorPalette', 'halloween'))
  screen.getByText('second #0F0F14')

  // The choice is stored but changes nothing yet, as it counts in developer mode only.
  await act(() => PreferencesManager.setPreference('appearance', 'designVersion', 'v1'))
  screen.getByText('second #0F0F14')
  await act(() => DevMode.enable())
  // The first design has a single token set, so the halloween choice has no effect on it.
  screen.getByText('first #35107A')
  await act(() => DevMode.disable())
  screen.getByText('second #0F0F14')
})

test('a stored palette or design that does not exist', async () => {
  await PreferencesManager.setPreference('appearance', 'colorPalette', 'summer')
  await PreferencesManager.setPreference('appearance', 'designVersion', '')
  await DevMode.enable()
  expect([getColorPaletteName(), getEffectiveDesignVersion()]).toEqual(['default', 'v2'])
})

test('a design without a component of its own', () => {
  const { container, rerender } = render(<DesignGate v1={First} />)
  expect(container.textContent).toMatch('first')
  // With neither component given, the gate renders null.
  rerender(<DesignGate />)
  expect(container.textContent).toBe('')
})
