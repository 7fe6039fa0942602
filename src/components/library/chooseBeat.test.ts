import { fetchBeats, playbackActions, startManagers } from '@/components/playback'
import { Logger } from '@/core'
import { dialogs } from '@/platform/dialogs'
import { files } from '@/platform/files'
import { BeatDownloadQueueManager, BeatPlayerOrchestrator, SoundHolder } from '@/playback'
import { chooseBeat, takePlayingBeat } from './chooseBeat'

const beatOf = (beatId: string) => ({ beatId, beatTitle: beatId, url: `https://beats.example/${beatId}` })
type Beat = ReturnType<typeof beatOf>
const settled = () => new Promise(resolve => setTimeout(resolve, 20))

test('a beat that arrives late starts only as the newest choice, and finds its place', async () => {
  Logger.disableConsole()
  await startManagers()
  const arrivals = new Map<string, () => void>()
  jest
    .spyOn(files, 'download')
    .mockImplementation(url => new Promise(resolve => arrivals.set(url.slice(-1), resolve)))
  const started: [string, boolean][] = []
  const choose = (beatId: string) =>
    void chooseBeat(beatOf(beatId), async (beat, sounds) => void started.push([beat.beatId, sounds]))
  const arrive = async (beatId: string) => {
    arrivals.get(beatId)?.()
    await settled()
  }

  for (const beatId of ['a', 'b']) choose(beatId)
  for (const beatId of ['b', 'a']) await arrive(beatId)
  expect(started).toEqual([['b', true]])

  choose('c')
  SoundHolder.set('audioSync')
  await arrive('c')
  expect(started).toHaveLength(1)
  SoundHolder.set('player')
  await settled()
  expect(started[1]).toEqual(['c', true])

  choose('d')
  await playbackActions.pause()
  await arrive('d')
  expect(started[2]).toEqual(['d', false])

  for (const name of ['next', 'playNow'] as const) {
    jest.spyOn(BeatPlayerOrchestrator, name).mockResolvedValue()
  }
  const { next, playNow } = playbackActions
  const waysOn = { v: () => takePlayingBeat({ navigate() {} }), w: next, x: () => playNow(beatOf('y')) }
  for (const [beatId, goOn] of Object.entries(waysOn)) {
    choose(beatId)
    await goOn()
    await arrive(beatId)
    expect(started).toHaveLength(3)
  }
})

test('a beat that cannot be had is explained, after the game if there is one', async () => {
  jest.spyOn(console, 'warn').mockImplementation()
  jest.spyOn(files, 'download').mockImplementation(async () => {
    throw new DOMException('No room', 'QuotaExceededError')
  })
  const start = jest.fn()
  fetchBeats([beatOf('f')])
  SoundHolder.set('game')
  await settled()
  expect(dialogs.getOpen()).toEqual([])
  SoundHolder.set('player')
  await settled()
  expect(dialogs.getOpen()).toMatchObject([{ title: '“f” could not be downloaded' }])
  dialogs.getOpen()[0]?.answer(null)

  await chooseBeat(beatOf('f'), start)
  expect(start).not.toHaveBeenCalled()
  expect(dialogs.getOpen()).toMatchObject([{ title: '“f” could not be downloaded' }])
})

test('a beat that was asked for twice fails with one message, and an emptied queue with none', async () => {
  jest.spyOn(console, 'warn').mockImplementation()
  for (const { answer } of dialogs.getOpen()) answer(null)
  let fail = (_: Error) => {}
  jest.spyOn(files, 'download').mockImplementation(
    (_url, _uri, { signal } = {}) =>
      new Promise((_, reject) => {
        fail = reject
        signal?.addEventListener('abort', () => reject(new Error('broken off')))
      }),
  )
  const [first, second, third] = ['g', 'h', 'i'].map(beatOf) as [Beat, Beat, Beat]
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
