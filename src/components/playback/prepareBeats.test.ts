/*
 * Runs the first start and the later ones over the real managers, while the catalogue, the
 * downloads and the check for files are replaced. The managers are shared by all tests, so a mark
 * made in one is still there in the next: one test hides every beat, and the last one has to show
 * them again before it begins.
 */
import { Logger } from '@/core'
import { BeatCatalogue } from '@/game'
import { files } from '@/platform/files'
import {
  BeatFileStore,
  BeatPlayerOrchestrator,
  BUNDLED_BEAT_IDS,
  DownloadedBeatsManager,
  FavoritesManager,
  HiddenBeatsManager,
  QueueManager,
  RemovedBeatsManager,
} from '@/playback'
import { playbackActions } from './playbackActions'
import { downloadFirstBeats, downloadMissedBeats, playDownloadedBeats } from './prepareBeats'
import { startManagers } from './startManagers'

const beats = ['a', 'b'].map(beatId => ({ beatId, url: `https://host/${beatId}` }))

/**
 * Each key names a stored record, and its value the field in that record which holds the beat ids.
 */
const MARKS = { favorites: 'favoriteBeats', hiddenBeats: 'hiddenBeats', removedBeats: 'removedBeats' }

beforeAll(() => {
  Logger.disableConsole()
  for (const [key, field] of Object.entries(MARKS)) {
    // Written before the managers start, since they read their records then. For favorites the
    // stored text is {"version":1,"favoriteBeats":["marked"]}.
    localStorage.setItem(`@Lyrivo:${key}`, JSON.stringify({ version: 1, [field]: ['marked'] }))
  }
  return startManagers()
})

beforeEach(() => {
  // "published" is filled as well, because an empty one counts as a weak connection.
  const catalogue = { ...BeatCatalogue.getState(), beats, published: beats }
  jest.spyOn(BeatCatalogue, 'load').mockResolvedValue(catalogue)
})

test('what the player has marked stays so after a new start', () => {
  const managers = [FavoritesManager, HiddenBeatsManager, RemovedBeatsManager]
  expect(managers.map(({ has }) => has('marked'))).toEqual([true, true, true])
})

test('the first beats are asked for until all are there, and then no more', async () => {
  jest.useFakeTimers()
  const download = jest.spyOn(files, 'download').mockRejectedValue(new Error('No network'))
  const isWanted = () => localStorage.getItem('@Lyrivo:firstBeatsWanted')
  // This resolves although every download fails: the first attempts are only offered, and the
  // asking goes on in the background.
  await downloadFirstBeats()
  await jest.advanceTimersByTimeAsync(60_000)
  expect(isWanted()).toBe('true')

  download.mockResolvedValue()
  // Nothing is called again here. The repeated asking has to notice by itself that downloads work
  // now, and then clear the flag.
  await jest.advanceTimersByTimeAsync(120_000)
  expect(beats.map(({ beatId }) => DownloadedBeatsManager.isDownloaded(beatId))).toEqual([true, true])
  expect(isWanted()).toBe('false')
  download.mockClear()
  // Without this the beats would count as present, and the test could not tell whether the flag or
  // their presence held the download back.
  for (const { beatId } of beats) await DownloadedBeatsManager.markNotDownloaded(beatId)
  await downloadMissedBeats()
  expect(download).not.toHaveBeenCalled()
  jest.useRealTimers()
})

test('the start plays no hidden beat, unless nothing else is there', async () => {
  jest.spyOn(BeatFileStore, 'whichExist').mockImplementation(async beatIds => new Set(beatIds))
  // The queue is filled in random order, so the ids are sorted before they are compared.
  const queued = async () => {
    await playDownloadedBeats(() => {})
    return QueueManager.getState()
      .queue.map(({ beatId }) => beatId)
      .sort()
  }
  for (const beatId of ['a', ...BUNDLED_BEAT_IDS]) await HiddenBeatsManager.add(beatId)
  expect(await queued()).toEqual(['b'])
  // With "b" hidden too, no shown beat is left, and the start falls back to all that are present.
  await HiddenBeatsManager.add('b')
  expect(await queued()).toEqual([...BUNDLED_BEAT_IDS, 'a', 'b'].sort())
})

test('a beat whose file has gone since the last visit is fetched again', async () => {
  await DownloadedBeatsManager.markDownloaded('a')
  // Only the built-in files exist now. "a" was marked as downloaded a moment ago, so it counts as
  // known but gone.
  jest.spyOn(BeatFileStore, 'whichExist').mockResolvedValue(new Set(BUNDLED_BEAT_IDS))
  const download = jest.spyOn(files, 'download').mockResolvedValue()
  await playDownloadedBeats(() => {})
  expect(download.mock.calls.map(([url]) => url)).toContain('https://host/a')
})

test('a beat joins the app’s own queue when it is shown again, but not one that the player took out', async () => {
  jest.spyOn(BeatPlayerOrchestrator, 'play').mockResolvedValue()
  jest.spyOn(BeatFileStore, 'whichExist').mockImplementation(async beatIds => new Set(beatIds))
  jest.spyOn(BeatCatalogue, 'getState').mockReturnValue({ ...BeatCatalogue.getState(), beats })
  for (const beatId of HiddenBeatsManager.getAll()) await HiddenBeatsManager.remove(beatId)
  await playDownloadedBeats(() => {})
  // The order is random, so the test takes its two beats from whatever waits behind the current
  // one instead of naming them.
  const others = () => QueueManager.getState().queue.filter(track => track !== QueueManager.getCurrentTrack())
  const [hidden = '', removed = ''] = others().map(({ beatId }) => beatId)
  QueueManager.removeBeat(removed)
  await playbackActions.toggleHidden(hidden)
  expect(others()).toEqual([])
  await playbackActions.toggleHidden(hidden)
  // The beat taken out with removeBeat must stay out, though it is downloaded and not hidden.
  expect(others().map(({ beatId }) => beatId)).toEqual([hidden])

  const sounding = QueueManager.getCurrentTrack()?.beatId ?? ''
  // The current track is left out by identity, so a second track made for the same beat would show
  // up among the others.
  for (const _ of ['hidden', 'shown']) await playbackActions.toggleHidden(sounding)
  expect(others().map(({ beatId }) => beatId)).toEqual([hidden])
})
