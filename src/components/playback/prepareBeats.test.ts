import { Logger } from '@/core'
import { BeatCatalogue } from '@/game'
import { BeatFileStore, BUNDLED_BEAT_IDS, HiddenBeatsManager, QueueManager } from '@/playback'
import { playDownloadedBeats } from './prepareBeats'
import { startManagers } from './startManagers'

test('the start plays no hidden beat, unless nothing else is there', async () => {
  Logger.disableConsole()
  await startManagers()
  const beats = ['a', 'b'].map(beatId => ({ beatId, url: `https://host/${beatId}` }))
  jest
    .spyOn(BeatCatalogue, 'load')
    .mockResolvedValue({ ...BeatCatalogue.getState(), beats, published: beats })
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
