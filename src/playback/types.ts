/** One entry of the queue: a beat record, or part of one, and where its sound lies. */
export interface Track {
  beatId?: string
  id?: string
  trackId?: string
  uri?: string
  localPath?: string
  beatTitle?: string
  title?: string
  name?: string
  beatArtist?: string
  artist?: string
  creator?: string
  beatBpm?: number | string | null
  bpm?: number | string
  tempo?: number | string
  beatDropMs?: number | string | null
  beatEndMs?: number | string | null
  duration?: number | string
  durationMs?: number | string
  durationMillis?: number | string
  coverArt?: string
  artwork?: string
  albumArt?: string
  image?: string
  url?: string
  file?: string
  index?: number
  loop?: boolean
  /** Counted as it is written: pace and half-time are for what is rapped to. */
  keepsTempo?: boolean
  metadata?: TrackMetadata
  /** The rest of a beat record (genres, moods and the like) rides along unread. */
  [field: string]: unknown
}

export interface TrackMetadata {
  id: string | null
  title: string
  artist: string
  bpm: number | null
  durationMs: number | null
  coverArt: string | null
  uri: string | null
  beatDropMs: number | null
  beatEndMs: number | null
}

export const PLAYBACK_STATES = Object.freeze({
  PLAYING: 'PLAYING',
  PAUSED: 'PAUSED',
  STOPPED: 'STOPPED',
  SEEKING: 'SEEKING',
  BUFFERING: 'BUFFERING',
} as const)
export type PlaybackStateName = keyof typeof PLAYBACK_STATES

export interface PlaybackUpdate {
  state: PlaybackStateName
  track: Track | null
  positionMs: number
  durationMs: number
}

/** Timer periods in milliseconds. */
export const POLLING_INTERVALS = Object.freeze({
  bpmTracker: 100,
  playbackManager: 500,
  animatedPlayhead: 250,
  loopbackActive: 33,
  loopbackIdle: 500,
  loopManager: 16.67,
  fadeInterval: 100,
})

/** Games decode the whole beat, and ten minutes take 200 MB. Longer ones are played, but never decoded ahead. */
export const LONG_BEAT_MS = 600_000

export interface LockScreenInfo {
  title: string | null
  artist: string | null
  artworkUrl: string | null
}

/** Times are in seconds. */
export interface AudioEngineState {
  uri: string | null
  index: number | null
  isPlaying: boolean
  position: number
  duration: number
  uiVariant: string
  enabled: boolean
}

export type EngineName = 'stream' | 'buffer'

/** What both engines can do. Times are in seconds, except for `getRawPositionMs`. */
export interface AudioEngine {
  readonly _engineName: EngineName
  /** Current at once: what an operation changed can be read as soon as it returns. */
  readonly state: AudioEngineState
  load(uri: string, index?: number | null, loop?: boolean, info?: LockScreenInfo | null): Promise<void>
  setUIVariant(uiVariant?: string): void
  setEnabled(enabled?: boolean): void
  mute(): void
  unmute(): void
  setVolume(volume: number): Promise<void>
  setPreviousRoute(route: unknown): void
  getPreviousRoute(): unknown
  play(): Promise<void>
  pause(): Promise<void>
  stop(): Promise<void>
  releaseAll(): Promise<void>
  seekTo(seconds: number): Promise<void>
  /** What is heard now; null when nothing is loaded. */
  getRawPositionMs(): number | null
  setLockScreenEnabled(enabled: boolean): void
  /** Only the decoded-buffer engine has these three. */
  preloadNext?(uri: string): Promise<void>
  primeFromCache?(uri: string): boolean
  closeContext?(): void
}

/** Holds the engine that plays; read on every call, so that a swap takes effect at once. */
export interface EngineSlot {
  current: AudioEngine | null
}

/** Bar 1 starts at the beat drop, the bars before it are −1, −2; there is no bar 0. */
export interface BeatClockState {
  bpm: number | null
  barLength: number
  beatDropMs: number
  msPerBeat: number | null
  /** Beats since the drop with their fraction, negative before it. */
  currentBeat: number | null
  currentBar: number | null
  currentBeatInt: number | null
  currentBarInt: number | null
  isActive: boolean
}

export interface TapClockState {
  bpm: number | null
  msPerBeat: number | null
  msPerBar: number | null
  barLength: number
  currentBeat: number
  currentBeatInt: number
  currentBarInt: number
  isActive: boolean
  isPaused: boolean
  minSeekBar: number
}

/** Loop lengths in bars. */
export const LOOPBACK_VALUES = [1, 2, 4, 8, 16, 24, 32] as const

export interface LoopbackState {
  loopbackValue: number
  enabled: boolean
  loopbackPointMs: number | null
  destinationMs: number | null
  canActivate: boolean
  isMonitoring: boolean
}

export interface LoopState {
  loopEnabled: boolean
  loopStartMs: number | null
  loopEndMs: number | null
}

export type EngineMode = 'hybrid' | 'stream_only'
