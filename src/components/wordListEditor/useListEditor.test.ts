import { act, renderHook, waitFor } from '@testing-library/react'
import type { WordList } from '@/core'
import { dialogs } from '@/platform/dialogs'
import { makeBlankList } from './listDraft'
import { useListEditor } from './useListEditor'

jest.mock('@react-navigation/native', () => ({
  useIsFocused: () => true,
  useNavigation: () => ({ addListener: () => () => {} }),
  useRoute: () => ({ key: 'lists' }),
}))

const words = [{ word: 'moon', familyId: 1 }]
const scoredLongAgo: WordList = { ...makeBlankList(), name: 'Sky', words, createdAt: 1, complexityVersion: 2 }

function open(initialList: WordList, canSave = true) {
  const onSave = jest.fn(async (list: WordList) => ({ ...list, complexityVersion: 2 }))
  const props = { initialList, permissions: { canSave }, onSave }
  const hook = renderHook(isReady => useListEditor(props, isReady), { initialProps: false })
  return { onSave, editor: hook.result.current.editor, makeReady: () => act(async () => hook.rerender(true)) }
}

test('an old score is renewed once, as soon as words can be looked up', async () => {
  const { onSave, makeReady } = open(scoredLongAgo)
  expect(onSave).not.toHaveBeenCalled()
  await makeReady()
  await makeReady()
  expect(onSave.mock.calls).toEqual([
    [
      expect.objectContaining({ name: 'Sky' }),
      expect.objectContaining({ automatic: true, before: scoredLongAgo }),
    ],
  ])
})

test('what was typed in an app that the device has closed is offered when its list is next opened', async () => {
  const props = { initialList: scoredLongAgo, permissions: {}, onSave: jest.fn(), keepsDraft: true }
  const openList = () => renderHook(() => useListEditor(props, false))
  const first = openList()
  act(() => first.result.current.editor.edit({ name: 'Sky and s' }))
  const page = jest.spyOn(document, 'visibilityState', 'get').mockReturnValue('hidden')
  document.dispatchEvent(new Event('visibilitychange'))
  first.unmount()
  page.mockRestore()

  const { editor } = openList().result.current
  await waitFor(() => expect(dialogs.getOpen()).toHaveLength(1))
  await act(async () => dialogs.getOpen()[0]?.answer('Go on typing'))
  expect(editor.getState().draft).toMatchObject({ name: 'Sky and s', words })
})

test('nothing is saved unasked of a new list, of changes, or without the right to', async () => {
  const changed = open(scoredLongAgo)
  act(() => changed.editor.edit({ name: 'Sk' }))
  for (const { onSave, makeReady } of [
    changed,
    open({ ...scoredLongAgo, createdAt: undefined }),
    open(scoredLongAgo, false),
  ]) {
    await makeReady()
    expect(onSave).not.toHaveBeenCalled()
  }
})
