/*
 * Checks that a beat resting beneath a guest returns with its queue and position. The queue is the
 * real one; loading, pausing and seeking are stubbed, and the seeks are recorded.
 */
import { playbackActions } from '@/components/playback'
import { BeatPlayerOrchestrator, PlaybackManager, QueueManager, RepeatMode } from '@/playback'
import { keepPausedBeat } from './keepPausedBeat'

test('the beat beneath a guest comes back to its place, with its queue', async () => {
  const seeks: number[] = []
  jest.spyOn(playbackActions, 'pause').mockResolvedValue()
  jest.spyOn(playbackActions, 'seekMs').mockImplementation(async ms => void seeks.push(ms))
  jest.spyOn(BeatPlayerOrchestrator, 'loadCurrentTrack').mockResolvedValue(true)
  jest.spyOn(PlaybackManager, 'getPositionMs').mockReturnValue(12_345)
  // Has to come before the queue is filled: without a current beat there is nothing to go back to.
  expect(keepPausedBeat()).toBeNull()

  QueueManager.setQueue([{ beatId: 'A' }, { beatId: 'B' }], 1)
  QueueManager.addToPriority({ beatId: 'C' })
  QueueManager.setRepeatMode(RepeatMode.ALL)
  const queue = QueueManager.getState()
  // Taken before the guest arrives, since the position is read at this call and not on the way
  // back.
  const goBack = keepPausedBeat()
  QueueManager.setGuest({ beatId: 'tutorial' })
  await goBack?.()
  expect(QueueManager.getCurrentTrack()?.beatId).toBe('B')
  expect([QueueManager.getState(), seeks]).toEqual([queue, [12_345]])
})
