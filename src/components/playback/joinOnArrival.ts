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

/**
 * While the queue is the app's own choice, every beat joins it as soon as it is there to be played. One that was there
 * before and is not in the queue was taken out by the player.
 */
export function joinOnArrival(): void {
  leaveQueueAlone()
  let before: ReadonlySet<string> = new Set()
  const look = () => {
    const present = withBundledBeats(BeatCatalogue.getState().beats).filter(
      ({ beatId }) => DownloadedBeatsManager.isDownloaded(beatId) && !HiddenBeatsManager.has(beatId),
    )
    const known = new Set([...before, ...QueueManager.getState().queue.map(({ beatId }) => beatId)])
    before = new Set(present.map(({ beatId }) => beatId))
    for (const beat of randomOrder(present.filter(({ beatId }) => !known.has(beatId)))) {
      QueueManager.addToQueue(trackOf(beat))
    }
  }
  stops = [DownloadedBeatsManager, BeatCatalogue, HiddenBeatsManager].map(store => store.subscribe(look))
  look()
}
