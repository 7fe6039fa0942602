import type { PreferenceCategory } from '../preferences/defaults'
import type { NamedBeat } from '../records'

/** Every event that somebody listens to, with what it carries. */
export interface AppEvents {
  /** Everything stored is gone: drop your copy, cancel what is about to be saved, return to defaults. */
  STORAGE_CLEARED: undefined
  PREFERENCES_LOADED: undefined
  PREFERENCE_CHANGED: { category: PreferenceCategory; key: string; value: unknown }
  PREFERENCES_RESET: { category?: PreferenceCategory }
  /** The playing beat has reached another bar; bars before the drop are negative. */
  BAR_CHANGED: { bar: number; beat: number; bpm?: number | null; positionMs?: number }
  BEAT_CHANGED: { bar: number; beat: number; bpm?: number | null; positionMs?: number }
  BPM_CHANGED: { bpm: number | null; beatDropMs: number; msPerBeat: number | null }
  /** The beat clock has read the sound anew. */
  BPM_RESYNC: undefined
  /** From the engine that plays; positions are in seconds. */
  AUDIO_PLAYING: { position: number; engine: string }
  AUDIO_PAUSED: { position: number; engine: string }
  AUDIO_STOPPED: { position: number; engine: string }
  /** The file has come to its end by itself. */
  AUDIO_ENDED: { position: number; engine: string }
  AUDIO_SEEKED: { toPosition: number; engine: string }
  /** From the clock of tap play. */
  TAP_MODE_STARTED: undefined
  TAP_MODE_PAUSED: undefined
  TAP_MODE_RESET: undefined
  TAP_MODE_SEEKED: { bar: number; beat: number }
  TAP_MODE_BPM_CHANGED: { bpm: number | null; msPerBeat: number | null }
  TAP_MODE_RESYNC: undefined
  BEAT_QUEUE_ITEM_DONE: { beatId: string }
  BEAT_QUEUE_ITEM_FAILED: { beatId: string; error: string; isStorageFull: boolean; isTooLarge: boolean }
  /** Opens the menu of a beat, above whatever screen is open. */
  SHOW_BEAT_MENU: { beat: NamedBeat }
  /** The cloud's answer, for which somebody has waited in vain, or another tab's change: read the list again. */
  CONTENT_ARRIVED: { collection: string }
  /** Rhymes, keywords or patterns can be had now, maybe after somebody has gone on without them. */
  PROVIDERS_READY: undefined
  /** The word lists are now those of the cloud: read them again. */
  KEYWORD_PACKS_UPDATED: { source: string; packCount: number }
  /** The player, or a screen for them, has paused the beat. */
  UI_ACTION_PAUSE: unknown
  UI_ACTION_TOGGLE_PLAY_PAUSE: unknown
  LOCK_SCREEN_ENABLED_CHANGED: { enabled: boolean }
  /** Android takes the app's window down while the code runs on, and may make another one later. */
  WINDOW_CLOSED: undefined
  /** The headphones' button, or the notification's, while something else than the player sounds. */
  MEDIA_KEY_PRESSED: undefined
  SHOW_REVIEW_POPUP: undefined
  /** The tutorial is over, or was skipped. */
  ONBOARDING_COMPLETED: undefined
  /** Opens the dictionary, at a word if there is one. */
  SHOW_MAGIC_DICTIONARY: { word?: string } | undefined
  /** A game is over, and its review follows. */
  GAME_ENDED: undefined
  GAME_RETURNED_TO_MENU: undefined
  /** For developers: shows the celebration at once. */
  SHOW_STREAK_ALERT_DEBUG: { streak?: number; from?: number } | undefined
  /** Taken back when the player goes back to before it. */
  GAME_OUTRO_FADE_OUT: { durationMs?: number; isTakenBack?: boolean }
  GAME_OUTRO_FADE_IN: { durationMs?: number; isTakenBack?: boolean }
}

export type AppEventName = keyof AppEvents

