/*
 * Checks the device services against real storage and the event history, with only the app state's
 * subscription replaced. Storage is emptied before each test, so none starts with another's flag
 * or id.
 */
import * as appStateService from '@/platform/appState'
import { EventBus } from '../events/EventBus'
import { StorageService } from '../storage/StorageService'
import { AppLifecycleManager } from './AppLifecycleManager'
import { DevMode } from './DevMode'
import { UserIdentity } from './UserIdentity'

beforeEach(() => StorageService.clear())

test('developer mode is kept, and only a real "true" switches it on', async () => {
  // This is JSON for the text "true", not for the boolean, so the flag stays off.
  localStorage.setItem('@Lyrivo:dev_mode', '"true"')
  expect(await DevMode.initialize()).toBe(false)
  const heard: boolean[] = []
  DevMode.subscribe(isOn => heard.push(isOn))
  await DevMode.toggle()
  // The listener hears the current value on subscribing, then the toggled one.
  expect(heard).toEqual([false, true])
  expect(localStorage.getItem('@Lyrivo:dev_mode')).toBe('true')
  await StorageService.clear()
  expect(DevMode.isEnabled()).toBe(false)
})

test('leaving and coming back are announced once each', () => {
  let tell = (_: appStateService.AppStateName) => {}
  jest.spyOn(appStateService.appState, 'subscribe').mockImplementation(listener => {
    // The mock hands out the listener, so the test can play the platform.
    tell = listener
    return () => {}
  })
  AppLifecycleManager.initialize()
  AppLifecycleManager.initialize()
  EventBus.clearHistory()
  // Four states give two events: "background" follows another away state, and the second "active"
  // changes nothing.
  for (const state of ['inactive', 'background', 'active', 'active'] as const) tell(state)
  expect(EventBus.getHistory().map(({ eventName, payload }) => [eventName, payload])).toEqual([
    ['LOCK_SCREEN_ENTERED', { appState: 'inactive' }],
    ['LOCK_SCREEN_EXITED', { appState: 'active' }],
  ])
})

test('a device has one anonymous id, also when it is asked for twice at once', async () => {
  expect(UserIdentity.getAnonymousIdSync()).toBeNull()
  // Both calls start before anything is stored, so they must share one search.
  const [first, second] = await Promise.all([UserIdentity.getAnonymousId(), UserIdentity.getAnonymousId()])
  expect(first).toMatch(/^anon-[0-9a-z]+-[0-9a-z]+$/)
  expect([second, UserIdentity.getAnonymousIdSync()]).toEqual([first, first])
  expect(await StorageService.get('identity.anonymousId')).toBe(first)
})
