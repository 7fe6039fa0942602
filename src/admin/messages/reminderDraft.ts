/*
 * Turns the stored streak reminder into a complete draft for editing, and the draft back into a
 * record for saving. makeDraft fills gaps on the way in, contentOfReminder normalises id, type and
 * version on the way out, and saveReminder adds the times and writes through saveOver. Fields that
 * none of them knows are carried along by spreading.
 */
import { type AuditOptions, FirestoreService } from '@/admin/content'
import { saveOver } from '@/admin/data'
import { FEED_TAG } from '@/admin/kit'
import type { SaveOptions } from '@/components/editor'
import {
  STREAK_REMINDER_DEFAULT_CONFIG,
  STREAK_REMINDER_TYPE,
  type StreakCardTemplate,
  type StreakReminderConfig,
} from '@/components/feed'
import { type Fields, Logger, SERVER_TIME } from '@/core'

export type ReminderState = 'atRisk' | 'lost'

/** Every text is there, whatever is stored. */
export interface ReminderDraft extends StreakReminderConfig {
  states: Record<ReminderState, StreakCardTemplate>
}

/** The stored reminder, completed; the usual one where nothing is stored. Fields of a later version stay. */
export function makeDraft(config: StreakReminderConfig | null): ReminderDraft {
  const usual = STREAK_REMINDER_DEFAULT_CONFIG
  const stored = config ?? usual
  const completed = (state: ReminderState) => {
    // Undefined values are dropped because spreading them would wipe out the usual text. Null is
    // kept as a deliberate choice: { cardTitle: 'Hurry!', heroEmoji: null } keeps its title and
    // its missing emoji, and only the absent cardCta comes from the defaults.
    const known = Object.entries(stored.states?.[state] ?? {}).filter(([, value]) => value !== undefined)
    return { ...usual.states[state], ...Object.fromEntries(known) } as StreakCardTemplate
  }
  return {
    ...stored,
    id: stored.id || usual.id,
    type: stored.type || usual.type,
    enabled: stored.enabled === true,
    states: { atRisk: completed('atRisk'), lost: completed('lost') },
  }
}

/** The reminder as it is stored, without its times. */
export function contentOfReminder(draft: ReminderDraft): ReminderDraft {
  // Both times are taken out so that old values are not written back; saveReminder sets them
  // itself.
  const { createdAt: _, updatedAt: __, ...content } = draft as ReminderDraft & Fields
  const id = draft.id.trim() || STREAK_REMINDER_TYPE
  const schemaVersion = typeof draft.schemaVersion === 'number' ? draft.schemaVersion : 1
  return { ...content, id, type: draft.type || id, schemaVersion }
}

/** Answers with the reminder as it is stored now. */
export async function saveReminder(
  draft: ReminderDraft,
  options: SaveOptions<StreakReminderConfig>,
): Promise<ReminderDraft> {
  const record = contentOfReminder(draft)
  const times: Fields = { updatedAt: SERVER_TIME }
  // A draft that already carries createdAt is written without that field, so a later save does not
  // pass off its own time as the creation time.
  if (!('createdAt' in draft)) times.createdAt = SERVER_TIME
  const saving = {
    resourceType: 'systemMessage',
    id: record.id,
    name: 'Streak Reminder',
    write: (how: AuditOptions) => FirestoreService.saveSystemMessage({ ...record, ...times }, how),
  } as const
  // A rejected save leaves the function here, so neither the log line nor the returned draft can
  // claim success.
  await saveOver(saving, options)
  Logger.info(FEED_TAG, `Saved system message "${record.id}"`)
  return { ...draft, ...record }
}
