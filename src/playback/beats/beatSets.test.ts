/*
 * Checks that favourites and download flags hold up when a write, a first read or a look at the
 * disk goes wrong, and that the built-in beat is copied only when it has to be. The managers are
 * single objects shared by the tests, so storage is cleared and both are destroyed before each
 * one. Failures are made by spies on keyValue and files. What was saved is read straight from
 * localStorage, past the managers, so that a value held only in memory does not pass for a saved
 * one.
 */
import { Logger, StorageService } from '@/core'
import { files } from '@/platform/files'
import { keyValue } from '@/platform/keyValue'
import editions from '../../../beats/editions.json'
import { BeatFileStore } from './BeatFileStore'
import { FavoritesManager } from './BeatIdSet'
import { BUNDLED_BEAT_IDS } from './builtInBeats'
import { DownloadedBeatsManager } from './DownloadedBeatsManager'
import { ensureBundledBeatsOnDisk } from './ensureBundledBeatsOnDisk'

/**
 * Gives null for a key that was never written, since the text 'null' is parsed in its place.
 */
const stored = (key: string) => JSON.parse(localStorage.getItem(`@Lyrivo:${key}`) ?? 'null')

beforeEach(async () => {
  Logger.disableConsole()
  await StorageService.clear()
  FavoritesManager.destroy()
  DownloadedBeatsManager.destroy()
})

test('a favourite that could not be saved is none, so that the next press tries again', async () => {
  await FavoritesManager.add('A001')
  // Only the next write fails; the second press below reaches the real storage again.
  jest.spyOn(keyValue, 'set').mockRejectedValueOnce(new Error('full'))
  expect(await FavoritesManager.toggle('A002')).toBe(false)
  expect(FavoritesManager.getAll()).toEqual(['A001'])
  expect(await FavoritesManager.toggle('A002')).toBe(true)
  expect(stored('favorites').favoriteBeats).toEqual(['A001', 'A002'])
})

test('a press before the favourites were read takes the beat out of them', async () => {
  // Written past the manager, which has read nothing yet: a toggle that began from an empty set
  // would add A001 instead of removing it.
  localStorage.setItem('@Lyrivo:favorites', '{"version":1,"favoriteBeats":["A001","A002"]}')
  await FavoritesManager.toggle('A001')
  expect(stored('favorites').favoriteBeats).toEqual(['A002'])
})

test('looking for files before the flags were read keeps those of other beats', async () => {
  localStorage.setItem('@Lyrivo:downloadedBeats', '{"version":1,"beats":{"A001":true}}')
  // Text that begins with ID3 passes for a sound here, while the 'no sound' of a later test does
  // not.
  await files.writeText(BeatFileStore.getBeatPath('A002'), 'ID3 sound')
  await DownloadedBeatsManager.verifyAgainstFileSystem(['A002'])
  expect(stored('downloadedBeats').beats).toEqual({ A001: true, A002: true })
})

test('a damaged download is none, and the built-in beat is taken anew from the package', async () => {
  const [builtIn = ''] = BUNDLED_BEAT_IDS
  for (const beatId of ['A003', builtIn]) {
    await files.writeText(BeatFileStore.getBeatPath(beatId), 'no sound')
    // Both are flagged as downloaded although their files are bad, so the flags alone cannot give
    // the expected result.
    await DownloadedBeatsManager.markDownloaded(beatId)
  }
  await ensureBundledBeatsOnDisk()
  await DownloadedBeatsManager.verifyAgainstFileSystem(['A003', builtIn])
  expect(stored('downloadedBeats').beats).toEqual({ A003: false, [builtIn]: true })
})

test('a look at the files that failed changes nothing', async () => {
  await DownloadedBeatsManager.markDownloaded('A001')
  jest.spyOn(files, 'list').mockRejectedValue(new Error('busy'))
  await DownloadedBeatsManager.verifyAgainstFileSystem(['A001'])
  expect(DownloadedBeatsManager.isDownloaded('A001')).toBe(true)
})

test('a beat whose flag could not be saved is there all the same', async () => {
  const counts: number[] = []
  DownloadedBeatsManager.subscribe(({ downloadedCount }) => counts.push(downloadedCount))
  // Every write fails from here on, so the flag can live in memory only: false tells that it was
  // not saved, not that the beat is absent.
  jest.spyOn(keyValue, 'set').mockRejectedValue(new Error('full'))
  expect(await DownloadedBeatsManager.markDownloaded('A001')).toBe(false)
  expect([counts.at(-1), DownloadedBeatsManager.isDownloaded('A001')]).toEqual([1, true])
})

test('the built-in beat is copied again when the app brings another sound, and only then', async () => {
  const copy = jest.spyOn(files, 'copy')
  await ensureBundledBeatsOnDisk()
  // Forgets what the first call copied, which depends on what already lay on the disk.
  copy.mockClear()
  await ensureBundledBeatsOnDisk()
  expect(copy).not.toHaveBeenCalled()
  // Changes the imported object in place, so that other modules with the same import see the new
  // edition: placeOnHost now gives /beats/ZLT007.mp3?2.
  Object.assign(editions, { ZLT007: 2 })
  await ensureBundledBeatsOnDisk()
  await ensureBundledBeatsOnDisk()
  expect(copy).toHaveBeenCalledTimes(1)
})
