/*
 * Checks that the home feed looks at the time again when the app comes back to the front. The
 * services are replaced by fixed answers and the clock by a fake one, so two hours pass at once.
 */
import { act, renderHook } from '@testing-library/react'
import { FirestoreService } from '@/core'
import { useHomeFeed } from './useHomeFeed'

const HOUR_MS = 3_600_000

test('news that come out while the app is away are there when it is back', async () => {
  jest.useFakeTimers()
  const visibility = jest.spyOn(document, 'visibilityState', 'get')
  // Due one hour after the start, so the card must be absent at first and present after two hours
  // away.
  const news = [{ id: 'later', publishedAt: new Date(Date.now() + HOUR_MS).toISOString() }]
  jest.spyOn(FirestoreService, 'fetchAnnouncementsWithCache').mockResolvedValue(news)
  jest.spyOn(FirestoreService, 'fetchSystemMessagesWithCache').mockResolvedValue([])
  // Fires the browser's event after changing the state, then lets timers and promises run inside
  // act so that the hook has settled before anything is expected.
  const show = (state: DocumentVisibilityState, ms: number) =>
    act(async () => {
      visibility.mockReturnValue(state)
      document.dispatchEvent(new Event('visibilitychange'))
      await jest.advanceTimersByTimeAsync(ms)
    })

  const { result } = renderHook(() => useHomeFeed())
  await show('visible', 1000)
  expect(result.current.items).toEqual([])
  await show('hidden', 2 * HOUR_MS)
  await show('visible', 1000)
  expect(result.current.items).toMatchObject([{ id: 'later' }])
})
