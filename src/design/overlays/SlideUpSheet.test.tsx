import { act, render, screen } from '@testing-library/react'
import { SafeAreaProvider } from 'react-native-safe-area-context'
import { ThemeProvider } from '../theme'
import { SlideUpSheet } from './SlideUpSheet'

const metrics = {
  frame: { x: 0, y: 0, width: 390, height: 844 },
  insets: { top: 0, left: 0, right: 0, bottom: 0 },
}
const pass = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms))

beforeEach(() => jest.useFakeTimers())
afterEach(() => jest.useRealTimers())

test('a sheet is gone after it has slid out, unless it was opened again on the way', async () => {
  const onClosed = jest.fn()
  const sheet = (visible: boolean) => (
    <SafeAreaProvider initialMetrics={metrics}>
      <ThemeProvider>
        <SlideUpSheet visible={visible} label="Filters" onClose={() => {}} onClosed={onClosed} />
      </ThemeProvider>
    </SafeAreaProvider>
  )
  const { rerender } = render(sheet(true))
  await pass(240)

  rerender(sheet(false))
  await pass(150)
  rerender(sheet(true))
  await pass(1000)
  expect(onClosed).not.toHaveBeenCalled()
  expect(screen.getByRole('dialog', { name: 'Filters' })).toBeTruthy()

  rerender(sheet(false))
  await pass(199)
  expect(onClosed).not.toHaveBeenCalled()
  await pass(1)
  expect(onClosed).toHaveBeenCalledTimes(1)
  expect(screen.queryByRole('dialog')).toBeNull()
})
