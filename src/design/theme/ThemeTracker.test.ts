/*
 * Drives the shared tracker under fake timers: changes made within one 100 ms window must reach a
 * listener as a single call, even while another listener throws.
 */
import { ThemeTracker } from './ThemeTracker'

test('the tracker tells of many reads once, and the first value of a visit holds', () => {
  jest.useFakeTimers()
  const heard = jest.fn()
  const fails = ThemeTracker.subscribe(() => {
    throw new Error('closed')
  })
  const stop = ThemeTracker.subscribe(heard)
  ThemeTracker.setActiveRoute('About')
  for (const value of ['red', 'blue']) ThemeTracker.recordRead('text.link', value)
  jest.advanceTimersByTime(100)
  expect(heard).toHaveBeenCalledTimes(1)
  expect(ThemeTracker.getColorsForRoute('About')).toEqual([{ path: 'text.link', value: 'red' }])

  // Entering the same route again replaces its map, so the red read is gone.
  ThemeTracker.setActiveRoute('About')
  jest.advanceTimersByTime(100)
  expect(heard).toHaveBeenCalledTimes(2)
  expect(ThemeTracker.getColorsForRoute('About')).toEqual([])
  fails()
  stop()
})
