/*
 * Plays the life of an editor through useListEditor: what it saves unasked, which typed text it
 * keeps, and when it offers that text again. Closing and reopening is played by unmounting one
 * hook and rendering another with the same `keptAt`, while localStorage carries the text across.
 * Some cases write a kept record into storage themselves: `typed` has the changed fields, `before`
 * their earlier values and `sent` the lists handed over for saving. Questions are answered through
 * `dialogs`, which the hooks share, so one left open would be counted by the next check.
 */
import { act, renderHook, waitFor } from '@testing-library/react'
import type { SaveOptions } from '@/components/editor'
import { StorageService, type WordList } from '@/core'
import { dialogs } from '@/platform/dialogs'
import { presence } from '@/platform/presence'
import { makeBlankList, stripEmptyWords } from './listDraft'
import { useListEditor } from './useListEditor'

// The hook is rendered outside a navigator, so these give it a focused screen and a listener whose
// removal does nothing.
jest.mock('@react-navigation/native', () => ({
  useIsFocused: () => true,
  useNavigation: () => ({ addListener: () => () => {} }),
  useRoute: () => ({ key: 'lists' }),
}))

/**
 * Kept texts lie under this key plus a suffix of their own, so the tests can add records such as
 * ".crashed" and have them found.
 */
const KEPT_AT = 'usercontent.wordlists.typing'
const words = [{ word: 'moon', familyId: 1 }]
const scoredLongAgo: WordList = { ...makeBlankList(), name: 'Sky', words, createdAt: 1, complexityVersion: 2 }

/**
 * Starts before words can be looked up; makeReady renders again with that switched on. The editor
 * is taken from the first render, so the tests count on it staying the same object.
 */
function open(initialList: WordList, { canSave = true, isCreate = false } = {}) {
  // The answer still has score version 2, so the list looks as old after the save as before. A
  // renewal that went by the version alone could then repeat itself.
  const onSave = jest.fn(async (list: WordList) => ({ ...list, complexityVersion: 2 }))
  const props = { initialList, isCreate, permissions: { canSave }, onSave }
  const hook = renderHook(isReady => useListEditor(props, isReady), { initialProps: false })
  return { onSave, editor: hook.result.current.editor, makeReady: () => act(async () => hook.rerender(true)) }
}

// Text left by one test would raise a question in the next.
beforeEach(() => localStorage.clear())

test('an old score is renewed once, as soon as words can be looked up', async () => {
  const { onSave, makeReady } = open(scoredLongAgo)
  expect(onSave).not.toHaveBeenCalled()
  await makeReady()
  await makeReady()
  // Comparing the whole list of calls also proves that there was just one.
  expect(onSave.mock.calls).toEqual([
    [expect.objectContaining({ name: 'Sky' }), expect.objectContaining({ automatic: true })],
  ])
})

test.each([
  ['is closed in the background', () => document.dispatchEvent(new Event('visibilitychange'))],
  ['ends without a word', () => jest.advanceTimersByTime(1000)],
])(
  'what was typed in an app that %s is offered when its list is next opened, until it is saved',
  async (_, end) => {
    const onSave = async (list: WordList) => list
    const props = {
      initialList: scoredLongAgo,
      permissions: { confirmBeforeSave: false },
      onSave,
      keptAt: KEPT_AT,
    }
    const openList = () => renderHook(() => useListEditor(props, false))
    // The clock is replaced before the editor opens, so that the wait after typing runs on it.
    jest.useFakeTimers()
    const first = openList()
    act(() => first.result.current.editor.edit({ name: 'Sky and s' }))
    // The page counts as hidden in both cases, but only the first sends the event that tells the
    // app. In the second, the text has to be written by the 1000 ms of rest alone.
    const page = jest.spyOn(document, 'visibilityState', 'get').mockReturnValue('hidden')
    end()
    page.mockRestore()
    jest.useRealTimers()
    await act(async () => first.unmount())

    const { editor } = openList().result.current
    await waitFor(() => expect(dialogs.getOpen()).toHaveLength(1))
    await act(async () => dialogs.getOpen()[0]?.answer('Go on typing'))
    expect(editor.getState().draft).toMatchObject({ name: 'Sky and s', words })
    await act(async () => void (await editor.save()))
    act(() => editor.edit({ name: 'Sky and se' })) // long lists are not written at each letter
    // No key at all shows two things: the save has removed the kept text, and the edit after it
    // has not been written yet.
    expect(Object.keys(localStorage).filter(key => key.includes('typing'))).toEqual([])
  },
)

