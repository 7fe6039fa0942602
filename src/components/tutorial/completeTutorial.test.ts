/*
 * Checks which beat begins after the tutorial when downloads are marked as arrived by hand. The
 * queue and the sound holder are real, while copying, the catalogue and play are stubbed, so the
 * calls to play tell whether sound would begin.
 */
import { playbackActions, startManagers } from '@/components/playback'
import { Logger } from '@/core'
import { BeatCatalogue } from '@/game'
import { files } from '@/platform/files'
import { BeatPlayerOrchestrator, DownloadedBeatsManager, QueueManager, SoundHolder } from '@/playback'
import { completeTutorial } from './completeTutorial'

const beats = ['a', 'b'].map(beatId => ({ beatId, url: `https://host/${beatId}` }))

test('while the built-in beat stalls, whichever arrives first begins, but over no game and not after "Pause"', async () => {
  Logger.disableConsole()
  await startManagers()
  // A promise that never settles stands for the stalled copy.
  jest.spyOn(files, 'copy').mockReturnValue(new Promise(() => {}))
  const catalogue = { ...BeatCatalogue.getState(), beats }
  jest.spyOn(BeatCatalogue, 'load').mockResolvedValue(catalogue)
  jest.spyOn(BeatCatalogue, 'getState').mockReturnValue(catalogue)
  const play = jest.spyOn(BeatPlayerOrchestrator, 'play').mockResolvedValue()

  await completeTutorial({ skipped: false })
  // While the game holds the sound, "a" may join the queue but must not begin.
  SoundHolder.set('tapPlay')
  await DownloadedBeatsManager.markDownloaded('a')
  expect(QueueManager.getCurrentTrack()?.beatId).toBe('a')
  expect(play).not.toHaveBeenCalled()
  SoundHolder.set('player')
  await DownloadedBeatsManager.markDownloaded('b')
  expect(QueueManager.getState().queue.map(({ beatId }) => beatId)).toEqual(['a', 'b'])
  // One call for two arrivals: only the first one begins, and "b" just lines up behind it.
  expect(play).toHaveBeenCalledTimes(1)

  // Without a current beat, the second round waits for a first arrival again.
  await DownloadedBeatsManager.clearAll()
  playbackActions.clearQueue()
  await completeTutorial({ skipped: false })
  await playbackActions.pause()
  await DownloadedBeatsManager.markDownloaded('b')
  expect(QueueManager.getCurrentTrack()?.beatId).toBe('b')
  // Still the one call from the first round: after the pause "b" is queued in silence.
  expect(play).toHaveBeenCalledTimes(1)
})
