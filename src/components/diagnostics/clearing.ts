/*
 * Clears one kind of stored data per function: downloaded beats, stats, or the event and log
 * history. Each asks first, stops without a message if the user declines, and otherwise reports
 * the outcome in a dialog.
 */
import { confirmDialog } from '@/components/editor'
import { playbackActions } from '@/components/playback'
import { EventBus, Logger } from '@/core'
import { dialogs } from '@/platform/dialogs'
import { clearBeatCache } from '@/playback'

/**
 * Shared so that the three questions look alike; only title and message differ.
 */
const isCertain = (title: string, message: string) =>
  confirmDialog({ title, message, confirmText: 'Clear', destructive: true })

/**
 * The result of clearBeatCache picks the message, so success is reported only when it comes back
 * truthy.
 */
export async function clearDownloads() {
  const question = 'This will delete downloaded beats and reset download state. Continue?'
  if (!(await isCertain('Clear Beat Cache', question))) return
  if (await clearBeatCache()) await dialogs.tell('Success', 'Beat cache cleared')
  else await dialogs.tell('Error', 'Some beats are still on this device. Please try again.')
}

export async function clearStats() {
  const question = 'This will reset all your stats and achievements. Continue?'
  if (!(await isCertain('Clear Stats & Achievements', question))) return
  if (await playbackActions.resetStats()) await dialogs.tell('Success', 'Stats cleared')
  else await dialogs.tell('Error', 'The stats are still on this device. Please try again.')
}

/**
 * Clears both histories, which the question names together. Neither call's result is looked at, so
 * there is one closing message.
 */
export async function clearHistory() {
  const question = 'Are you sure you want to clear all logs and events?'
  if (!(await isCertain('Clear History', question))) return
  EventBus.clearHistory()
  Logger.clearHistory()
  await dialogs.tell('Success', 'History cleared')
}
