/*
 * Checks which beats are fetched by themselves, which only at the player's wish, and which are
 * removed or replaced. Fake time carries the pauses between attempts, and drained() lets the queue
 * run empty before a test looks at the device. Pauses, removed beats and the mark of a full device
 * live in the modules and outlast a test, so the order of the tests matters and many use beat ids
 * of their own. Only the last test loads the modules afresh.
 */
import { type BeatRecord, Logger } from '@/core'
import { connection } from '@/platform/connection'
import { FileTooLarge, files } from '@/platform/files'
import { BeatFileStore } from '../beats/BeatFileStore'
import { DownloadedBeatsManager } from '../beats/DownloadedBeatsManager'
import { soundAt } from '../beats/soundNames'
import { MetadataService } from '../MetadataService'
import { PlaybackManager } from '../PlaybackManager'
import { QueueManager } from '../queue/QueueManager'
import { BeatDownloadQueueManager as queue } from './BeatDownloadQueueManager'
import { BeatDownloads } from './BeatDownloads'

const [beat, other] = ['A001', 'A002'].map(beatId => ({
  beatId,
  url: `https://beats.example/${beatId}`,
})) as [{ beatId: string; url: string }, { beatId: string; url: string }]
/**
 * Steps of 1 ms let promises and timers take turns while hardly using up the pauses that the tests
 * measure.
 */
const drained = async () => {
  while (queue.getState().isActive) await jest.advanceTimersByTimeAsync(1)
}

beforeEach(() => {
  Logger.disableConsole()
  jest.useFakeTimers()
})
afterEach(() => jest.useRealTimers())

test('a beat that the player removed comes back only when the player wants it', async () => {
  await BeatDownloads.fetchNow(beat)
  expect(DownloadedBeatsManager.isDownloaded(beat.beatId)).toBe(true)

  await BeatDownloads.remove(beat.beatId)
  expect(DownloadedBeatsManager.isDownloaded(beat.beatId)).toBe(false)
  // The removal is remembered, so an offer passes the beat over; fetchAll() below takes that
  // memory back before it queues the beat.
  expect(BeatDownloads.offer([beat])).toBe(0)

  BeatDownloads.fetchAll([beat])
  await drained()
  expect(DownloadedBeatsManager.isDownloaded(beat.beatId)).toBe(true)
  expect([BeatDownloads.canRemove('ZLT007'), BeatDownloads.canRemove(beat.beatId)]).toEqual([false, true])
})

test('a beat that fails is offered again after 8 s, then after growing pauses', async () => {
  jest.spyOn(files, 'download').mockRejectedValue(new Error('cut off'))
  // Each failure doubles the pause, beginning from half of 8000. The margin of 100 ms covers the
  // little time that drained() uses after the failure.
  for (const pauseMs of [8000, 16_000, 32_000]) {
    expect(BeatDownloads.offer([other])).toBe(1)
    await drained()
    await jest.advanceTimersByTimeAsync(pauseMs - 100)
    expect(BeatDownloads.offer([other])).toBe(0)
    await jest.advanceTimersByTimeAsync(100)
  }
})

test('a full device is left alone until the player asks', async () => {
  const download = jest.spyOn(files, 'download')
  download.mockRejectedValueOnce(new DOMException('No room', 'QuotaExceededError'))
  await expect(BeatDownloads.fetchNow(other)).rejects.toThrow('No room')
  // An hour outlasts the longest pause of 600 s, so it is the mark of a full device alone that
  // still holds the offer at 0. Fetching by hand lifts it.
  await jest.advanceTimersByTimeAsync(3_600_000)
  expect(BeatDownloads.offer([other])).toBe(0)
  await BeatDownloads.fetchNow(other)
  expect(DownloadedBeatsManager.isDownloaded(other.beatId)).toBe(true)
})

// An offer does nothing while the device counts as full; the fetchNow() that ends the previous
// test has lifted that mark. The “offer” case sets it again, and fetchAll() lifts it by itself.
test.each(['offer', 'fetchAll'] as const)(
  'the first refusal for lack of room ends all that “%s” began',
  async way => {
    const beats = Array.from({ length: 9 }, (_, index) => ({
      beatId: `F${index}`,
      url: `https://beats.example/F${index}`,
    }))
    const download = jest.spyOn(files, 'download')
    download.mockRejectedValue(new DOMException('No room', 'QuotaExceededError'))
    BeatDownloads[way](beats.slice(1))
    // This hurries F0: the two that run are aborted and go back in line. When F0 is refused, all
    // eight others are dropped before any of them starts again.
    const asked = BeatDownloads.fetchNow(beats[0] as BeatRecord)
    await expect(asked).rejects.toThrow('No room')
    await drained()
    expect(download).toHaveBeenCalledTimes(3) // two at once, and the one that was asked for by itself
  },
)

