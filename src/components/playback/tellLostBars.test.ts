/*
 * Ends games with a working storage and then with one that refuses, and counts the dialogs.
 */
import { EventBus, Logger } from '@/core'
import { StatsManager } from '@/game'
import { dialogs } from '@/platform/dialogs'
import { watchLostBars } from './tellLostBars'

test('bars that the device refuses are told of once, however the games end', async () => {
  Logger.disableConsole()
  const ask = jest.spyOn(dialogs, 'ask').mockResolvedValue(null)
  await StatsManager.initialize()
  watchLostBars()
  EventBus.emit('GAME_RETURNED_TO_MENU')
  await StatsManager.saveNow()
  expect(ask).not.toHaveBeenCalled()

  const refused = jest.spyOn(Storage.prototype, 'setItem').mockImplementation(() => {
    throw new Error('QuotaExceededError')
  })
  // Gives the manager something new to save, so that the refusal is met.
  await StatsManager.incrementGamesCompleted()
  for (const end of ['GAME_RETURNED_TO_MENU', 'GAME_ENDED'] as const) {
    EventBus.emit(end)
    expect(await StatsManager.saveNow()).toBe(false)
  }
  // Two games ended and both saves failed, but the list holds a single call.
  expect(ask.mock.calls).toEqual([[expect.objectContaining({ title: 'Your statistics could not be saved' })]])

  refused.mockRestore()
  // The refused numbers were kept in memory and can be saved now.
  expect(await StatsManager.saveNow()).toBe(true)
})
