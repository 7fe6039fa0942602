/*
 * Drives the download queue by hand: files.download is replaced by promises that stay open until a
 * test lets them arrive or fail. The map of running downloads shows which beats the queue has
 * started, and finishing one makes the queue start the next. The queue is one shared object, so
 * each test finishes or drops what it began before the next one starts.
 */
import { Logger } from '@/core'
import { files } from '@/platform/files'
import { BeatFileStore } from '../beats/BeatFileStore'
import { DownloadedBeatsManager } from '../beats/DownloadedBeatsManager'
import { BeatBusyStore } from './BeatBusyStore'
import { BeatDownloadQueueManager as queue } from './BeatDownloadQueueManager'

/** The downloads that run, by beat. */
let running: Map<string, { arrive(): void; fail(error: Error): void }>

const beats = (...ids: string[]) => ids.map(beatId => ({ beatId, url: `https://beats.example/${beatId}` }))
/**
 * The queue goes on through a chain of awaits, with no timer among them; twenty turns let that
 * chain run out before a test looks.
 */
const settled = async () => {
  for (let step = 0; step < 20; step++) await Promise.resolve()
}
const finish = async (beatId: string, error?: Error) => {
  const download = running.get(beatId)
  // Taken out before it ends, because the queue may start the same beat again in answer, and that
  // new entry has to stay.
  running.delete(beatId)
  if (error) download?.fail(error)
  else download?.arrive()
  await settled()
}

beforeEach(async () => {
  Logger.disableConsole()
  await DownloadedBeatsManager.initialize()
  // The queue refuses beats that are on the device already, so those of the previous test have to
  // go.
  await DownloadedBeatsManager.clearAll()
  running = new Map()
  jest.spyOn(files, 'download').mockImplementation(
    (url, _, { signal } = {}) =>
      new Promise((arrive, fail) => {
        const beatId = url.split('/').at(-1) ?? ''
        running.set(beatId, { arrive, fail })
        // A real download rejects when it is aborted; the queue then sees the aborted signal and
        // puts a beat that is still wanted back in line.
        signal?.addEventListener('abort', () => void finish(beatId, new Error('broken off')))
      }),
  )
})

test('two at a time, each once, the beat that is asked for by hand first', async () => {
  // The second “a” is already queued and “x” has no url, so three of five are accepted.
  expect(queue.enqueue([...beats('a', 'b', 'c', 'a'), { beatId: 'x' }])).toBe(3)
  // “d” goes before “c”, then “c” is moved before “d”. It is not new, hence false, but it gets the
  // next free place.
  expect([queue.enqueueOne(beats('d')[0] as never), queue.enqueueOne(beats('c')[0] as never)]).toEqual([
    true,
    false,
  ])
  expect([...running.keys()]).toEqual(['a', 'b'])
  await finish('b')
  expect([...running.keys()]).toEqual(['a', 'c'])
  expect(queue.getState()).toMatchObject({ completedCount: 1, inFlightCount: 2, totalCount: 4 })

  for (const beatId of ['a', 'c', 'd']) await finish(beatId)
  expect(queue.getState()).toMatchObject({ isActive: false, totalCount: 0 })
  expect(DownloadedBeatsManager.getState().downloadedCount).toBe(4)
  expect(queue.enqueue(beats('a'))).toBe(0)
})

test('a beat that somebody waits for has the line to itself, the last one chosen first, and then all others begin anew', async () => {
  const hurry = async (beatId: string, isToSound: boolean) => {
    queue.enqueueOne(beats(beatId)[0] as never)
    queue.hurry(beatId, isToSound)
    await settled()
    return [...running.keys()]
  }
  queue.enqueue(beats('a', 'b', 'c'))
  expect(await hurry('first', true)).toEqual(['first'])
  expect(await hurry('last', true)).toEqual(['last'])
  expect(await hurry('silent', false)).toEqual(['last'])
  // “last” already leads the hurried set, and adding a member again does not move it, so nothing
  // is broken off.
  expect(await hurry('last', false)).toEqual(['last'])
  for (const [beatId, next] of [
    ['last', ['first']],
    ['first', ['silent']],
    ['silent', ['a', 'b']],
  ] as const) {
    await finish(beatId, new Error('cut off'))
    // Sorted because only the pair matters: each beat that is broken off goes to the front of the
    // line, which can turn their order round.
    expect([...running.keys()].sort()).toEqual(next)
  }
  for (const beatId of ['a', 'b', 'c']) await finish(beatId)
  expect(DownloadedBeatsManager.getState().downloadedCount).toBe(3)
})

test('who waits for a beat hears how it went', async () => {
  queue.enqueue(beats('a', 'b', 'c'))
  const outcomes = ['a', 'b', 'c'].map(beatId =>
    queue.awaitBeat(beatId).then(
      () => 'here',
      error => error.message,
    ),
  )
  await finish('a', new Error('cut off'))
  // “b” and “c” fill both places by now, so “d” is the only one that clear() drops.
  queue.enqueue(beats('d'))
  queue.clear()
  await finish('b')
  await finish('c')
  expect(await Promise.all(outcomes)).toEqual(['cut off', 'here', 'here'])
  expect([BeatBusyStore.isBusy('a'), BeatBusyStore.isBusy('d')]).toEqual([false, false])
  await expect(queue.awaitBeat('d')).rejects.toThrow('awaitBeat: d is not queued')
  await expect(queue.awaitBeat('b')).resolves.toBeUndefined()
})

test('a dropped beat tells those who wait for it', async () => {
  queue.enqueue(beats('a', 'b', 'c'))
  const waiting = queue.awaitBeat('c')
  queue.clear()
  await expect(waiting).rejects.toThrow('QueueCleared')
  await finish('a')
  await finish('b')
  expect(queue.getState().isActive).toBe(false)
})

test('looking for the files does not forget a beat that arrives meanwhile', async () => {
  let answer = (_: ReadonlySet<string>) => {}
  jest.spyOn(BeatFileStore, 'whichExist').mockReturnValue(new Promise(resolve => (answer = resolve)))
  // The check begins while “a” is missing, and its answer, that no file exists, comes only after
  // “a” was marked. That stale answer must not win.
  const verified = DownloadedBeatsManager.verifyAgainstFileSystem(['a'])
  await DownloadedBeatsManager.markDownloaded('a')
  answer(new Set())
  await verified
  expect(DownloadedBeatsManager.isDownloaded('a')).toBe(true)
})