test('a kept text about which nobody has decided outlives what is typed and saved instead', async () => {
  const place = `${KEPT_AT}.crashed`
  const list = { ...scoredLongAgo, id: 'sky' }
  const kept = { id: 'sky', typed: { name: 'Sky and s' }, before: { name: 'Sky' }, sent: [] }
  await StorageService.set(place, kept)
  const onSave = jest.fn(async (list: WordList, _: SaveOptions<WordList>) => list)
  const permissions = { confirmBeforeSave: false }
  const openList = async (initialList: WordList, answer: string | null) => {
    const { result, unmount } = renderHook(() =>
      useListEditor({ initialList, permissions, onSave, keptAt: KEPT_AT }, false),
    )
    await waitFor(() => expect(dialogs.getOpen()).toHaveLength(1))
    // Has to be read before the answer, which closes the question.
    const isOlder = dialogs.getOpen()[0]?.message?.includes('older than what is stored')
    await act(async () => dialogs.getOpen()[0]?.answer(answer))
    return { editor: result.current.editor, unmount, isOlder }
  }
  // Null closes the question without a decision. The record must then survive both the typing of
  // "Sea" and its save, which clear only this editor's own text.
  const first = await openList(list, null)
  act(() => first.editor.edit({ name: 'Sea' }))
  const saved = await act(first.editor.save)
  first.unmount()
  expect(await StorageService.get(place)).not.toBeNull()

  const { editor, isOlder } = await openList(saved as WordList, 'Go on typing')
  // The record was typed over "Sky". That is still the stored name at the first opening, but "Sea"
  // is stored by the second, so only then is the text older.
  expect([first.isOlder, isOlder]).toEqual([false, true])
  expect(editor.getState().draft.name).toBe('Sky and s')
  // Going on moves the text to the new editor, so its former place is emptied.
  expect(await StorageService.get(place)).toBeNull()
  await act(editor.save)
  expect(onSave.mock.lastCall?.[1].knows(saved)).toBe(true) // nobody else has changed it
})

test('kept text goes on above what others have saved since, and only for those who may save', async () => {
  const onSave = jest.fn(async (list: WordList, _: SaveOptions<WordList>) => list)
  const openList = (initialList: WordList, canSave = true) => {
    const permissions = { canSave, confirmBeforeSave: false }
    return renderHook(() => useListEditor({ initialList, permissions, onSave, keptAt: KEPT_AT }, false))
  }
  const list = { ...scoredLongAgo, id: 'sky' }
  jest.useFakeTimers()
  const first = openList(list)
  act(() => first.result.current.editor.edit({ name: 'Sky and s' }))
  jest.advanceTimersByTime(1000)
  jest.useRealTimers()
  await act(async () => first.unmount())

  // Opened first on the same text, but without the right to save. The single question below must
  // therefore come from the second editor.
  openList(list, false)
  const { editor } = openList({ ...list, name: 'Heaven', description: 'Blue' }).result.current
  await waitFor(() => expect(dialogs.getOpen()).toHaveLength(1))
  expect(dialogs.getOpen()[0]?.message).toContain('older than what is stored')
  await act(async () => dialogs.getOpen()[0]?.answer('Go on typing'))
  await act(async () => void (await editor.save()))
  const [saved, { knows }] = onSave.mock.lastCall as [WordList, SaveOptions<WordList>]
  // The two are joined field by field: the typed name wins, and the description that others saved
  // stays.
  expect(saved).toMatchObject({ name: 'Sky and s', description: 'Blue' })
  // The save admits to knowing the name "Sky", over which the text was typed, but not "Heaven". So
  // onSave can tell that somebody else has changed the name since.
  expect(['Sky', 'Heaven'].map(name => knows({ ...list, name, description: 'Blue' }))).toEqual([true, false])
})

