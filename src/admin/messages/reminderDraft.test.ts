/*
 * Follows a flawed stored reminder through makeDraft, the editor and saveReminder, then reads it
 * back to see that unknown fields survive.
 */
import { Editor } from '@/components/editor'
import { STREAK_REMINDER_DEFAULT_CONFIG, type StreakReminderConfig } from '@/components/feed'
import { CloudTime, FirestoreService, getCloud, Logger } from '@/core'
import { contentOfReminder, makeDraft, type ReminderDraft, saveReminder } from './reminderDraft'

test('a reminder starts with the usual texts, and keeps what it does not know', async () => {
  Logger.disableConsole()
  expect(makeDraft(null)).toEqual(STREAK_REMINDER_DEFAULT_CONFIG)

  const createdAt = CloudTime.fromMs(1)
  // The cast lets in what the type forbids: a string for enabled, a missing lost state and an
  // unknown field, sound.
  const stored = {
    id: 'streakReminder',
    enabled: 'true',
    states: { atRisk: { cardTitle: 'Hurry!', heroEmoji: null } },
    createdAt,
    sound: 'bell',
  } as unknown as StreakReminderConfig
  await (await getCloud()).commit([
    { kind: 'set', collection: 'systemMessages', id: 'streakReminder', fields: { ...stored } },
  ])
  const draft = makeDraft(stored)
  // Only the boolean true counts as on, so the string 'true' becomes false.
  expect(draft.enabled).toBe(false)
  expect(draft.states.atRisk).toMatchObject({ cardTitle: 'Hurry!', cardCta: 'Play now', heroEmoji: null })

  const editor = new Editor<ReminderDraft, StreakReminderConfig>({
    record: stored,
    toDraft: makeDraft,
    contentOf: contentOfReminder,
    onSave: saveReminder,
  })
  for (const enabled of [false, true]) {
    // The blank id is trimmed to nothing and replaced by the reminder's type. The second round
    // saves over the result of the first.
    editor.edit({ id: ' ', enabled })
    expect(await editor.save()).not.toBeNull()
  }
  const [saved] = await FirestoreService.fetchSystemMessages()
  expect(saved).toMatchObject({
    id: 'streakReminder',
    schemaVersion: 1,
    enabled: true,
    sound: 'bell',
    createdAt,
  })
})
