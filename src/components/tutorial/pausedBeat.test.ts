/*
 * Checks that an interrupted beat returns to its position, whether it came from the queue itself
 * or already played in front of it. The queue is real, while the player's calls are stubbed.
 */
import { playbackActions } from '@/components/playback'
import { BeatPlayerOrchestrator, PlaybackManager, QueueManager, RepeatMode } from '@/playback'
import { pausedBeat } from './pausedBeat'

test('what another beat has interrupted comes back to its place, with its queue', async () => {
  const seeks: number[] = []
  jest.spyOn(playbackActions, 'pause').mockResolvedValue()
  jest.spyOn(playbackActions, 'seekMs').mockImplementation(async ms => void seeks.push(ms))
  jest.spyOn(BeatPlayerOrchestrator, 'loadCurrentTrack').mockResolvedValue(true)
  jest.spyOn(PlaybackManager, 'getPositionMs').mockReturnValue(12_345)
  QueueManager.setQueue([{ beatId: 'A' }, { beatId: 'B' }], 1)
  QueueManager.addToPriority({ beatId: 'C' })
  QueueManager.setRepeatMode(RepeatMode.ALL)
  const queue = QueueManager.getState()

  // The first round interrupts "B" from the queue, the second "D" from the temporary queue, which
  // giveBack has to put there again.
  for (const inFront of [[], [{ beatId: 'D' }]]) {
    QueueManager.setTemporaryQueue(inFront)
    const before = QueueManager.getCurrentTrack()
    const interrupted = pausedBeat()
    QueueManager.setTemporaryQueue([{ beatId: 'tutorial' }])
    await interrupted?.giveBack()
    // toBe asks for the very same track object, not just an equal one.
    expect(QueueManager.getCurrentTrack()).toBe(before)
  }
  // One seek for each round, and a queue that equals the snapshot from before both.
  expect([QueueManager.getState(), seeks]).toEqual([queue, [12_345, 12_345]])
})
