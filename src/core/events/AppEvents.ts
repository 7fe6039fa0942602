import type { PreferenceCategory } from '../preferences/defaults'
import type { NamedBeat } from '../records'

/**
 * Every event that somebody listens to, with what it carries.
 * Events that only serve the history are sent without being listed here.
 */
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
  /** The cloud's answer, for which somebody has waited in vain: read the list again. */
  CONTENT_ARRIVED: { collection: string }
  /** The word lists are now those of the cloud: read them again. */
  KEYWORD_PACKS_UPDATED: { source: string; packCount: number }
  LOCK_SCREEN_ENABLED_CHANGED: { enabled: boolean }
  SHOW_REVIEW_POPUP: undefined
  /** Opens the dictionary, at a word if there is one. */
  SHOW_MAGIC_DICTIONARY: { word?: string } | undefined
  /** For developers: shows the celebration at once. */
  SHOW_STREAK_ALERT_DEBUG: { streak?: number; from?: number } | undefined
  GAME_OUTRO_FADE_OUT: { durationMs?: number }
  GAME_OUTRO_FADE_IN: { durationMs?: number }
}

export type AppEventName = keyof AppEvents
