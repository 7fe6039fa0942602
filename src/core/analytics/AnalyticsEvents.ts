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
}

export type AnalyticsEventName = keyof AnalyticsEvents

export type ParametersOf<Name extends AnalyticsEventName> = AnalyticsEvents[Name] extends EventParameters
  ? [parameters: AnalyticsEvents[Name]]
  : []
