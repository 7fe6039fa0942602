// Plays beats: engines, clocks, queue, files of beats. No React except thin hooks.

export { BeatFileStore } from './beats/BeatFileStore'
export { BeatIdSet, FavoritesManager, HiddenBeatsManager } from './beats/BeatIdSet'
export {
  BUNDLED_BEAT_IDS,
  BUNDLED_BEAT_METADATA,
  beatUrl,
  FALLBACK_BEAT_CATALOG,
  withBundledBeats,
} from './beats/catalogue'
export { clearBeatCache } from './beats/clearBeatCache'
export { DownloadedBeatsManager, type DownloadedBeatsState } from './beats/DownloadedBeatsManager'
export { ensureBundledBeatsOnDisk } from './beats/ensureBundledBeatsOnDisk'
export { BeatBusyStore } from './downloads/BeatBusyStore'
export { BeatDownloadQueueManager, type DownloadQueueSnapshot } from './downloads/BeatDownloadQueueManager'
export { QueueManager, type QueueState, RepeatMode, type RepeatModeName } from './queue/QueueManager'
export * from './types'
