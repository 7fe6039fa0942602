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

/** Answers with the reminder as it is stored now. */
export async function saveReminder(
  draft: ReminderDraft,
  options: SaveOptions<ReminderDraft>,
): Promise<ReminderDraft> {
  const id = draft.id.trim() || STREAK_REMINDER_TYPE
  const schemaVersion = typeof draft.schemaVersion === 'number' ? draft.schemaVersion : 1
  const record = { ...draft, id, type: draft.type || id, schemaVersion }
  const times: Fields = { updatedAt: SERVER_TIME }
  if (!('createdAt' in draft)) times.createdAt = SERVER_TIME
  const saving = {
    resourceType: 'systemMessage',
    name: 'Streak Reminder',
    draftOf: (stored: Fields | null) => makeDraft(stored as StreakReminderConfig | null),
    contentOf: (edited: ReminderDraft) => ({ ...edited, createdAt: undefined, updatedAt: undefined }),
    write: (how: AuditOptions) => FirestoreService.saveSystemMessage({ ...record, ...times }, how),
  } as const
  await saveOver(saving, options)
  Logger.info(FEED_TAG, `Saved system message "${id}"`)
  return record
}
