import { Logger } from '@/core'
import { BeatCatalogue } from '@/game'
import { BeatDownloads, BeatFileStore, BUNDLED_BEAT_IDS, HiddenBeatsManager, QueueManager } from '@/playback'
import { playbackActions } from './playbackActions'
import { downloadFirstBeats, downloadMissedBeats, playDownloadedBeats } from './prepareBeats'
import { startManagers } from './startManagers'

const beats = ['a', 'b'].map(beatId => ({ beatId, url: `https://host/${beatId}` }))

beforeAll(() => {
  Logger.disableConsole()
  return startManagers()
})

beforeEach(() => {
  const catalogue = { ...BeatCatalogue.getState(), beats, published: beats }
  jest.spyOn(BeatCatalogue, 'load').mockResolvedValue(catalogue)
})

test('who left before the first beats had come gets them at the next start', async () => {
  const offer = jest.spyOn(BeatDownloads, 'offer').mockReturnValue(0)
  const onDevice = jest.spyOn(BeatFileStore, 'whichExist')
  const startAgain = async (arrived: string[]) => {
    onDevice.mockResolvedValue(new Set([...BUNDLED_BEAT_IDS, ...arrived]))
    await playDownloadedBeats(() => {})
    await downloadMissedBeats()
    return offer.mock.calls.splice(0).length
  }
  expect(await startAgain([])).toBe(0)
  await downloadFirstBeats()
  offer.mockClear()
  expect(await startAgain([])).toBe(1)
  expect(await startAgain(['a'])).toBe(0)
})

test('the start plays no hidden beat, unless nothing else is there', async () => {
  jest.spyOn(BeatFileStore, 'whichExist').mockImplementation(async beatIds => new Set(beatIds))
  const queued = async () => {
    await playDownloadedBeats(() => {})
    return QueueManager.getState()
      .queue.map(({ beatId }) => beatId)
      .sort()
  }
  for (const beatId of ['a', ...BUNDLED_BEAT_IDS]) await HiddenBeatsManager.add(beatId)
  expect(await queued()).toEqual(['b'])
  await HiddenBeatsManager.add('b')
  expect(await queued()).toEqual([...BUNDLED_BEAT_IDS, 'a', 'b'].sort())
})

test('a beat joins the app’s own queue when it is shown again, but not one that the player took out', async () => {
  jest.spyOn(BeatFileStore, 'whichExist').mockImplementation(async beatIds => new Set(beatIds))
  jest.spyOn(BeatCatalogue, 'getState').mockReturnValue({ ...BeatCatalogue.getState(), beats })
  for (const beatId of HiddenBeatsManager.getAll()) await HiddenBeatsManager.remove(beatId)
  await playDownloadedBeats(() => {})
  const others = () => QueueManager.getState().queue.filter(track => track !== QueueManager.getCurrentTrack())
  const [hidden = '', removed = ''] = others().map(({ beatId }) => beatId)
  QueueManager.removeBeat(removed)
  await playbackActions.toggleHidden(hidden)
  expect(others()).toEqual([])
  await playbackActions.toggleHidden(hidden)
  expect(others().map(({ beatId }) => beatId)).toEqual([hidden])
})
