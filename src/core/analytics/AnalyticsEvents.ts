/*
 * Ties each event name to the parameters it carries, so that the compiler checks calls to the
 * manager's track. Names and argument lists are derived from the one interface, and a new event
 * needs only an entry there.
 */
import type { EventParameters } from './types'

/** Every usage event with what it tells. */
export interface AnalyticsEvents {
  app_open: { is_first_session: boolean }
  analytics_opt_in: undefined
  onboarding_started: undefined
  onboarding_step_viewed: { stepId: string }
  onboarding_step_completed: { stepId: string }
  onboarding_skipped: { atStepId: string }
  onboarding_completed: { skipped: boolean; replay: boolean }
  onboarding_beat_download_started: { beat_count: number }
  game_session_started: { game_mode: string; pattern_id: string; fill_mode: string }
  game_session_ended: { total_bars: number; from_onboarding: boolean }
  // Not sent yet.
  app_background: undefined
  app_foreground: undefined
  onboarding_beat_download_completed: undefined
  game_bars_played: undefined
  feature_rhyme_dictionary_used: undefined
  feature_pattern_builder_opened: undefined
  feature_random_word_used: undefined
  feature_camera_mode_started: undefined
  feature_tap_mode_started: undefined
  beat_favorited: undefined
  beat_played: undefined
  daily_streak_achieved: undefined
  analytics_opt_out: undefined
}

/** What can be told of a player as a whole. */
export const UserProperties = {
  APP_VERSION: 'app_version',
  ONBOARDING_COMPLETED: 'onboarding_completed',
  TOTAL_BARS_PLAYED: 'total_bars_played_bucket',
} as const

export type AnalyticsEventName = keyof AnalyticsEvents

/**
 * An entry of undefined gives an empty list, so 'analytics_opt_in' takes no second argument while
 * 'app_open' demands one. Values must fit EventParameters: an entry with an array in it would fall
 * into the empty branch too, and its parameters could not be passed.
 */
export type ParametersOf<Name extends AnalyticsEventName> = AnalyticsEvents[Name] extends EventParameters
  ? [parameters: AnalyticsEvents[Name]]
  : []
