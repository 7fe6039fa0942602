/*
 * Asks the player to confirm, then writes the default game and playback settings. The answer is
 * true once the writing has begun, not when it is done; a failure is told later in a dialog.
 */
import { confirmDialog } from '@/components/editor'
import { DEFAULT_PREFERENCES, messageOf, PreferencesManager } from '@/core'
import { dialogs } from '@/platform/dialogs'

/**
 * Only keys listed here and in PLAYBACK_KEYS are reset; a setting added to the menu keeps its
 * value until its key joins them.
 */
const GAME_KEYS = [
  'patternId',
  'rhymePatternEnabled',
  'wordList',
  'wordListEnabled',
  'fillMode',
  'beatDuration',
  'customListsMode',
] as const
const PLAYBACK_KEYS = ['skipIntro', 'beatSpeed', 'autoHalfTime', 'autoHalfTimeThreshold'] as const

async function writeDefaults(): Promise<void> {
  const { game, playback } = DEFAULT_PREFERENCES
  const saved = await Promise.all([
    ...GAME_KEYS.map(key => PreferencesManager.setPreference('game', key, game[key])),
    ...PLAYBACK_KEYS.map(key => PreferencesManager.setPreference('playback', key, playback[key])),
  ])
  // A write can answer false instead of throwing, so one false among the eleven answers makes the
  // whole reset count as failed.
  if (saved.includes(false)) throw new Error('the settings could not be saved on this device')
}

/** Answers whether the player wanted it. */
export async function resetChoices(): Promise<boolean> {
  const isMeant = await confirmDialog({
    title: 'Reset to defaults?',
    message:
      'This will reset your Play Menu settings (rhyme pattern, word list, beat options) to the recommended defaults.',
    confirmText: 'Reset',
    destructive: true,
  })
  if (!isMeant) return false
  // They hold at once. The device may take a while to save them, and the player goes on.
  writeDefaults().catch(error =>
    dialogs.tell('Error', `Failed to reset: ${messageOf(error) || 'unknown error'}`),
  )
  return true
}
