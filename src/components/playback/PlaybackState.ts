import { DEFAULT_PREFERENCES, type Preferences, Store } from '@/core'
import type { SessionFilters, StatsSnapshot } from '@/game'
import { FiltersManager, StatsManager } from '@/game'
import type { BeatClockState, LoopbackState, LoopState, QueueState, Track } from '@/playback'
import { type PlaybackStateName, QueueManager } from '@/playback'

type Clock = Pick<
  BeatClockState,
  'bpm' | 'msPerBeat' | 'currentBeat' | 'currentBar' | 'currentBeatInt' | 'currentBarInt'
>
type Loopback = Pick<LoopbackState, 'loopbackValue' | 'loopbackPointMs'>

export const TAG = '[PlaybackStateProvider]'

/** What screens know of playback, in one record that is replaced on every change. */
export interface PlaybackProviderState extends Clock, Loopback, LoopState, QueueState {
  playbackState: PlaybackStateName
  isPlaying: boolean
  /** Refreshed once a second; for finer steps read `usePlaybackPosition` or the managers. */
  positionMs: number
  durationMs: number
  currentTrack: Track | null
  loopbackEnabled: boolean
  loopbackDestinationMs: number | null
  canActivateLoopback: boolean
  /** True for a moment after every jump. */
  loopbackTriggered: boolean
  favoriteBeats: readonly string[]
  isFavoritesLoaded: boolean
  hiddenBeats: readonly string[]
  isHiddenBeatsLoaded: boolean
  downloadedBeats: Readonly<Record<string, boolean>>
  downloadedCount: number
  isDownloadedBeatsLoaded: boolean
  isVerifyingDownloads: boolean
  stats: StatsSnapshot
  isStatsLoaded: boolean
  preferences: Preferences
  isPreferencesLoaded: boolean
  filters: SessionFilters
  isFiltersLoaded: boolean
  /** All managers have started. */
  isInitialized: boolean
  /** What kept a manager from starting, in words for the player. */
  startError: string | null
}

const INITIAL: PlaybackProviderState = {
  playbackState: 'STOPPED',
  isPlaying: false,
  positionMs: 0,
  durationMs: 0,
  currentTrack: null,
  bpm: null,
  msPerBeat: null,
  currentBeat: null,
  currentBar: null,
  currentBeatInt: null,
  currentBarInt: null,
  ...QueueManager.getState(),
  loopEnabled: false,
  loopStartMs: null,
  loopEndMs: null,
  loopbackValue: 4,
  loopbackEnabled: false,
  loopbackPointMs: null,
  loopbackDestinationMs: null,
  canActivateLoopback: false,
  loopbackTriggered: false,
  favoriteBeats: [],
  isFavoritesLoaded: false,
  hiddenBeats: [],
  isHiddenBeatsLoaded: false,
  downloadedBeats: {},
  downloadedCount: 0,
  isDownloadedBeatsLoaded: false,
  isVerifyingDownloads: false,
  stats: StatsManager.getState(),
  isStatsLoaded: false,
  preferences: DEFAULT_PREFERENCES,
  isPreferencesLoaded: false,
  filters: FiltersManager.getFilters(),
  isFiltersLoaded: false,
  isInitialized: false,
  startError: null,
}

class Mirror extends Store<PlaybackProviderState> {
  constructor() {
    super(TAG, INITIAL)
  }

  /** Replaces the record only when one of the values is new, since every screen follows it. */
  set(next: Partial<PlaybackProviderState>): void {
    const keys = Object.keys(next) as (keyof PlaybackProviderState)[]
    if (keys.some(key => !Object.is(next[key], this.state[key]))) this.change(next)
  }
}

export const PlaybackState = new Mirror()
