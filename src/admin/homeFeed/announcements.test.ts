/*
 * Tests the announcement draft from typing to storage. The first tests call the pure functions for
 * ids, validation, records and the save question. The later ones run a real `Editor`, first for
 * edits to data rows and then for saving through `saveAnnouncement` and reading the result from
 * the cloud store. The last test depends on its order, since each step works on the post that the
 * previous one left behind.
 */
import { renderHook } from '@testing-library/react'
import { AuditContext, FirestoreService } from '@/admin/content'
import { Editor, typing } from '@/components/editor'
import { type CloudTime, getCloud, Logger } from '@/core'
import {
  type AnnouncementDraft,
  makeInitial,
  type StoredAnnouncement,
  slugify,
  toRecord,
  validate,
  withTitle,
} from './announcementDraft'
import { saveQuestion } from './questions'
import { saveAnnouncement } from './saveAnnouncement'
import { useDetailEdits } from './useDetailEdits'

/**
 * Starts from the defaults of a new announcement, so a case names only the fields it is about.
 */
const draftOf = (changes: Partial<AnnouncementDraft>) => ({ ...makeInitial(null), ...changes })

// The last row reaches the limit: its slug has 61 characters, and cutting it to 60 leaves the
// hyphen at the end.
test.each([
  ['Beat Drop & Contest!', 'beat-drop-n-contest'],
  ['  Summer Contest 2025', 'summer-contest-2025'],
  ['!!!', ''],
  [`${'a'.repeat(59)} b`, `${'a'.repeat(59)}-`],
])('the title "%s" gives the id "%s"', (title, id) => expect(slugify(title)).toBe(id))

test('a new id follows the title until somebody types one', () => {
  const typed = (draft: AnnouncementDraft, title: string, isNew = true) => withTitle(title, isNew)(draft).id
  expect(typed(draftOf({ id: 'old' }), 'New title')).toBe('new-title')
  // "!!!" has an empty slug, so the id that was there stays.
  expect(typed(draftOf({ id: 'old' }), '!!!')).toBe('old')
  expect(typed(draftOf({ id: 'mine', hasOwnId: true }), 'New title')).toBe('mine')
  // With `isNew` false the id is fixed, even though `hasOwnId` is false.
  expect(typed(draftOf({ id: 'stored' }), 'New title', false)).toBe('stored')
})

// Each row passes the checks before the one it expects to fail. The title "!!!" gets as far as the
// id because the draft is built directly, without `withTitle`, and its id is still empty.
// 'Promo_1' shows that capitals and underscores are allowed in an id, while the space in 'promo 1'
// is not.
test.each<[Partial<AnnouncementDraft>, RegExp | null]>([
  [{}, /^Title/],
  [{ title: '!!!' }, /^ID is required/],
  [{ title: 'A', id: 'promo 1' }, /^ID must contain/],
  [{ title: 'A', id: 'Promo_1' }, null],
  [{ title: 'A', id: 'a', cta: { label: 'Go', kind: 'url', target: null } }, /^CTA target/],
  [{ title: 'A', id: 'a', cta: { label: '', kind: 'dismiss', target: null } }, /^CTA label/],
])('%j is stored unless %p', (changes, problem) => {
  const answer = validate(draftOf(changes), true)
  if (problem) expect(answer).toMatch(problem)
  else expect(answer).toBeNull()
})

test('what is stored reads the same the next time', () => {
  // Covers the values that change on the way to storage: a title with spaces around it, a blank
  // subtitle, an empty list and a date that cannot be read.
  const written = draftOf({
    id: 'a',
    title: ' A ',
    subtitle: '  ',
    dataRows: [],
    publishedAt: new Date('2026-03-05T00:00:00Z'),
    expiresAt: 'soon',
  })
  const record = toRecord(written, 'a')
  expect(record).toMatchObject({ title: 'A', subtitle: null, dataRows: null, expiresAt: null })
  // A day without a time must last until its final millisecond in UTC.
  const lastDay = toRecord(makeInitial({ expiresAt: '2026-05-10' }), 'a').expiresAt as CloudTime
  expect(lastDay.toDate().toISOString()).toBe('2026-05-10T23:59:59.999Z')
  expect((record.publishedAt as CloudTime).toDate()).toEqual(written.publishedAt)
  // Null texts become '' in the draft and null again in the record, so a second pass must change
  // nothing.
  expect(toRecord(makeInitial(record), 'a')).toEqual(record)
})

