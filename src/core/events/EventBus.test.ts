/*
 * Checks the bus through its public methods: order and isolation of listeners, their removal, the
 * bounded history and timings. The bus is shared by the whole module, so listeners and history are
 * cleared before each test.
 */
import { EventBus } from './EventBus'

beforeEach(() => {
  EventBus.off()
  EventBus.clearHistory()
})

test('listeners run at once, in order, and one that fails stops nobody', () => {
  jest.spyOn(console, 'error').mockImplementation()
  const heard: unknown[] = []
  EventBus.on('PREFERENCES_RESET', () => {
    throw new Error('broken')
  })
  EventBus.once('PREFERENCES_RESET', payload => {
    heard.push(payload)
    // This inner event reaches "last" before the outer one does, which accounts for the two
    // entries.
    EventBus.emit('PREFERENCES_RESET', {}) // must not reach this listener again
  })
  const stop = EventBus.on('PREFERENCES_RESET', () => heard.push('last'))

  EventBus.emit('PREFERENCES_RESET', { category: 'game' })
  stop()
  EventBus.emit('PREFERENCES_RESET', {})

  expect(heard).toEqual([{ category: 'game' }, 'last', 'last'])
  // Two outer events and the inner one make three. Only the failing listener is left, under one
  // name.
  expect(EventBus.getStats()).toMatchObject({ eventCounts: { PREFERENCES_RESET: 3 }, activeListeners: 1 })
})

test('whoever was taken away hears nothing more, and takes no later registration along', () => {
  const heard: string[] = []
  const hear = () => heard.push('hear')
  const stopFirst = EventBus.on('PREFERENCES_RESET', hear)
  stopFirst()
  EventBus.on('PREFERENCES_RESET', hear)
  // The second call of an old stop function must leave the new registration alone.
  stopFirst()
  // Runs in the middle of an event, so the listener after it must stay silent.
  EventBus.on('PREFERENCES_RESET', () => EventBus.off('PREFERENCES_RESET'))
  EventBus.on('PREFERENCES_RESET', () => heard.push('too late'))
  EventBus.emit('PREFERENCES_RESET', {})
  expect(heard).toEqual(['hear'])
})

test('the history is bounded, the counts are not', () => {
  // Sends 1001 events, 0 to 1000, so the first drops out of the history.
  for (let index = 0; index <= 1000; index++) EventBus.emit('GAME_STARTED', index)
  expect(EventBus.getHistory()).toHaveLength(1000)
  expect(EventBus.getHistory(1)[0]?.payload).toBe(1000)
  expect(EventBus.getStats().eventCounts.GAME_STARTED).toBe(1001)
  expect(EventBus.filterHistory({ search: 'game_', since: Date.now() + 1 })).toEqual([])
})

test('measures operations', () => {
  jest.useFakeTimers()
  const warn = jest.spyOn(console, 'warn').mockImplementation()
  EventBus.startTiming('build')
  jest.advanceTimersByTime(40)
  expect(EventBus.endTiming('build')).toBe(40)
  expect(EventBus.endTiming('never started')).toBeNull()
  expect(warn).toHaveBeenCalled()
})
