/*
 * Runs the storage service over the platform's key-value layer and checks the raw `localStorage`
 * entries it leaves. A refusing device is played by making `keyValue.get` reject. Entries and
 * mocks are reset before each test, but the service's module state, such as keys marked for
 * copying, lives on.
 */
import { keyValue } from '@/platform/keyValue'
import { EventBus } from '../events/EventBus'
import { Logger } from '../log/Logger'
import { StorageService } from './StorageService'

const asideOf = (key: string) =>
  Object.keys(localStorage)
    .filter(name => name.startsWith(`@Lyrivo:${key}.aside.`))
    .map(name => localStorage.getItem(name))

beforeEach(() => {
  localStorage.clear()
  Logger.disableConsole()
  jest.restoreAllMocks()
})

test('a record comes back as it was written', async () => {
  const record = { list: [1, { deep: null }], text: 'ü' }
  expect(await StorageService.set('a', record)).toBe(true)
  expect(await StorageService.get('a')).toEqual(record)
  expect(await StorageService.read('b')).toEqual({ kind: 'nothing' })
  expect(await StorageService.getAllKeys()).toEqual(['a'])
})

test('a damaged record is copied aside before it is overwritten', async () => {
  localStorage.setItem('@Lyrivo:stats', '{"bars": 12')
  expect(await StorageService.read('stats')).toEqual({ kind: 'unreadable' })
  expect(await StorageService.set('stats', { bars: 0 })).toBe(true)
  // The first write took the mark off the key, so this one makes no second copy.
  expect(await StorageService.set('stats', { bars: 1 })).toBe(true)
  expect(asideOf('stats')).toEqual(['{"bars": 12'])
})

test('a device that is busy for a moment loses nothing', async () => {
  localStorage.setItem('@Lyrivo:stats', '{"bars":12}')
  // Only the first read rejects; the service sleeps 200 ms and its second try succeeds, so the key
  // is never marked.
  jest.spyOn(keyValue, 'get').mockRejectedValueOnce(new Error('busy'))
  expect(await StorageService.get('stats')).toEqual({ bars: 12 })
  expect(await StorageService.set('stats', { bars: 13 })).toBe(true)
  expect(asideOf('stats')).toEqual([])
})

test('nothing is written under a key that could not be read, until it can be', async () => {
  localStorage.setItem('@Lyrivo:stats', '{"bars":12}')
  const get = jest.spyOn(keyValue, 'get').mockRejectedValue(new Error('busy'))
  expect(await StorageService.read('stats')).toEqual({ kind: 'failed' })
  // The failed read marked the key, so this write must copy the old text first; reading that
  // rejects too, and nothing is overwritten.
  expect(await StorageService.set('stats', { bars: 0 })).toBe(false)
  expect(localStorage.getItem('@Lyrivo:stats')).toBe('{"bars":12}')

  get.mockRestore()
  expect(await StorageService.set('stats', { bars: 0 })).toBe(true)
  expect(asideOf('stats')).toEqual(['{"bars":12}'])
})

test('clearing leaves other keys alone and lets no late write back in', async () => {
  localStorage.setItem('session', 'theirs')
  await StorageService.set('a', 1)
  const cleared = jest.fn()
  EventBus.on('STORAGE_CLEARED', cleared)

  // None of the three is awaited yet: `b` is under way before clearing, which waits for it and
  // then removes it, while `c` finds clearing begun and is refused.
  const early = StorageService.set('b', 2)
  const clearing = StorageService.clear()
  const late = StorageService.set('c', 3)

  expect(await Promise.all([early, clearing, late])).toEqual([true, true, false])
  expect(Object.keys(localStorage)).toEqual(['session'])
  expect(cleared).toHaveBeenCalledTimes(1)
})
