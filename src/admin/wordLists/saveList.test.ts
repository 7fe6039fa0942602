/*
 * Saves lists through the editor's hook and saveList, then reads the stored documents back to see
 * what was written. open mounts an editor on a record and answers with a function that edits and
 * saves; it yields the saved list or the error text, so success and refusal are checked in the
 * same way. Questions are answered with Cancel until a test chooses another answer.
 */
import { act, renderHook } from '@testing-library/react'
import { FirestoreService } from '@/admin/content'
import { useListEditor } from '@/components/wordListEditor'
import { getCloud, Logger, WORD_LISTS_COLLECTION_V2, type WordList } from '@/core'
import { dialogs } from '@/platform/dialogs'
import type { WordPack } from '@/words'
import { toEditorList } from './toEditorList'
import { useListEditing } from './useListEditing'

// The hooks are rendered without a navigator, where the real ones would throw.
jest.mock('@react-navigation/native', () => ({
  useIsFocused: () => true,
  // addListener has to answer with a function, as that is how a listener is removed. onPlayNow
  // would need isFocused and navigate as well.
  useNavigation: () => ({ addListener: () => () => {} }),
  useRoute: () => ({ key: 'console' }),
}))

/**
 * The name shows how an id is made from signs and blanks, and the blanks around the word must be
 * gone once it is stored.
 */
const blank = { id: '', name: 'Rock & Roll: Vol 2', description: '', words: [{ word: ' cat ', familyId: 1 }] }
const stored = async (id: string) => (await (await getCloud()).get(WORD_LISTS_COLLECTION_V2, id))?.fields

/** As the console opens it. Answers with the list that was saved, or why it was not. */
function open(record: Partial<WordList>, isCreate = false) {
  const opened = { record: { ...blank, ...record }, isCreate }
  // keep does nothing here, so the hook goes on seeing the record as first opened. Later saves
  // rest on what the editor itself remembers.
  const area = { opened, opening: 0, open: jest.fn(), create: jest.fn(), keep: jest.fn(), close: jest.fn() }
  const { result } = renderHook(() => useListEditor(useListEditing(area, true), false))
  const { editor } = result.current
  // Edits add up from call to call, as the same editor is used: a save without changes sends the
  // earlier ones again.
  return (changes: Partial<WordList> = {}, automatic = false) =>
    act(async () => {
      editor.edit(changes)
      const saved = await (automatic ? editor.store({ automatic }) : editor.saveNow())
      // A refused save yields no list; its reason then stands in the editor's state.
      return saved ?? editor.getState().error
    })
}
const create = (record: Partial<WordList>) => open(record, true)({})

let ask: jest.SpyInstance
beforeEach(() => {
  Logger.disableConsole()
  ask = jest.spyOn(dialogs, 'ask').mockResolvedValue('Cancel')
})

test('a new list gets its id from its name, and what is emptied later goes from the document', async () => {
  const score = { complexity: 'Complex', complexityVersion: 3, difficulty: 2 }
  const save = open({ releaseDate: '2030-01-01', minAppVersion: '2.0', ...score }, true)
  expect(await save()).toMatchObject({ id: 'rock-n-roll-vol-2' })
  const first = await stored('rock-n-roll-vol-2')
  expect(first).toMatchObject({ minAppVersion: '2.0', words: [{ word: 'cat', familyId: 1 }] })

  // An emptied date or version is written as a deletion. A missing complexity is left out of the
  // write instead, so the stored bucket and difficulty stay.
  await save({ complexity: undefined, difficulty: undefined, releaseDate: null, minAppVersion: '' })
  const { releaseDate, minAppVersion, createdAt, ...kept } = (await stored('rock-n-roll-vol-2')) ?? {}
  expect([releaseDate, minAppVersion, createdAt]).toEqual([undefined, undefined, first?.createdAt])
  // The version falls from 3 to 1 while the rest of the score is kept.
  expect(kept).toMatchObject({ ...score, complexityVersion: 1 }) // to be scored anew
})

