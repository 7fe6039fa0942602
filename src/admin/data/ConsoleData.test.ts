/*
 * Checks that a maker's own writes show in the console's lists at once, and that the server is
 * read again at the right moments. The first test holds old readings back until newer writes are
 * done, then lets them arrive. The second steps a fake clock and counts the readings. ConsoleData
 * is one store for both tests, so each closes what it opened.
 */
import { FirestoreService, runThrough } from '@/admin/content'
import { type ArtistRecord, Logger, FirestoreService as reads, type WordList } from '@/core'
import { cloudLists } from '@/words'
import { ConsoleData } from './ConsoleData'

const arrivals: (() => void)[] = []

/** Reads at once, and answers when it is told to. */
function slow<Result>(read: () => Promise<Result>) {
  return async () => {
    const found = await read()
    await new Promise<void>(resolve => arrivals.push(resolve))
    return found
  }
}

test('a save shows at once, and no list that was read before takes it away again', async () => {
  Logger.disableConsole()
  // Taken before the spies go in: afterwards FirestoreService.fetchArtists would be the mock,
  // which would then call itself.
  const { fetchArtists, fetchWordLists, importArtist, importWordList, deleteArtist } = FirestoreService
  const close = ConsoleData.open()
  // Both lists must have been read first, because ConsoleData merges news only into a list that is
  // loaded.
  await Promise.all([ConsoleData.refreshQuietly('artist'), ConsoleData.refreshQuietly('wordList')])
  const names = () => ConsoleData.getState().artists.map(({ artistName }) => artistName)
  const nameOfList = () => [
    ConsoleData.getState().wordLists.find(({ id }) => id === 'elementary')?.name,
    cloudLists()?.getPack('elementary')?.name,
  ]
  jest.spyOn(FirestoreService, 'fetchArtists').mockImplementation(slow<ArtistRecord[]>(fetchArtists))
  jest.spyOn(reads, 'fetchWordLists').mockImplementation(slow<WordList[]>(fetchWordLists))
  const readings = [ConsoleData.refreshQuietly('artist'), ConsoleData.refreshQuietly('wordList')]

  await importArtist({ artistId: 'NOV', artistName: 'Nova' })
  await importWordList({ id: 'elementary', name: 'First' })
  expect([names(), nameOfList()]).toEqual([expect.arrayContaining(['Nova']), ['First', 'First']])
  for (const arrive of arrivals) arrive()
  await Promise.all(readings)
  expect([names(), nameOfList()]).toEqual([expect.arrayContaining(['Nova']), ['First', 'First']])

  await deleteArtist('NOV')
  expect(names()).not.toContain('Nova')
  close()
})

test('long work has its list read once, after its last write, and all others are read a second after theirs', async () => {
  Logger.disableConsole()
  jest.useFakeTimers({ doNotFake: ['queueMicrotask', 'setImmediate', 'nextTick'] })
  const close = ConsoleData.open()
  const wait = (ms: number) => jest.advanceTimersByTimeAsync(ms)
  // Lets the readings of the opening finish before the spies begin to count.
  await wait(5000)
  const readLists = jest.spyOn(reads, 'fetchWordLists')
  const readArtists = jest.spyOn(FirestoreService, 'fetchArtists')
  const calls = () => [readLists, readArtists].map(({ mock }) => mock.calls.length)
  const write = async (name: string) => {
    await FirestoreService.updateWordList('elementary', { name })
    // Longer than the pause of one second before a list is read anew, so a reading that does not
    // wait for the run would fall between two writes.
    await wait(3000)
  }
  await write('One')
  expect(calls()).toEqual([1, 0])
  const run = runThrough(['wordList'], ['Two', 'Three', 'Four'], write)
  await FirestoreService.importArtist({ artistId: 'NOV', artistName: 'Nova' })
  await run
  // Three more writes of word lists added no reading, since the run names that type. The artist
  // list is not part of the run and was read meanwhile.
  expect(calls()).toEqual([1, 1])
  await ConsoleData.refreshQuietly('wordList')
  await wait(5000)
  // The forced reading also cancels the one still pending, so the count goes from 1 to 2 and stays
  // there.
  expect(calls()).toEqual([2, 1])
  close()
})
