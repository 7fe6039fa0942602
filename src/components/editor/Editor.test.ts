/*
 * Checks how an editor keeps typed text apart from stored text while saves succeed, fail, stay
 * unconfirmed or arrive late. `open` builds an editor for a small song record, and each test
 * replaces just the callbacks it is about. An unconfirmed save is played by a promise that stays
 * open after calling `onUnconfirmed`; collected resolvers let a test answer saves in the order it
 * needs. Questions to the player are answered through a mocked dialog.
 */
import { CloudRefusal } from '@/core'
import { dialogs } from '@/platform/dialogs'
import { Editor } from './Editor'
import type { EditorOptions, SaveOptions } from './types'
import { typing } from './typing'

interface Song {
  id: string
  title: string
  words: string
}

const stored: Song = { id: 'one', title: 'One', words: 'night light' }

/**
 * The given options are spread last and so win over these. The default `onSave` plays a store that
 * gives the id "new" to a song without one.
 */
function open(options: Partial<EditorOptions<Song, Song>> = {}) {
  return new Editor<Song, Song>({
    record: stored,
    toDraft: song => song ?? { id: '', title: '', words: '' },
    validate: ({ title }) => (title ? null : 'Title is required'),
    onSave: async song => ({ ...song, id: song.id || 'new' }),
    ...options,
  })
}

/** Answers every question with this button. */
const answer = (text: string | null) => jest.spyOn(dialogs, 'ask').mockResolvedValue(text)

beforeEach(() => jest.useFakeTimers())

test('what is typed during a save is kept, on top of what the store made of the rest', async () => {
  const editor = open({ record: null })
  editor.edit({ title: 'Two' })
  const saving = editor.save()
  // Read before the save is awaited: the editor is busy as soon as `save` has been called.
  expect(editor.getState().isBusy).toBe(true)
  // This edit is not part of what was sent. The answer brings the id, and these words stay on top
  // of it.
  editor.edit({ words: 'sight' })
  await saving
  expect(editor.getState()).toMatchObject({
    draft: { id: 'new', title: 'Two', words: 'sight' },
    isBusy: false,
    isSaved: true,
  })
  // The save succeeded, yet "sight" has not been stored, so saved and dirty hold at the same time.
  expect(editor.isDirty()).toBe(true)
  // The saved mark is temporary and has gone after 1.5 seconds.
  jest.advanceTimersByTime(1500)
  expect(editor.getState().isSaved).toBe(false)
})

test('what others have stored shows where nothing was typed, and an own save shows as arrived', async () => {
  const editor = open({
    // The promise never settles, so `save` can finish only because of `onUnconfirmed`.
    onSave: (_, { onUnconfirmed }) =>
      new Promise(() => {
        onUnconfirmed(new Error('Not confirmed'))
      }),
  })
  const theirs = { ...stored, words: 'theirs' }
  editor.follow(theirs)
  expect(editor.getState().draft).toEqual(theirs)

  editor.edit({ title: 'Mine' })
  await editor.save()
  editor.edit({ words: 'mine' })
  // "Later" is not the title that was sent, so this record does not count as the arrival of the
  // save: the stored text and the draft stay as they were.
  editor.follow({ ...theirs, title: 'Later' })
  expect(editor.getState()).toMatchObject({ stored: theirs, draft: { title: 'Mine', words: 'mine' } })
  // Now the title matches what was sent. The save counts as arrived, which empties `sent` and
  // clears the error.
  editor.follow({ ...theirs, title: 'Mine' })
  expect(editor.getState()).toMatchObject({ stored: { title: 'Mine' }, sent: [], error: null, isSaved: true })

  // Drops only what was typed after the save: the title is stored by now, and the words return to
  // the stored ones.
  editor.drop()
  expect(editor.getState().draft).toMatchObject({ title: 'Mine', words: 'theirs' })
  // When the record ends, the draft has no stored counterpart. The editor counts as new and its
  // text as unsaved, although nothing was typed since the drop.
  editor.followEnd()
  expect([editor.getState().isNew, editor.isDirty()]).toEqual([true, true])
})

test.each([{}, { words: 'sight' }])(
  'a save that arrives after its text was dropped, or its tab closed, shows under what was typed since: %p',
  async typed => {
    const dropped = open({
      onSave: (_, { onUnconfirmed }) => new Promise(() => onUnconfirmed(new Error('Not confirmed'))),
    })
    dropped.edit({ title: 'Two' })
    await dropped.save()
    const reopened = open()
    // Plays a reopened tab: the second editor knows of the open save only through the `sent` list
    // handed to it.
    reopened.resume({ id: 'one', typed: {}, before: {}, sent: dropped.getState().sent })
    dropped.drop()
    for (const editor of [dropped, reopened]) {
      // Until the save arrives, both editors show the stored title and not the one that was sent.
      expect(editor.getState().draft).toEqual(stored)
      editor.edit(typed)
      editor.follow({ ...stored, title: 'Two' })
      // The arriving title shows in either case, and words typed in the meantime lie on top of it.
      expect(editor.getState().draft).toEqual({ ...stored, title: 'Two', ...typed })
    }
  },
)