/** Events that nobody listens to. They tell the diagnostics what happened, with whatever helps there. */
export type HistoryEventName =
  | 'BAR_LENGTH_CHANGED'
  | 'BEAT_DOWNLOADED'
  | 'BEAT_HIDDEN'
  | 'BEAT_QUEUE_CLEARED'
  | 'BEAT_QUEUE_DRAINED'
  | 'BEAT_QUEUE_ENQUEUED'
  | 'BEAT_REMOVED'
  | 'BEAT_UNHIDDEN'
  | 'BPM_TRACKER_DESTROYED'
  | 'BPM_TRACKER_INITIALIZED'
  | 'BPM_TRACKING_STARTED'
  | 'BPM_TRACKING_STOPPED'
  | 'DOWNLOADED_BEATS_CLEARED'
  | 'DOWNLOADED_BEATS_LOADED'
  | 'DOWNLOADED_BEATS_VERIFIED'
  | 'DYNAMIC_PATTERN_CHUNK_GENERATED'
  | 'DYNAMIC_PATTERN_RESET'
  | 'FAVORITES_LOADED'
  | 'FAVORITE_ADDED'
  | 'FAVORITE_REMOVED'
  | 'FILTERS_ADVANCED_CLEARED'
  | 'FILTERS_LOADED'
  | 'FILTERS_RESET'
  | 'FILTER_ARTISTS_CHANGED'
  | 'FILTER_BPM_CHANGED'
  | 'FILTER_GENRES_CHANGED'
  | 'FILTER_MOODS_CHANGED'
  | 'FILTER_SORT_CHANGED'
  | 'GAME_FILL_MODE_CHANGED'
  | 'GAME_MODE_CHANGED'
  | 'GAME_PACK_ID_CHANGED'
  | 'GAME_PATTERN_SELECTED'
  | 'GAME_PATTERN_SET'
  | 'GAME_REPLAY_PREPARED'
  | 'GAME_RHYME_SCHEME_CHANGED'
  | 'GAME_STARTED'
  | 'HIDDEN_BEATS_LOADED'
  | 'KEYWORDS_GENERATED'
  | 'KEYWORD_MANAGER_INITIALIZED'
  | 'KEYWORD_PROVIDER_REGISTERED'
  | 'LOCK_SCREEN_ENTERED'
  | 'LOCK_SCREEN_EXITED'
  | 'LOOPBACK_ACTIVATED'
  | 'LOOPBACK_DEACTIVATED'
  | 'LOOPBACK_MANAGER_INITIALIZED'
  | 'LOOPBACK_VALUE_CHANGED'
  | 'ONBOARDING_REPLAY_STARTED'
  | 'ONBOARDING_RESET'
  | 'ORCHESTRATOR_AUTOPLAY_CHANGED'
  | 'ORCHESTRATOR_DESTROYED'
  | 'ORCHESTRATOR_GAME_MODE_CHANGED'
  | 'ORCHESTRATOR_INITIALIZED'
  | 'PATTERN_CLEARED'
  | 'PATTERN_GENERATED'
  | 'PATTERN_MANAGER_INITIALIZED'
  | 'PATTERN_PACKS_UPDATED'
  | 'PATTERN_PROVIDER_REGISTERED'
  | 'PATTERN_SET'
  | 'PROVIDER_INITIALIZED'
  | 'PROVIDER_INIT_START'
  | 'REMOVED_BEATS_LOADED'
  | 'REMOVED_BEAT_ADDED'
  | 'REMOVED_BEAT_WANTED'
  | 'RHYME_LOOKUP_COMPLETE'
  | 'RHYME_MANAGER_INITIALIZED'
  | 'RHYME_PROVIDER_REGISTERED'
  | 'SNAPSHOT_TAKEN'
  | 'STATS_RESET'
  | 'STREAK_CHANGED'
  | 'TAP_MODE_BAR_CHANGED'
  | 'THEME_CHANGED'
  | 'TIMING_END'
  | 'TIMING_START'
  | 'VISUALIZER_DESTROYED'
  | 'VISUALIZER_INITIALIZED'
  | 'VISUALIZER_PAUSED'
  | 'VISUALIZER_PLAYING'
  | 'VISUALIZER_STOPPED'
  | 'VISUALIZER_TAP_MODE_CHANGED'
  | `UI_ACTION_${string}`
