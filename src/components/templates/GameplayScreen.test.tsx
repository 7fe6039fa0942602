/*
 * Checks where the game's logo stands and when it vanishes. The height of its band is computed
 * from plain numbers; the fade and the low position are read from the styles of a rendered screen,
 * under fake timers and with a fixed window size.
 */
import { act, render, screen } from '@testing-library/react'
import { Dimensions } from 'react-native'
import { SafeAreaProvider } from 'react-native-safe-area-context'
import { EventBus, PreferencesManager } from '@/core'
import { ThemeProvider } from '@/design'
import { GAME_OUTRO_FADE_OUT } from '@/game'
import { GameplayScreen } from './GameplayScreen'
import { logoBand } from './logoBand'

test.each([
  ['between top bar and grid', 60, 94],
  ['nothing is left under a high top bar', 200, 0],
])('the logo has its band %s', (_, topBarHeight, expected) => {
  // Half of 844 is 422; less 135 for the bars, 6 for margins, 80 for the buffer and 47 for the
  // inset, 154 remain. A top bar of 60 leaves 94, and one of 200 would leave -46, which becomes 0.
  const layout = { barHeight: 54, barMargin: 2, topBuffer: 80 }
  expect(logoBand({ frameHeight: 844, topInset: 47, topBarHeight, layout })).toBe(expected)
})

test('the logo fades with the outro and moves when its setting changes', async () => {
  jest.useFakeTimers()
  jest.spyOn(Dimensions, 'get').mockReturnValue({ width: 390, height: 844, scale: 1, fontScale: 1 })
  const metrics = {
    frame: { x: 0, y: 0, width: 390, height: 844 },
    insets: { top: 47, left: 0, right: 0, bottom: 0 },
  }
  render(
    <SafeAreaProvider initialMetrics={metrics}>
      <ThemeProvider>
        <GameplayScreen />
      </ThemeProvider>
    </SafeAreaProvider>,
  )
  // Looked up anew at each call, so that the styles read are the current ones.
  const band = () => screen.getByRole('img', { name: 'Lyrivo' }).parentElement as HTMLElement
  const isLow = () => getComputedStyle(band()).justifyContent === 'flex-end'
  expect([band().style.opacity, isLow()]).toEqual(['1', false])

  await act(() => PreferencesManager.setPreference('appearance', 'playLogoLow', true))
  expect(isLow()).toBe(true)

  // 1000 differs from the screen's default of 800 ms, so the checks at 999 and 1000 ms show that
  // the event's own duration counts.
  EventBus.emit(GAME_OUTRO_FADE_OUT, { durationMs: 1000 })
  await act(() => jest.advanceTimersByTimeAsync(999))
  expect(band().style.opacity).toBe('1')
  await act(() => jest.advanceTimersByTimeAsync(1))
  expect(band().style.opacity).toBe('0')
  jest.useRealTimers()
})