test('a text is not called older than what was saved before it, with an empty row below the words', async () => {
  const list = { ...scoredLongAgo, id: 'sky' }
  // Stores no blank words, so the answer to a save has one row fewer than the draft that was sent.
  const onSave = async (list: WordList) => ({ ...list, words: stripEmptyWords(list.words) })
  const openList = (initialList: WordList) =>
    renderHook(() =>
      useListEditor(
        { initialList, permissions: { confirmBeforeSave: false }, onSave, keptAt: KEPT_AT },
        false,
      ),
    )
  const first = openList(list)
  const { editor } = first.result.current
  act(() => editor.edit({ words: [...words, { word: '', familyId: 2 }] }))
  const saved = await act(editor.save)
  // "planet" goes into the row that was blank at the save. The words before it differ from the
  // stored ones by that blank row alone, which must not make the text count as older.
  act(() => editor.edit({ words: [...words, { word: 'planet', familyId: 2 }] }))
  await act(async () => first.unmount())

  openList(saved as WordList)
  await waitFor(() => expect(dialogs.getOpen()).toHaveLength(1))
  expect(dialogs.getOpen()[0]?.message).not.toContain('older')
  // Closes the question, so that none is left open for the next test.
  await act(async () => dialogs.getOpen()[0]?.answer(null))
})

test('text that somebody goes on with is kept at once, also when an earlier save no longer counts', async () => {
  const list = { ...scoredLongAgo, id: 'sky', name: 'Heaven' }
  const nothing = { id: 'sky', typed: {}, before: {}, sent: [] }
  // Nothing was typed here beyond a save of "Sea", while "Heaven" is what is stored. There is
  // nothing to offer, so the one question below belongs to the second record.
  await StorageService.set(`${KEPT_AT}.1`, { ...nothing, sent: [{ ...list, name: 'Sea' }] })
  await StorageService.set(`${KEPT_AT}.2`, {
    ...nothing,
    typed: { name: 'Sky and s' },
    before: { name: 'Sky' },
  })
  renderHook(() =>
    useListEditor({ initialList: list, permissions: {}, onSave: jest.fn(), keptAt: KEPT_AT }, false),
  )
  await waitFor(() => expect(dialogs.getOpen()).toHaveLength(1))
  await act(async () => dialogs.getOpen()[0]?.answer('Go on typing'))
  // One value in the whole storage means that the record without text is gone and the other is
  // kept once, without waiting for a rest in typing.
  expect(Object.values({ ...localStorage })).toEqual([expect.stringContaining('Sky and s')])
})

test.each(['Sky', 'Sky and s'])(
  'a new list arrived while the app ended, with "%s" in its field',
  async name => {
    const list = { ...scoredLongAgo, id: 'sky' }
    // A new list whose save was sent, but whose answer never came: it has no id yet, and `sent`
    // holds what was stored. With "Sky" nothing was typed after that, so no question comes; with
    // "Sky and s" the rest is offered.
    const kept = { id: null, typed: { ...list, name }, before: {}, sent: [list] }
    const place = `${KEPT_AT}.crashed`
    await StorageService.set(place, kept)
    const openList = (initialList: WordList) =>
      renderHook(() =>
        useListEditor({ initialList, permissions: {}, onSave: jest.fn(), keptAt: KEPT_AT }, false),
      )
    // The id alone does not make it the list that was sent: the name differs, so the record has to
    // stay untouched.
    const theirs = openList({ ...list, name: 'Sea' }) // under the same id
    await act(async () => theirs.unmount())
    expect(await StorageService.get(place)).toEqual(kept)

    const { editor } = openList(list).result.current
    if (name !== list.name) {
      await waitFor(() => expect(dialogs.getOpen()).toHaveLength(1))
      await act(async () => dialogs.getOpen()[0]?.answer('Go on typing'))
    }
    // In both cases the record goes, but removing it takes a moment after the opening or the
    // answer.
    await waitFor(async () => expect(await StorageService.get(place)).toBeNull())
    expect(editor.getState().draft.name).toBe(name)
  },
)

