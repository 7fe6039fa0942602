import { fetchBeats, startManagers } from '@/components/playback'
import { EventBus, Logger } from '@/core'
import { dialogs } from '@/platform/dialogs'
import { files } from '@/platform/files'
import { BeatDownloadQueueManager } from '@/playback'
import { chooseBeat } from './chooseBeat'

const beatOf = (beatId: string) => ({ beatId, beatTitle: beatId, url: `https://beats.example/${beatId}` })
type Beat = ReturnType<typeof beatOf>
const settled = () => new Promise(resolve => setTimeout(resolve, 20))

test('a beat that arrives late starts only as the newest choice, and never into a game', async () => {
  Logger.disableConsole()
  await startManagers()
  const arrivals = new Map<string, () => void>()
  jest
    .spyOn(files, 'download')
    .mockImplementation(url => new Promise(resolve => arrivals.set(url.slice(-1), resolve)))
  const start = jest.fn().mockResolvedValue(undefined)
  const started = () => start.mock.calls.map(([{ beatId }]) => beatId)

  for (const beatId of ['a', 'b']) void chooseBeat(beatOf(beatId), start)
  for (const beatId of ['b', 'a']) arrivals.get(beatId)?.()
  await settled()
  expect(started()).toEqual(['b'])

  void chooseBeat(beatOf('c'), start)
  EventBus.emit('LOCK_SCREEN_ENABLED_CHANGED', { enabled: false })
  arrivals.get('c')?.()
  await settled()
  EventBus.emit('LOCK_SCREEN_ENABLED_CHANGED', { enabled: true })
  await chooseBeat(beatOf('c'), start)
  expect(started()).toEqual(['b', 'c'])
})

test('a beat that cannot be had is explained, after the game if there is one', async () => {
  jest.spyOn(console, 'warn').mockImplementation()
  jest.spyOn(files, 'download').mockImplementation(async () => {
    throw new DOMException('No room', 'QuotaExceededError')
  })
  const start = jest.fn()
  fetchBeats([beatOf('d')])
  EventBus.emit('LOCK_SCREEN_ENABLED_CHANGED', { enabled: false })
  await settled()
  expect(dialogs.getOpen()).toEqual([])
  EventBus.emit('LOCK_SCREEN_ENABLED_CHANGED', { enabled: true })
  await settled()
  expect(dialogs.getOpen()).toMatchObject([{ title: '“d” could not be downloaded' }])
  dialogs.getOpen()[0]?.answer(null)

  await chooseBeat(beatOf('d'), start)
  expect(start).not.toHaveBeenCalled()
  expect(dialogs.getOpen()).toMatchObject([{ title: '“d” could not be downloaded' }])
})

test('a beat that was asked for twice fails with one message, and an emptied queue with none', async () => {
  jest.spyOn(console, 'warn').mockImplementation()
  for (const { answer } of dialogs.getOpen()) answer(null)
  let fail = (_: Error) => {}
  jest.spyOn(files, 'download').mockImplementation(() => new Promise((_, reject) => (fail = reject)))
  const [first, second, third] = ['e', 'f', 'g'].map(beatOf) as [Beat, Beat, Beat]
  fetchBeats([first, second, third])
  void chooseBeat(third, jest.fn())
  BeatDownloadQueueManager.clear()
  await settled()
  expect(dialogs.getOpen()).toEqual([])
  void chooseBeat(second, jest.fn())
  fail(new Error('cut off'))
  await settled()
  expect(dialogs.getOpen()).toHaveLength(1)
})