describe('what waits for its download, or is on its way,', () => {
  const beats = ['W1', 'W2', 'W3', 'W4'].map(beatId => ({ beatId, url: `https://beats.example/${beatId}` }))
  const [first, , third, fourth] = beats as [BeatRecord, BeatRecord, BeatRecord, BeatRecord]
  const isThere = () => beats.map(({ beatId }) => DownloadedBeatsManager.isDownloaded(beatId))
  let arrive: () => void

  beforeEach(async () => {
    await DownloadedBeatsManager.clearAll()
    // Kept before the spy takes its place, so that the replacement can hold each download back and
    // then hand it to the real one.
    const download = files.download
    const arrival = new Promise<void>(resolve => (arrive = resolve))
    jest.spyOn(files, 'download').mockImplementation(async (...way) => {
      await arrival
      await download(...way)
    })
    // W1 and W2 start at once and hang until arrive() is called, while W3 and W4 wait in line; the
    // tests below need both kinds.
    BeatDownloads.fetchAll(beats)
  })

  test('does not come once the player has removed it', async () => {
    await BeatDownloads.remove(first.beatId)
    await BeatDownloads.remove(third.beatId)
    arrive()
    await drained()
    expect(isThere()).toEqual([false, true, false, true])
    // The download was already running when the file was deleted, so the device itself is asked
    // whether anything was written afterwards.
    expect(await BeatFileStore.exists(BeatFileStore.getBeatPath(first.beatId))).toBe(false)
  })

  test('comes as the catalogue has it by then', async () => {
    const better = 'https://beats.example/better'
    QueueManager.setQueue([first, third])
    // W3 is missing from this catalogue and leaves both the download line and the play queue. W4
    // still waits, so its record is exchanged for the one with the new url.
    await BeatDownloads.followCatalogue([...beats.slice(0, 2), { ...fourth, url: better }])
    arrive()
    await drained()
    expect(isThere()).toEqual([true, true, false, true])
    expect(jest.mocked(files.download).mock.lastCall?.[0]).toBe(better)
    expect(QueueManager.getState().queue).toEqual([first])
  })
})

test('a beat that never ends is left alone until the player asks', async () => {
  const endless = { beatId: 'RADIO', url: 'https://radio.example' }
  jest.spyOn(files, 'download').mockRejectedValue(new FileTooLarge())
  expect(BeatDownloads.offer([endless])).toBe(1)
  await drained()
  // Longer than any pause, so what keeps the beat away is that a file too large is noted among the
  // removed ones.
  await jest.advanceTimersByTimeAsync(3_600_000)
  expect(BeatDownloads.offer([endless])).toBe(0)
})

test('a beat whose sound was replaced is fetched anew; the old one plays at its own tempo until then', async () => {
  const old = { ...beat, beatBpm: 90, beatDropMs: 8000, beatEndMs: 90_000 }
  const replaced = { ...old, beatBpm: 120, url: 'https://beats.example/better' }
  const publish = async (...beats: BeatRecord[]) => {
    MetadataService.setCatalogue(new Map(beats.map(record => [record.beatId, record])))
    await BeatDownloads.followCatalogue(beats)
    await drained()
  }
  const tempo = () => MetadataService.getMetadata({ beatId: beat.beatId }).bpm
  const path = BeatFileStore.getBeatPath(beat.beatId)
  await BeatDownloads.fetchNow(old)
  // With this one on the device, the offer further down can count nothing but the replaced sound.
  // It stays in each catalogue, since a beat that is missing there would be dropped.
  await BeatDownloads.fetchNow(other)
  await publish(old, other)
  const sound = soundAt(path)

  const download = jest.spyOn(files, 'download').mockRejectedValueOnce(new Error('No network'))
  await publish(replaced, other)
  expect([DownloadedBeatsManager.isDownloaded(beat.beatId), tempo()]).toEqual([true, 90])
  expect(soundAt(path)).toBe(sound)

  // The first failure costs 8 s here too. After that offer() takes the beat although it counts as
  // downloaded, because its sound was replaced.
  await jest.advanceTimersByTimeAsync(8000)
  expect(BeatDownloads.offer([replaced, other])).toBe(1) // like any other that has failed
  await drained()
  expect(tempo()).toBe(120)
  expect(soundAt(path)).not.toBe(sound)
  await publish(replaced, other)
  // Two calls, the failed one and the good one: publishing the same record again fetches nothing.
  expect(download.mock.calls.map(([url]) => url)).toEqual([replaced.url, replaced.url])
})

