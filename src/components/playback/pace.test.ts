/*
 * The settings are read right after each call, without awaiting it, so both must have changed
 * before either action first waits for the device.
 */
import { Logger, PreferencesManager } from '@/core'
import { changePace, toggleHalfTime } from './pace'

Logger.disableConsole()

test('pace and half-time take each other back at once, however long the device saves', () => {
  const settings = () => PreferencesManager.preferences.playback
  void changePace()
  expect(settings()).toMatchObject({ beatSpeed: 'double', autoHalfTime: false })
  void toggleHalfTime()
  expect(settings()).toMatchObject({ beatSpeed: 'normal', autoHalfTime: true })
})
