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

test('a sheet that is closing goes, whatever a finger on its handle does', async () => {
  const onClosed = jest.fn()
  const sheet = (visible: boolean) => (
    <SafeAreaProvider initialMetrics={metrics}>
      <ThemeProvider>
        <SlideUpSheet visible={visible} isDraggable label="News" onClose={() => {}} onClosed={onClosed} />
      </ThemeProvider>
    </SafeAreaProvider>
  )
  const { rerender } = render(sheet(true))
  await pass(240)
  const handle = screen.getByRole('dialog').querySelector('[style*="padding-top"]') as HTMLElement
  const drag = (type: string, pageY: number) => {
    const event = new MouseEvent(type, { bubbles: true, buttons: type === 'mouseup' ? 0 : 1 })
    handle.dispatchEvent(Object.defineProperties(event, { pageX: { value: 0 }, pageY: { value: pageY } }))
  }
  drag('mousedown', 100)
  drag('mousemove', 120)
  drag('mousemove', 130)
  rerender(sheet(false))
  await pass(100)
  drag('mousemove', 135)
  drag('mouseup', 135)
  await pass(1000)
  expect(onClosed).toHaveBeenCalledTimes(1)
})
