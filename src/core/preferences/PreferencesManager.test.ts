/*
 * Runs PreferencesManager against localStorage and checks what is kept when records are
 * incomplete, damaged or newer, when a write is refused and when the storage is cleared. The
 * manager is one shared object, so before each test the storage is emptied and the manager
 * destroyed, which makes it start again. The stored text is read directly to see what the next
 * start would find.
 */
import { keyValue } from '@/platform/keyValue'
import { EventBus } from '../events/EventBus'
import { Logger } from '../log/Logger'
import { StorageService } from '../storage/StorageService'
import { DEFAULT_PREFERENCES } from './defaults'
import { PreferencesManager } from './PreferencesManager'

const stored = () => JSON.parse(localStorage.getItem('@Lyrivo:preferences') ?? 'null')

beforeEach(async () => {
  // destroy() does not reset the preferences in memory; clearing the storage is what returns them
  // to the defaults.
  await StorageService.clear()
  PreferencesManager.destroy()
  Logger.disableConsole()
})

test('a stored record is merged with the defaults and written back', async () => {
  const playback = { masterVolume: 0.5, gone: true }
  localStorage.setItem('@Lyrivo:preferences', JSON.stringify({ version: 1, playback }))
  const loaded = jest.fn()
  EventBus.on('PREFERENCES_LOADED', loaded)

  // The second call joins the start that the first began, so the record is loaded and announced
  // once.
  await Promise.all([PreferencesManager.initialize(), PreferencesManager.initialize()])

  expect(loaded).toHaveBeenCalledTimes(1)
  // `gone` has no default and is dropped, while the stored 0.5 wins over the default of 1.
  expect(stored()).toEqual({
    ...DEFAULT_PREFERENCES,
    playback: { ...DEFAULT_PREFERENCES.playback, masterVolume: 0.5 },
  })
})

test('a volume that is no number is the default, and the record is kept aside', async () => {
  const damaged = '{"version":1,"playback":{"masterVolume":"abc","skipIntro":false}}'
  localStorage.setItem('@Lyrivo:preferences', damaged)
  await PreferencesManager.initialize()
  // Only the damaged field falls back to its default. The stored false beside it holds, although
  // the default is true.
  expect(PreferencesManager.preferences.playback).toMatchObject({ masterVolume: 1, skipIntro: false })
  expect(Object.values(localStorage)).toContain(damaged)
})

test('a change made before the record was read keeps the rest of it', async () => {
  localStorage.setItem('@Lyrivo:preferences', '{"version":1,"playback":{"masterVolume":0.5}}')
  // Nothing has started the manager yet: setPreference does so itself, and the stored 0.5 must
  // come through.
  await PreferencesManager.setPreference('playback', 'skipIntro', false)
  expect(stored().playback).toMatchObject({ masterVolume: 0.5, skipIntro: false })
})

test('a record of a newer version is kept until something is saved, and beside it after that', async () => {
  localStorage.setItem('@Lyrivo:preferences', '{"version":2}')
  await PreferencesManager.initialize()
  // Such a record is neither 'whole' nor 'part', so the start does not write over it.
  expect(stored()).toEqual({ version: 2 })
  expect(PreferencesManager.getPreference('game', 'patternId')).toBe('aabb')

  await PreferencesManager.setPreference('game', 'patternId', 'abab')
  expect(stored().game.patternId).toBe('abab')
  expect(Object.values(localStorage)).toContain('{"version":2}')
})

test('a change that cannot be saved holds for this run, shows, and is not announced', async () => {
  await PreferencesManager.initialize()
  const shown: boolean[] = []
  PreferencesManager.subscribe(() => shown.push(PreferencesManager.getPreference('playback', 'skipIntro')))
  const changed = jest.fn()
  EventBus.on('PREFERENCE_CHANGED', changed)
  // Only the next write is refused.
  const set = jest.spyOn(keyValue, 'set').mockRejectedValueOnce(new Error('full'))

  expect(await PreferencesManager.setPreference('playback', 'skipIntro', false)).toBe(false)
  expect(PreferencesManager.getPreference('playback', 'skipIntro')).toBe(false)
  expect(changed).not.toHaveBeenCalled()
  // The first value comes from subscribing, the second from the change, although it was not saved.
  expect(shown).toEqual([true, false])

  set.mockRestore()
  expect(await PreferencesManager.resetToDefaults('playback')).toBe(true)
  expect(PreferencesManager.getPreference('playback', 'skipIntro')).toBe(true)
})

test('clearing the storage returns to the defaults without writing them', async () => {
  await PreferencesManager.initialize()
  await PreferencesManager.setPreference('game', 'patternId', 'abab')
  await StorageService.clear()
  expect(PreferencesManager.getPreference('game', 'patternId')).toBe('aabb')
  // Writing the defaults back would leave a key here.
  expect(localStorage).toHaveLength(0)
})
