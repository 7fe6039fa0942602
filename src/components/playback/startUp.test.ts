/*
 * Lets the managers take 12 seconds, past the 10 that startUp allows, and follows AppStart from
 * the failure to the restart.
 */
import { AppStart, type StartCode } from '@/components/start'
import { startManagers } from './startManagers'
import { startUp } from './startUp'

jest.mock('./startManagers')
jest.mock('./prepareBeats')
jest.mock('@/words/prepareWords')

test('a device that takes too long says so, and goes on once it has come so far', async () => {
  jest.useFakeTimers()
  // Both starts get this same promise, so the restart finds it already resolved and stays within
  // the limit.
  jest.mocked(startManagers).mockReturnValue(new Promise(resolve => setTimeout(resolve, 12_000)))
  void AppStart.run(async () => ({ startUp }) as StartCode)
  await jest.advanceTimersByTimeAsync(11_000)
  expect(AppStart.getState()).toMatchObject({ code: null, failure: 'The app took too long to start' })
  await jest.advanceTimersByTimeAsync(2000)
  expect(AppStart.getState()).toMatchObject({ code: { startUp }, failure: null })
  jest.useRealTimers()
})
