/*
 * Sets out, as types alone, what a player is handed from outside: the queue, the playback it
 * steers, a source of metadata and a beat clock. All but the queue can be plain objects;
 * `QueueManagerType` is a class with private fields, so only a real instance fits.
 */
import type { QueueManagerType } from '../queue/QueueManager'
import type { PlaybackStateName, PlaybackUpdate, Track, TrackMetadata } from '../types'

/** What the player needs of the playback manager. */
export interface Playback {
  loadTrack(track: Track): Promise<void>
  play(): Promise<void>
  pause(): Promise<void>
  stop(): Promise<void>
  seek(positionMs: number): Promise<void>
  setVolume(volume: number): Promise<void>
  getPositionMs(): number
  getDurationMs(): number
  getState(): PlaybackStateName
  getCurrentTrack(): Track | null
  holds(track: Track): boolean
  retime(track: Track, metadata: TrackMetadata): void
  subscribe(listener: (update: PlaybackUpdate) => void): () => void
}

export interface PlayerParts {
  queueManager: QueueManagerType
  playbackManager: Playback
  metadataService: { getMetadata(track: Track): TrackMetadata }
  beatClock: { setBPM(bpm: number | null, beatDropMs?: number): void }
}