test('after a save the fields keep their blanks, until the record is shown as it is stored', async () => {
  const editor = open({
    // Compared by content, "Two " and "Two" are equal, so the trimmed answer gives no reason to
    // change the field under the player's hands.
    contentOf: ({ title }) => title.trim(),
    onSave: async song => ({ ...song, title: song.title.trim() }),
  })
  editor.edit({ title: 'Two ' })
  await editor.save()
  expect(editor.getState().draft.title).toBe('Two ')
  editor.drop()
  expect(editor.getState().draft.title).toBe('Two')
})

test('a save that is not confirmed keeps its id, and a late answer still counts', async () => {
  // One resolver per save, in the order of saving, so that the second can be answered before the
  // first.
  const answers: ((song: Song) => void)[] = []
  const onStored = jest.fn()
  const onSave = jest.fn(
    (_: Song, { onUnconfirmed }: SaveOptions<Song>) =>
      new Promise<Song>(resolve => {
        answers.push(resolve)
        onUnconfirmed(new Error('Not confirmed'))
      }),
  )
  // An id is made only where there is none. "Two" gives "two", and the later title "Three" must
  // not change it, or the same song would be stored twice.
  const withId = (song: Song) => ({ ...song, id: song.id || song.title.toLowerCase() })
  const editor = open({ record: null, withId, onSave, onStored })
  editor.edit({ title: 'Two' })
  // An unconfirmed save yields null, as its outcome is open, and frees the editor for another try.
  expect(await editor.save()).toBeNull()
  expect(editor.getState()).toMatchObject({ error: 'Not confirmed', isBusy: false })

  editor.edit({ title: 'Three' })
  await editor.save()
  const [first, second] = onSave.mock.calls
  expect(first?.[0]).toEqual({ id: 'two', title: 'Two', words: '' })
  expect(second?.[0]).toEqual({ id: 'two', title: 'Three', words: '' })
  // Both records have the same id. `knows` accepts the one that this editor sent itself and
  // rejects one with somebody else's title.
  const known = [first?.[0], { id: 'two', title: 'Theirs', words: '' }]
  expect(known.map(song => second?.[1].knows(song as Song))).toEqual([true, false])

  editor.edit({ words: 'sight' })
  // The newest save is answered first. The two awaits give the promise chain the turns it needs to
  // take the answer in.
  answers[1]?.({ id: 'two', title: 'Three', words: '' })
  await Promise.resolve()
  await Promise.resolve()
  answers[0]?.({ id: 'two', title: 'Two', words: '' }) // it is older than what is stored
  await Promise.resolve()
  // The older answer came after the newer one and is not reported, since it would put "Two" back
  // over "Three".
  expect(onStored).toHaveBeenCalledTimes(1)
  expect(editor.getState()).toMatchObject({
    error: null,
    isSaved: true,
    draft: { title: 'Three', words: 'sight' },
  })
})

// An empty refusal stands for the case in which the newest save is confirmed later on.
test.each([
  ['arrives', ''],
  ['is refused', 'Taken'],
])('the answer to an older save says nothing of the newest, which %s', async (_, refusal) => {
  const answers: ((song: Song) => void)[] = []
  const onStored = jest.fn()
  const editor = open({
    onStored,
    onSave: (song, { onUnconfirmed }) =>
      new Promise((resolve, reject) => {
        answers.push(() => resolve(song))
        // The resolver is added before this check, so the length is 2 at the second save, and only
        // that one is refused. The first always stays unconfirmed.
        if (refusal && answers.length > 1) reject(new CloudRefusal('denied', refusal))
        else onUnconfirmed(new Error('Not confirmed'))
      }),
  })
  for (const title of ['Two', 'Three']) {
    editor.edit({ title })
    await editor.save()
  }
  // Answers come oldest first. After a refusal only the older save is left to answer, so the loop
  // runs once.
  for (const isNewest of [false, true].slice(0, refusal ? 1 : 2)) {
    // Each resolver returns the song of its own save; the argument is there for the type alone.
    answers.shift()?.(stored)
    await jest.advanceTimersByTimeAsync(0)
    // The answer to "Two" must leave the message about "Three" in place, whether that is "Taken"
    // or "Not confirmed".
    const error = isNewest ? null : refusal || 'Not confirmed'
    expect(editor.getState()).toMatchObject({ error, isSaved: isNewest, draft: { title: 'Three' } })
  }
  // Here the older answer arrives before the newer one, so it is reported as well.
  expect(onStored.mock.calls.map(([{ title }]) => title)).toEqual(refusal ? ['Two'] : ['Two', 'Three'])
})