test('a new list replaces another one only when its author agrees', async () => {
  await create({ id: 'taken', name: 'Old' })
  // A list in the trash still occupies its id.
  await FirestoreService.softDeleteWordList('taken')
  expect(await create({ id: 'taken', name: 'New' })).toContain('taken')
  // After Cancel the old list is untouched and still in the trash.
  expect(await stored('taken')).toMatchObject({ name: 'Old', deletedAt: expect.anything() })

  ask.mockResolvedValue('Replace')
  await create({ id: 'taken', name: 'New' })
  expect(await stored('taken')).toMatchObject({ name: 'New' })
  // Replacing writes deletedAt as a deletion, which takes the document out of the trash.
  expect(await stored('taken')).not.toHaveProperty('deletedAt')
})

test('what was deleted for good returns only when asked', async () => {
  const save = open({ id: 'lost' }, true)
  await save()
  await FirestoreService.deleteWordList('lost')
  // An automatic save may not ask, so it fails by itself. The same save by hand asks, and Cancel
  // turns it down.
  expect(await save({ name: 'Late' }, true)).toContain('not exist')
  expect(await save({ name: 'Late' })).toContain('deleted for good')
  expect(await stored('lost')).toBeUndefined()
  ask.mockResolvedValue('Save it anew')
  await save()
  // The document is a new one, so it gets a createdAt again, and the name typed before the
  // refusals is in it.
  expect(await stored('lost')).toMatchObject({ name: 'Late', createdAt: expect.anything() })
})

test.each([
  [{ id: 'a/b' }, 'only letters'],
  [{ name: '!!!' }, 'Could not derive id'],
])('%j is no name for a document', async (names, message) => {
  // Both fail while the id is being made, before anything is written: a slash is not allowed in
  // it, and "!!!" leaves nothing to make one from.
  expect(await create(names)).toContain(message)
})

test('a list that lacks what newer ones have, or has blanks at the end, replaces itself without a question', async () => {
  await FirestoreService.importWordList({ ...blank, id: 'old' })
  // The stored document has no publicList, while the opened one says true. saveList reads a
  // missing one as true, so the two count as the same.
  const save = open(toEditorList({ ...blank, id: 'old', publicList: true } as unknown as WordPack))
  // "me " is stored as "me". The next save must not take that difference for somebody else's
  // change.
  await save({ name: 'Renamed', ownerId: 'me ' })
  await save({ name: 'Renamed again' })
  expect(ask).not.toHaveBeenCalled()
  expect(await stored('old')).toMatchObject({
    name: 'Renamed again',
    ownerId: 'me',
    createdAt: expect.anything(),
  })
})

/** The cloud gives the fields of a document in another order each time. */
async function answerInAnyOrder() {
  const cloud = await getCloud()
  // Taken before the spy is set, or the replacement would call itself without end.
  const transact = cloud.transact.bind(cloud)
  let turn = 0
  const turned = (fields: object) => {
    const entries = Object.entries(fields)
    // Odd turns are reversed, so two reads in a row differ in order though not in content.
    return Object.fromEntries(turn++ % 2 ? entries.reverse() : entries)
  }
  jest.spyOn(cloud, 'transact').mockImplementation(work =>
    transact(get =>
      work(async (...place) => {
        const found = await get(...place)
        return found && { ...found, fields: turned(found.fields) }
      }),
    ),
  )
}

test('what another maker has saved meanwhile is replaced only by hand and after a question', async () => {
  const save = open({ id: 'shared', releaseDate: '2030-01-01' }, true)
  await save()
  await save({ name: 'Mine' })
  expect(ask).not.toHaveBeenCalled()

  // Written past the editor, which therefore does not know of it.
  await FirestoreService.updateWordList('shared', { name: 'Theirs' })
  expect(await save({ description: 'Late' }, true)).toContain('meanwhile')
  expect(ask).not.toHaveBeenCalled()
  expect(await save()).toContain('newer version')
  expect(await stored('shared')).toMatchObject({ name: 'Theirs', description: '' })

  await answerInAnyOrder()
  // One Replace, then Cancel again: a second question would be turned down, and the count below
  // would show it.
  ask.mockClear().mockResolvedValueOnce('Replace')
  await save()
  expect(ask).toHaveBeenCalledTimes(1)
  // Theirs is overwritten, and the description typed before the refusals arrives too.
  expect(await stored('shared')).toMatchObject({ name: 'Mine', description: 'Late' })
})
