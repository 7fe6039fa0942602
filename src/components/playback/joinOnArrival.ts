import { randomOrder } from '@/core'
import { BeatCatalogue } from '@/game'
import {
  DownloadedBeatsManager,
  HiddenBeatsManager,
  QueueManager,
  trackOf,
  withBundledBeats,
} from '@/playback'

let stops: (() => void)[] = []

/** The player has made a queue: it stays as it is. */
export function leaveQueueAlone(): void {
  for (const stop of stops) stop()
  stops = []
}

/** While the queue is the app's own choice, every beat joins it as soon as it is on the device. */
export function joinOnArrival(): void {
  leaveQueueAlone()
  const passed = new Set(QueueManager.getState().queue.map(({ beatId }) => beatId))
  const look = () => {
    const arrived = withBundledBeats(BeatCatalogue.getState().beats).filter(
      ({ beatId }) =>
        !passed.has(beatId) && DownloadedBeatsManager.isDownloaded(beatId) && !HiddenBeatsManager.has(beatId),
    )
    for (const beat of randomOrder(arrived)) {
      passed.add(beat.beatId)
      QueueManager.addToQueue(trackOf(beat))
    }
  }
  stops = [DownloadedBeatsManager.subscribe(look), BeatCatalogue.subscribe(look)]
}