test('a sound that cannot be played counts until another has come, which is not replaced again', async () => {
  await BeatDownloads.fetchNow(other)
  await BeatDownloads.followCatalogue([beat, other])
  jest.spyOn(files, 'download').mockRejectedValueOnce(new Error('No network'))
  // The first download fails, so the second round meets the same sound and tries again, without
  // waiting for a pause. The third meets the sound that came instead, and gives up.
  for (const isWorthIt of [true, true, false]) {
    expect(await BeatDownloads.replaceDamaged(other)).toBe(isWorthIt)
    await drained()
    expect(DownloadedBeatsManager.isDownloaded(other.beatId)).toBe(true)
  }
  expect(files.download).toHaveBeenCalledTimes(2)
})

test('the newest beats come by themselves, up to a limit; what the makers withdraw goes, unless it plays', async () => {
  const beats = Array.from({ length: 40 }, (_, index) => ({
    beatId: `N${index}`,
    url: `https://beats.example/N${index}`,
    releaseDate: new Date(2025, 0, index + 1).toISOString(),
  }))
  const isThere = (index: number) => DownloadedBeatsManager.isDownloaded(`N${index}`)
  await DownloadedBeatsManager.clearAll()
  jest.spyOn(connection, 'savesData').mockReturnValueOnce(true)
  expect(BeatDownloads.offer(beats)).toBe(0)
  // Nothing is on the device, so there is room for 30: N10 to N39. Asked again at once, all of
  // them are queued already; once they have come, no room is left.
  expect(BeatDownloads.offer(beats)).toBe(30)
  expect(BeatDownloads.offer(beats)).toBe(0)
  await drained()
  expect([isThere(9), isThere(10), isThere(39), BeatDownloads.offer(beats)]).toEqual([false, true, true, 0])

  // An empty catalogue withdraws nothing; otherwise one that failed to load would wipe the device.
  await BeatDownloads.followCatalogue([])
  expect(isThere(39)).toBe(true)
  const queued = ['ZLT007', 'N38', 'N39'].map(beatId => ({ beatId, uri: BeatFileStore.getBeatPath(beatId) }))
  const [builtIn, playing] = queued
  QueueManager.setQueue(queued, 1)
  jest.spyOn(PlaybackManager, 'getCurrentTrack').mockReturnValue(playing ?? null)
  // N38 and N39 are both withdrawn. N38 stays because it is the current track, ZLT007 because it
  // is built in; N39 leaves the queue, the record and the disk.
  await BeatDownloads.followCatalogue(beats.slice(0, 38))
  expect([isThere(37), isThere(38), isThere(39)]).toEqual([true, true, false])
  expect(QueueManager.getState().queue).toEqual([builtIn, playing])
  expect(await BeatFileStore.exists(BeatFileStore.getBeatPath('N39'))).toBe(false)
})

test('while files are gone with the visit, one beat comes by itself, and any other once it is pressed', async () => {
  // The limit of one is set when the module loads and finds files.lost resolved. So the modules
  // are dropped and the platform replaced before the require below loads them again.
  jest.resetModules()
  const device = { ...jest.requireActual('@/platform/files') }
  device.files = { ...device.files, lost: Promise.resolve() }
  jest.doMock('@/platform/files', () => device)
  const playback: typeof import('@/playback') = require('@/playback')
  const { BeatDownloads, BeatDownloadQueueManager, DownloadedBeatsManager } = playback
  const beats = ['L1', 'L2', 'L3', 'L4'].map(beatId => ({ beatId, url: `https://beats.example/${beatId}` }))
  await DownloadedBeatsManager.clearAll()
  await playback.ensureBundledBeatsOnDisk()
  expect(BeatDownloads.renew(beats)).toBe(1)
  // drained() watches the queue of the first import, not this fresh one.
  while (BeatDownloadQueueManager.getState().isActive) await jest.advanceTimersByTimeAsync(1)
  expect(BeatDownloads.offer(beats)).toBe(0)
  // The single unasked place is used up by L1, but a beat asked for by hand does not go through
  // that limit.
  await BeatDownloads.fetchNow(beats[3] as BeatRecord)
  expect(DownloadedBeatsManager.getState().downloadedCount).toBe(3)
})