// Expiry on the publish day still leaves that day, because it counts until 23:59:59.999. Expiry on
// 2099-05-31 ends one millisecond before the publish date, so nobody would see the post. Without a
// publish date the current time is the start, and 2026-01-01 must already lie behind it.
test.each([
  ['2099-06-01', null, 'will be live'],
  ['2099-06-01', '2099-06-01', 'will be live'],
  ['2099-06-01', '2099-05-31', 'will not be live'],
  [null, '2026-01-01', 'will not be live'],
])('published on %s and expired on %s, a post %s', (publishedAt, expiresAt, prospect) => {
  const draft = draftOf({ title: 'A', publicList: true, publishedAt, expiresAt })
  expect(saveQuestion(draft).message).toContain(prospect)
})

test('what is being typed stays in its row when another one goes', () => {
  const editor = new Editor<AnnouncementDraft, StoredAnnouncement>({
    record: { id: 'a', dataRows: ['Tempo', 'Key', 'Mood'].map(label => ({ label, value: '' })) },
    toDraft: makeInitial,
    onSave: jest.fn(),
  })
  const edits = renderHook(() => useDetailEdits(editor, false, () => {})).result.current
  // Text is still being typed into row 1, "Key", when row 0 is removed and "Key" moves up to index
  // 0. The text has to end up there and not in "Mood", which now has index 1.
  const end = typing.begin(() => edits.onEditDataRow(1, 'value', 'F minor'))
  edits.onRemoveDataRow(0)
  end()
  expect(editor.getState().draft.dataRows).toEqual([
    { label: 'Key', value: 'F minor' },
    { label: 'Mood', value: '' },
  ])
})

/**
 * Opens an editor on `stored`, or on a new post for null, and returns a function that edits and
 * saves. That function resolves to the saved announcement, or to the editor's error when the save
 * gives nothing back, so a test can check either outcome.
 */
function open(stored: StoredAnnouncement | null) {
  const editor = new Editor<AnnouncementDraft, StoredAnnouncement>({
    record: stored,
    toDraft: makeInitial,
    contentOf: draft => toRecord(draft, draft.id),
    onSave: (draft, options) => saveAnnouncement(draft, stored, options),
  })
  return async (changes: Partial<AnnouncementDraft>) => {
    editor.edit(changes)
    return (await editor.save()) ?? editor.getState().error
  }
}

test('a new post replaces nothing, and a saved one leaves the trash', async () => {
  Logger.disableConsole()
  AuditContext.setActor({ uid: 'owner', role: 'owner' })
  // Reads the document afresh on each call, so the checks see what was really written and not the
  // editor's copy.
  const stored = async () => (await (await getCloud()).get('announcements', 'party'))?.fields
  const cta = { label: 'Play', kind: 'navigate', target: 'PlayMenu', params: { mode: 'tap' } } as const
  const first = (await open(null)({ id: 'party', title: 'Party', cta })) as StoredAnnouncement
  // Remembered to show that a later save leaves the creation time alone.
  const { createdAt } = (await stored()) ?? {}
  await FirestoreService.softDeleteAnnouncement('party')

  // A post in the trash still occupies its id, so a new one with the same id is refused and the
  // trashed document stays as it was.
  expect(await open(null)({ id: 'party', title: 'Other' })).toContain('taken already')
  expect(await stored()).toMatchObject({ title: 'Party', deletedAt: expect.anything() })

  // `first` was returned before the post went to the trash, and saving it brings the post back.
  // With `params` undefined, the stored `params` of the former target must disappear rather than
  // survive the save.
  await open(first)({ title: 'Big party', cta: { ...cta, target: 'BeatLibrary', params: undefined } })
  const saved = await stored()
  expect(saved).toMatchObject({ title: 'Big party', createdAt, cta: { target: 'BeatLibrary' } })
  expect(saved).not.toHaveProperty('deletedAt')
  expect(saved?.cta).not.toHaveProperty('params')
})
