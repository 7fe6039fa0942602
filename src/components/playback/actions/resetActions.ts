/*
 * Ends the tutorial, clears the statistics, or resets downloads, statistics, settings and tutorial
 * together. The full reset stops the sound first, then works through a fixed list one at a time.
 */
import { Logger, messageOf, PreferencesManager } from '@/core'
import { OnboardingManager, StatsManager } from '@/game'
import { clearBeatCache, PlaybackManager } from '@/playback'
import { TAG } from '../PlaybackState'
import { note } from './note'

const RESETS: readonly (readonly [what: string, reset: () => Promise<boolean>])[] = [
  ['downloaded beats', clearBeatCache],
  ['statistics', () => StatsManager.resetStats()],
  ['settings', () => PreferencesManager.resetToDefaults()],
  ['tutorial', () => OnboardingManager.reset()],
]

/** Rejects, and names what it was, at the first thing that the device does not reset. */
async function resetAndReonboard() {
  note('RESET_AND_REONBOARD')
  // A failed stop is only logged, so that it cannot hold up the reset.
  await PlaybackManager.stop().catch(error =>
    Logger.warn(TAG, 'Error stopping playback during reset (expected if no player loaded)', {
      error: messageOf(error),
    }),
  )
  // The first that answers false ends the run: if the statistics fail, the downloads have already
  // been reset, and the settings and tutorial are not tried.
  for (const [what, reset] of RESETS) {
    if (!(await reset())) throw new Error(`The ${what} could not be reset.`)
  }
  Logger.info(TAG, 'Full reset complete')
}

/** The tutorial's end, and everything from the start. */
export const resetActions = {
  async completeOnboarding(options: { skipped?: boolean } = {}) {
    note('COMPLETE_ONBOARDING', options)
    await StatsManager.completeOnboarding()
  },
  async resetStats() {
    note('RESET_STATS')
    return StatsManager.resetStats()
  },
  resetAndReonboard,
}