test('a new list that begins with words is not mixed with the text of another', async () => {
  const kept = { id: null, typed: { ...makeBlankList(), name: 'Sea' }, before: {}, sent: [] }
  await StorageService.set(`${KEPT_AT}.new.1`, kept)
  const openNew = (initialList?: WordList) =>
    renderHook(() =>
      useListEditor(
        { initialList, isCreate: true, permissions: {}, onSave: jest.fn(), keptAt: KEPT_AT },
        false,
      ),
    )
  // Opened first, so it would be the first to take the kept text. It has words of its own, though,
  // and only the blank list may be asked about "Sea".
  const imported = openNew({ ...makeBlankList(), words }).result.current
  const blank = openNew().result.current
  await waitFor(() => expect(dialogs.getOpen()).toHaveLength(1))
  await act(async () => dialogs.getOpen()[0]?.answer('Go on typing'))
  expect([imported, blank].map(({ editor }) => editor.getState().draft.name)).toEqual(['', 'Sea'])
})

test('new lists in two tabs keep a text each, and are offered one after the other', async () => {
  const openNew = () =>
    renderHook(() => useListEditor({ permissions: {}, onSave: jest.fn(), keptAt: KEPT_AT }, false))
  // Every kept text now seems to be open in another tab. The second new list is thus not offered
  // the first one's text, and has to keep its own beside it.
  const elsewhere = jest.spyOn(presence, 'isInOtherTab').mockResolvedValue(true)
  jest.useFakeTimers()
  for (const name of ['Sky', 'Sea']) {
    const { result, unmount } = openNew()
    act(() => result.current.editor.edit({ name }))
    // The async form also lets promises run between timers, so that the looking up and writing can
    // finish.
    await act(() => jest.advanceTimersByTimeAsync(1000))
    unmount()
  }
  jest.useRealTimers()
  elsewhere.mockResolvedValue(false)
  const found: string[] = []
  for (const _ of ['Sky', 'Sea']) {
    const { editor } = openNew().result.current
    await waitFor(() => expect(dialogs.getOpen()).toHaveLength(1))
    await act(async () => dialogs.getOpen()[0]?.answer('Go on typing'))
    found.push(editor.getState().draft.name)
    // The first text taken counts as open elsewhere from here on, recognised by its name in
    // storage. The next new list must then be offered the other one.
    elsewhere.mockImplementation(
      async place => (await StorageService.get<{ typed: WordList }>(place))?.typed.name === found[0],
    )
  }
  // Sorted, because the order in which the two are offered is not part of the rule.
  expect(found.sort()).toEqual(['Sea', 'Sky'])
  elsewhere.mockRestore()
})

// The three lists have the same old score that is renewed in the first test. What holds the save
// back is thus the edit, the new list or the missing right.
test('nothing is saved unasked of a new list, of changes, or without the right to', async () => {
  const changed = open(scoredLongAgo)
  act(() => changed.editor.edit({ name: 'Sk' }))
  for (const { onSave, makeReady } of [
    changed,
    open(scoredLongAgo, { isCreate: true }),
    open(scoredLongAgo, { canSave: false }),
  ]) {
    await makeReady()
    expect(onSave).not.toHaveBeenCalled()
  }
})
