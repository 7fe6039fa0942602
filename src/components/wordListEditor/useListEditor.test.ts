import { act, renderHook } from '@testing-library/react'
import type { WordList } from '@/core'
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
