/*
 * Plays out several starts of the app and checks which tempo a beat gets when the catalogue and
 * the sound on the device differ. Each open() builds the playback module anew but hands it the
 * same file module, so files outlive the start while managers do not. publish() holds the download
 * back to read the tempo before and after it arrives.
 */
import type { BeatRecord } from '@/core'
import * as device from '@/platform/files'

type Playback = typeof import('@/playback')

/** The app opens anew and finds what lies on the device. */
async function open(): Promise<Playback> {
  // Otherwise require() would return the managers of the open() before, and two tabs would be one.
  jest.resetModules()
  jest.doMock('@/platform/files', () => device)
  require('@/core').Logger.disableConsole()
  const playback: Playback = require('@/playback')
  await playback.ensureBundledBeatsOnDisk()
  return playback
}

/**
 * One spy serves each opened app, as they share this files object.
 */
const download = jest.spyOn(device.files, 'download')

// The notes lie beside the sounds, so the timings of earlier tests go too.
beforeEach(() => device.files.remove(`${device.files.documentDirectory}beats`))

/** Answers how fast the app takes the beat to be, before and after everything has arrived that it fetches. */
async function publish(
  { BeatDownloads, BeatDownloadQueueManager, MetadataService }: Playback,
  beat: BeatRecord,
) {
  const tempo = () => MetadataService.getMetadata({ beatId: beat.beatId }).bpm
  let arrive = () => {}
  download.mockImplementationOnce(() => new Promise(resolve => (arrive = resolve)))
  MetadataService.setCatalogue(new Map([[beat.beatId, beat]]))
  await BeatDownloads.followCatalogue([beat])
  const before = tempo()
  arrive()
  while (BeatDownloadQueueManager.getState().isActive) await Promise.resolve()
  download.mockReset()
  return [before, tempo()]
}

const timed = (beatId: string, beatBpm: number, url: string): BeatRecord => ({
  beatId,
  beatBpm,
  beatDropMs: 9000,
  beatEndMs: 90_000,
  url,
})

// The first address ends like the packed sound's, so 89 counts at once. The second is another
// sound: the old 88 stays until it has arrived.
test.each([
  ['as the app brings it along, on another host', 'https://cdn.example/beats/ZLT007.mp3', [89, 89]],
  ['with another sound', 'https://cdn.example/media/better.mp3', [88, 89]],
])('the built-in beat is published %s', async (_, url, tempos) => {
  expect(await publish(await open(), timed('ZLT007', 89, url))).toEqual(tempos)
})

// The note beside the file survives the clearing, so 90 holds until the new sound brings 120.
test('after “Delete My Data” a sound that the makers have replaced still has its own tempo', async () => {
  const first = await open()
  await first.BeatDownloads.fetchNow(timed('A001', 90, 'https://beats.example/old'))
  await require('@/core').StorageService.clear()

  const second = await open()
  await second.DownloadedBeatsManager.verifyAgainstFileSystem(['A001'])
  expect(await publish(second, timed('A001', 120, 'https://beats.example/new'))).toEqual([90, 120])
})

// The storage event is sent by hand, and the short wait lets the first tab read the notes.
test('a tab keeps to the sound that another tab has brought onto the device', async () => {
  const [tab, other] = [await open(), await open()]
  await other.BeatDownloads.fetchNow(timed('A002', 90, 'https://beats.example/old'))
  window.dispatchEvent(new StorageEvent('storage', { key: '@Lyrivo:soundChange', storageArea: localStorage }))
  await new Promise(resolve => setTimeout(resolve, 20))
  tab.MetadataService.setCatalogue(new Map([['A002', timed('A002', 120, 'https://beats.example/new')]]))
  expect(tab.MetadataService.getMetadata({ beatId: 'A002' }).bpm).toBe(90)
})