test('an id that was refused is given anew, and one that may be stored is not', async () => {
  let next = 1
  const onSave = jest
    .fn()
    .mockRejectedValueOnce(new CloudRefusal('exists', 'Taken'))
    .mockImplementationOnce(async (_, { onUnconfirmed }) => {
      // The save first becomes unconfirmed and then fails, so the song may have been stored under
      // this id all the same.
      onUnconfirmed(new Error('The line broke'))
      throw new Error('The line broke')
    })
    .mockImplementation(async (song: Song) => song)
  const editor = open({ record: null, withId: song => ({ ...song, id: song.id || `new${next++}` }), onSave })
  editor.edit({ title: 'Two' })
  // The first save tries "new1", is refused, and the draft loses that id. The second takes "new2"
  // and keeps it, because the song may exist, and the third succeeds with it. A fresh id there
  // could leave two copies.
  for (const id of ['', 'new2', 'new2']) {
    await editor.save()
    expect(editor.getState().draft.id).toBe(id)
  }
})

test('a save leaves the rows and the texts under the fields as they are', async () => {
  interface List {
    name: string
    rows: string[]
  }
  // The stored form has fewer rows than the draft: `['', 'bad', 'cake']` becomes `['bad',
  // 'cake']`. Rows therefore cannot be matched by place, since "bad" is at 1 in the draft and at 0
  // in the answer.
  const filled = (list: List) => ({ name: list.name.trim(), rows: list.rows.filter(Boolean) })
  const editor = new Editor<List, List>({
    record: { name: 'One', rows: ['', 'bad', 'cake'] },
    toDraft: list => list ?? { name: '', rows: [] },
    contentOf: filled,
    onSave: async list => filled(list),
  })
  editor.edit({ name: 'Two ' })
  const saving = editor.save()
  // Changes a row while the save is on its way, so the answer still says "bad".
  editor.edit(({ rows }) => ({ rows: rows.map((word, place) => (place === 1 ? 'badly' : word)) }))
  await saving
  expect(editor.getState().draft).toEqual({ name: 'Two ', rows: ['', 'badly', 'cake'] })
  expect(editor.isDirty()).toBe(true)
  await editor.save()
  // The empty row stays on the screen although the store has none. It is no unsaved change,
  // because the content is the same without it.
  expect(editor.getState().draft.rows).toEqual(['', 'badly', 'cake'])
  expect(editor.isDirty()).toBe(false)

  editor.edit({ name: 'Three ' })
  // Tidying removes the empty row but leaves the blank at the end of the name.
  for (const field of ['name', 'rows'] as const) editor.tidy(field)
  expect(editor.getState().draft).toEqual({ name: 'Three ', rows: ['badly', 'cake'] })
})

// Each row gives the answer, the saves and the exits. Null is a dialog closed without a choice and
// counts as staying.
test.each([
  ['Exit without saving', 0, 1],
  ['Save and exit', 1, 1],
  ['Do not exit', 0, 0],
  [null, 0, 0],
])('a way out of changed text, answered with %s', async (text, saves, exits) => {
  const onSave = jest.fn(async (song: Song) => song)
  const onCancel = jest.fn()
  const editor = open({ onSave, onCancel })
  const ask = answer(text)
  editor.edit({ title: 'Changed' })
  // Both calls start before the question is answered and have to share it, so there is one dialog,
  // and at most one save and one exit.
  await Promise.all([editor.leave(), editor.mayLeave()]) // an impatient player
  expect(ask).toHaveBeenCalledTimes(1)
  expect(onSave).toHaveBeenCalledTimes(saves)
  expect(onCancel).toHaveBeenCalledTimes(exits)
})

test('who saves on the way out and types on loses no letter', async () => {
  const answers: (() => void)[] = []
  const onSave = jest.fn((song: Song) => new Promise<Song>(resolve => answers.push(() => resolve(song))))
  const onCancel = jest.fn()
  const editor = open({ onSave, onCancel })
  answer('Save and exit')
  editor.edit({ title: 'T' })
  const leaving = editor.leave()
  // Each round types while a save is under way and then answers that save. "T" is overtaken by
  // "Ty" and "Ty" by "Typed", so leaving saves again each time. The third round types nothing new,
  // and only then may the editor close.
  for (const title of ['Ty', 'Typed', 'Typed']) {
    await jest.advanceTimersByTimeAsync(0)
    expect(onCancel).not.toHaveBeenCalled()
    if (editor.getState().draft.title !== title) editor.edit({ title })
    answers.shift()?.()
  }
  await leaving
  expect(onSave.mock.calls.map(([{ title }]) => title)).toEqual(['T', 'Ty', 'Typed'])
  expect(onCancel).toHaveBeenCalledTimes(1)
})

