/*
 * Feeds loadOfflineFirst with stub sources and notes each set of records it holds, so the order of
 * the sets shows which source was used and when.
 */
import { Logger } from '../log/Logger'
import { loadOfflineFirst } from './offlineFirst'

const gone = () => Promise.reject(new Error('gone'))
/**
 * By default the cache is empty and both the built-in records and the cloud fail; each test
 * replaces only the sources it needs.
 */
const content = (sources: { readCached?: unknown; readBuiltIn?: unknown; fetch?: unknown }) => {
  const held: string[][] = []
  const loading = loadOfflineFirst<string>({
    tag: '[Test]',
    collection: 'tests',
    noun: 'tests',
    readCached: async () => null,
    readBuiltIn: gone,
    fetch: gone,
    hold: records => void held.push([...records]),
    onRefreshed() {},
    ...(sources as object),
  })
  return { held, loading }
}

beforeEach(() => Logger.disableConsole())

test('what the device has is there before the cloud has answered', async () => {
  const { held, loading } = content({
    readBuiltIn: async () => ['built in'],
    // This fetch never settles, so loading can finish only if it does not wait for the cloud.
    fetch: () => new Promise(() => {}),
  })
  await loading
  expect(held).toEqual([['built in']])
})

test('a device that has nothing waits for the cloud; without that too, loading has failed', async () => {
  const { held, loading } = content({ fetch: async () => ['fetched'] })
  await loading
  expect(held).toEqual([['fetched']])
  await expect(content({}).loading).rejects.toThrow()
})

test('an app that was away for long asks the cloud again when it is back, and not at every return', async () => {
  jest.useFakeTimers()
  let answer = 'old'
  const { held, loading } = content({ readBuiltIn: async () => ['built in'], fetch: async () => [answer] })
  await loading
  // Lets the background refresh deliver "old" before the answer changes.
  await jest.advanceTimersByTimeAsync(0)
  answer = 'new'
  // One minute away is too short, the following hour passes the limit and brings "new", and the
  // last minute counts from that look, so it asks for nothing.
  for (const awayMs of [60_000, 3_600_000, 60_000]) {
    await jest.advanceTimersByTimeAsync(awayMs)
    document.dispatchEvent(new Event('visibilitychange'))
    await jest.advanceTimersByTimeAsync(0)
  }
  expect(held).toEqual([['built in'], ['old'], ['new']])
})
