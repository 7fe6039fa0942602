/*
 * Drives the shared Logger through its filters, its printing and its history limit, with the
 * console methods replaced by silent spies. The Logger's settings are module-wide, so a cleared
 * history and the WARN level are set before each test. The other switches carry over, and a test
 * has to put them back itself.
 */
import { Logger, LogLevel } from './Logger'

const channels = () => ({
  log: jest.spyOn(console, 'log').mockImplementation(),
  warn: jest.spyOn(console, 'warn').mockImplementation(),
  error: jest.spyOn(console, 'error').mockImplementation(),
})

beforeEach(() => {
  // Built from local date parts; the tests expect the same parts, 03:04:05.006, as the printed
  // time.
  jest.useFakeTimers({ now: new Date(2026, 0, 2, 3, 4, 5, 6) })
  Logger.clearHistory()
  Logger.setMinLevel(LogLevel.WARN)
})

test('keeps and prints what passes the filters', () => {
  const console = channels()
  Logger.info('[A]', 'dropped')
  Logger.warn('[A]', 'kept', { n: 1 })
  Logger.disableComponent('[B]')
  Logger.error('[B]', 'muted')
  Logger.enableComponent('[B]')
  Logger.setEnabledComponents('[A]')
  Logger.error('[B]', 'not on the list')
  Logger.setEnabledComponents(null)

  expect(console.warn).toHaveBeenCalledWith('[03:04:05.006] [WARN] [A] kept', { n: 1 })
  expect(console.error).not.toHaveBeenCalled()
  expect(Logger.exportHistoryAsText()).toBe('[03:04:05.006] [WARN] [A] kept | {"n":1}')
  expect(Logger.getStats()).toEqual({
    total: 1,
    byLevel: { DEBUG: 0, INFO: 0, WARN: 1, ERROR: 0 },
    byComponent: { '[A]': 1 },
  })
  expect(Logger.filterHistory({ search: '[a]' })).toHaveLength(1)
  expect(Logger.filterHistory({ level: LogLevel.ERROR })).toHaveLength(0)
})

test('the history ends at 500 entries, the console can be off meanwhile', () => {
  const console = channels()
  Logger.disableConsole()
  // This logs 501 entries, "0" to "500", one more than fits, so "0" falls out and "1" is the
  // oldest.
  for (let index = 0; index <= 500; index++) Logger.warn('[A]', String(index))
  Logger.enableConsole()
  expect(console.warn).not.toHaveBeenCalled()
  expect(Logger.getStats().total).toBe(500)
  expect(Logger.getHistory()[0]?.message).toBe('1')
})
