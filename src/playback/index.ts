// Plays beats: engines, clocks, queue, files of beats. No React.

export { AudioSessionBridge, MODE_PLAYBACK, MODE_RECORDING } from './AudioSessionBridge'
export { BeatFileStore } from './beats/BeatFileStore'
export { FavoritesManager, HiddenBeatsManager, RemovedBeatsManager } from './beats/BeatIdSet'
export {
  BUNDLED_BEAT_IDS,
  BUNDLED_BEAT_METADATA,
  beatUrl,
  FALLBACK_BEAT_CATALOG,
  withBundledBeats,
} from './beats/builtInBeats'
export { clearBeatCache } from './beats/clearBeatCache'
export { DownloadedBeatsManager } from './beats/DownloadedBeatsManager'
export { BUNDLED_BEATS, ensureBundledBeatsOnDisk } from './beats/ensureBundledBeatsOnDisk'
export { trackOf } from './beats/trackOf'
export { BPMTracker } from './clocks/BPMTracker'
export { BEATS_PER_BAR, barOfBeat } from './clocks/bars'
export { LoopbackManager } from './clocks/LoopbackManager'
export { LoopManager } from './clocks/LoopManager'
export { TapModeBPMTracker } from './clocks/TapModeBPMTracker'
export { BeatBusyStore } from './downloads/BeatBusyStore'
export { BeatDownloadQueueManager, type DownloadQueueSnapshot } from './downloads/BeatDownloadQueueManager'
export { BeatDownloads } from './downloads/BeatDownloads'
export { AudioEngineModeConfig } from './engines/AudioEngineModeConfig'
export { bufferEngine } from './engines/BufferEngine'
export { engineSlot } from './engines/engineSlot'
export { streamEngine } from './engines/StreamEngine'
export { engineFor } from './engines/swapEngine'
export { MetadataService } from './MetadataService'
export { NO_SOUND } from './noSound'
export { PlaybackManager } from './PlaybackManager'
export { NoOtherBeatLoads, type QueueOptions } from './player/BeatPlayer'
export { BeatPlayerOrchestrator } from './player/BeatPlayerOrchestrator'
export { AS_WRITTEN, introEndMs, planBeat } from './player/beatPlan'
export { giveSoundBack, takeSound } from './player/takeSound'
export { QueueManager, type QueueState, RepeatMode, type RepeatModeName } from './queue/QueueManager'
export { SoundHolder } from './SoundHolder'
export { trackAddress } from './trackAddress'
export * from './types'
