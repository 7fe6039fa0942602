/*
 * Checks what `useLiveList` shows while saves, answers and failures overlap. The `weather` of the
 * cloud sets delay and loss of connection, and fake timers let the tests step through them. A
 * colleague's write goes straight to the stored documents, an own save through `FirestoreService`.
 */
import { act, renderHook } from '@testing-library/react'
import { FirestoreService } from '@/admin/content'
import { CloudRefusal, getCloud, Logger } from '@/core'
import { documents } from '@/platform/documents'
import { useLiveList } from './useLive'

interface Post {
  id: string
  title: string
}

/**
 * Runs inside `act`, so that state set by timers and promises has been rendered before the next
 * check.
 */
const wait = (ms = 100) => act(() => jest.advanceTimersByTimeAsync(ms))
/** As a colleague does it. */
const store = (post: Post) => documents.replace(new Map([[`announcements/${post.id}`, JSON.stringify(post)]]))

async function follow() {
  const cloud = (await getCloud()) as Awaited<ReturnType<typeof getCloud>> & {
    weather: { delayMs: number; isOffline: boolean }
  }
  // Stored before the hook starts, so that its first answer already holds post "a".
  await store({ id: 'a', title: 'Old' })
  const { result } = renderHook(() => useLiveList<Post>('announcements', {}))
  await wait()
  const title = () => result.current.value?.find(({ id }) => id === 'a')?.title
  return { cloud, title, error: () => result.current.error }
}
const save = (title: string) => FirestoreService.importAnnouncement({ id: 'a', title })

beforeEach(() => {
  Logger.disableConsole()
  jest.useFakeTimers({ doNotFake: ['queueMicrotask', 'setImmediate', 'nextTick'] })
})

test('an own save shows at once, and no answer that was on its way takes it back', async () => {
  const { cloud, title } = await follow()
  cloud.weather.delayMs = 1000
  const saving = save('New')
  await wait(300)
  await store({ id: 'b', title: 'Theirs' })
  const seen = [title()]
  // Steps through 5 seconds, well past the delay of 1, and notes each change of title. A brief
  // return to "Old" would thus add entries and fail the test.
  for (let step = 0; step < 50; step++) {
    await wait()
    if (title() !== seen.at(-1)) seen.push(title())
  }
  await saving
  expect(seen).toEqual(['Old', 'New'])
  cloud.weather.delayMs = 0
})

test('what was read stays when a save or the line fails, until the account may not see it any more', async () => {
  const { cloud, title, error } = await follow()
  cloud.weather.isOffline = true
  // Caught at once, since the save may be rejected while the timers advance, before anything
  // awaits it.
  const saving = save('New').catch(() => {})
  await wait(20_000)
  await saving
  await store({ id: 'b', title: 'Theirs' })
  await wait()
  expect([title(), error()]).toEqual(['Old', expect.any(Error)])

  cloud.weather.isOffline = false
  // From here each new watch is refused. "denied" is no mere interruption, so the value has to go
  // as well.
  jest.spyOn(cloud, 'watch').mockImplementation((_, __, ___, onError) => {
    onError(new CloudRefusal('denied', 'No'))
    return () => {}
  })
  // Leaves time for the hook to ask again and meet the refusal.
  await wait(60_000)
  expect([title(), error()]).toEqual([undefined, expect.any(CloudRefusal)])
})