// The number says how often the chosen action reaches its callback. Cancelling and closing the
// dialog both give 0.
test.each([
  ['save', 'Publish', 1],
  ['save', 'Cancel', 0],
  ['save', null, 0],
  ['remove', 'Delete', 1],
  ['remove', 'Cancel', 0],
  ['remove', null, 0],
] as const)('%s, answered with %s', async (action, text, times) => {
  const onSave = jest.fn(async (song: Song) => song)
  const onDelete = jest.fn(async () => {})
  const editor = open({
    onSave,
    onDelete,
    saveQuestion: () => ({ title: 'Publish?', confirmText: 'Publish' }),
    deleteQuestion: () => ({ title: 'Delete?', confirmText: 'Delete' }),
  })
  answer(text)
  editor.edit({ title: 'Changed' })
  await editor[action]()
  // A completed save or deletion leaves nothing unsaved, while a declined one keeps the changed
  // title.
  expect(editor.isDirty()).toBe(times === 0)
  expect([onSave, onDelete].map(({ mock }) => mock.calls.length)).toEqual(
    action === 'save' ? [times, 0] : [0, times],
  )
})

test('what was typed counts when the right to save has gone, until it is given up; then the stored text shows', async () => {
  const ask = answer('Exit without saving')
  const editor = open({ nameOf: song => song.title })
  editor.edit({ title: 'Typed' })
  // The right to save goes after the title was typed. The order matters: text typed before still
  // counts as unsaved, while the edit at the end of the test does not.
  editor.options = { ...editor.options, canSave: false }
  const theirs = { ...stored, words: 'theirs' }
  editor.follow(theirs)
  expect(editor.getState().draft.title).toBe('Typed')
  expect(await editor.mayLeave()).toBe(true)
  expect(ask.mock.lastCall?.[0].message).toContain('"Typed"')
  // Leaving was allowed and the typed title given up, so the same record now replaces the whole
  // draft.
  editor.follow(theirs)
  expect(editor.getState().draft).toEqual(theirs)

  editor.edit({ title: 'Only a try' })
  expect(editor.isDirty()).toBe(false)
})

test('what was brought along for something new is not left unasked', async () => {
  const ask = answer('Do not exit')
  // Starts the count of questions at zero, as the first check is that none was asked.
  ask.mockClear()
  await open({ isNew: true }).leave()
  expect(ask).not.toHaveBeenCalled()
  // `begun` is content for a record that does not exist yet. It would be lost on leaving, so the
  // player is asked although nothing was edited, whereas `isNew` alone asks nothing.
  await open({ record: null, begun: stored }).leave()
  expect(ask).toHaveBeenCalled()
})

test('a save that is refused or fails says why and keeps the text and the editor', async () => {
  const onCancel = jest.fn()
  const onSave = jest.fn().mockRejectedValue(new Error('No space left'))
  const editor = open({ onSave, onCancel })
  answer('Save and exit')

  // The empty title fails validation, which stops the save before `onSave` and the exit with it.
  editor.edit({ title: '' })
  await editor.leave()
  expect(editor.getState().error).toBe('Title is required')
  expect(onSave).not.toHaveBeenCalled()

  editor.edit({ title: 'Long' })
  await editor.leave()
  expect(editor.getState()).toMatchObject({ error: 'No space left', isBusy: false, draft: { title: 'Long' } })
  expect(onCancel).not.toHaveBeenCalled()
})

test('the field that has the keyboard reports before anything is saved or left', async () => {
  const onSave = jest.fn(async (song: Song) => song)
  const editor = open({ onSave, onCancel: jest.fn() })
  const ask = answer('Do not exit')
  // Plays a field that holds back its text until it is asked to report. Without that report the
  // editor would look unchanged, and `leave` would ask nothing.
  const end = typing.begin(() => editor.edit({ title: 'Typed' }))
  await editor.leave()
  expect(ask).toHaveBeenCalled()
  await editor.save()
  expect(onSave).toHaveBeenCalledWith(
    expect.objectContaining({ title: 'Typed' }),
    expect.objectContaining({ automatic: false }),
  )
  // `typing` is shared by the whole module, so the field is signed off again.
  end()
})
