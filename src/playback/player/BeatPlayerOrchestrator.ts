/*
 * Builds the player that other code shares from the queue, sound, metadata and clock objects. It
 * follows queue and settings only after `initialize()`.
 */
import { BPMTracker } from '../clocks/BPMTracker'
import { MetadataService } from '../MetadataService'
import { PlaybackManager } from '../PlaybackManager'
import { QueueManager } from '../queue/QueueManager'
import { BeatPlayer } from './BeatPlayer'

export const BeatPlayerOrchestrator = new BeatPlayer({
  queueManager: QueueManager,
  playbackManager: PlaybackManager,
  metadataService: MetadataService,
  beatClock: BPMTracker,
})
