/*
 * Mounts two editors on one screen of a real navigation stack and tries to go back three times
 * with different answers to the question. It counts the questions over the whole test, so each
 * expected number includes those before it.
 */
import { createNavigationContainerRef, NavigationContainer } from '@react-navigation/native'
import { act, render } from '@testing-library/react'
import { createPlainStack } from '@/design/testStack'
import { dialogs } from '@/platform/dialogs'
import type { Editor } from './Editor'
import { useEditor } from './useEditor'

type Draft = { title: string }

/**
 * Filled while the components render, so that the test can edit from outside what the hooks have
 * made.
 */
const editors: Editor<Draft, Draft>[] = []

function OneEditor({ index }: { index: number }) {
  editors[index] = useEditor<Draft, Draft>({
    record: { title: '' },
    toDraft: record => ({ title: '', ...record }),
    onSave: async draft => draft,
  })
  return null
}

const TwoEditors = () => [0, 1].map(index => <OneEditor key={index} index={index} />)
const Empty = () => null

test('a screen with changed editors ends once, after the player has agreed for each', async () => {
  const Stack = createPlainStack()
  const navigation = createNavigationContainerRef()
  render(
    <NavigationContainer ref={navigation}>
      <Stack.Navigator>
        <Stack.Screen name="List" component={Empty} />
        <Stack.Screen name="Other" component={Empty} />
        <Stack.Screen name="Editors" component={TwoEditors} />
      </Stack.Navigator>
    </NavigationContainer>,
  )
  // The async act also waits for the promises behind the question, which the navigation itself
  // does not wait for.
  const go = (action: () => void) => act(async () => action())
  for (const name of ['Other', 'Editors']) await go(() => navigation.navigate(name as never))
  const ask = jest.spyOn(dialogs, 'ask').mockResolvedValue('Do not exit')

  for (const editor of editors) act(() => editor.edit({ title: 'New' }))
  await go(navigation.goBack)
  expect(ask).toHaveBeenCalledTimes(1)
  expect(navigation.getCurrentRoute()?.name).toBe('Editors')

  // The first editor agrees and the second refuses: 1 + 2 = 3 questions. The agreement of the
  // first is taken back, so both still count as changed.
  ask.mockResolvedValueOnce('Exit without saving') // and then not, for the other one
  await go(navigation.goBack)
  expect(ask).toHaveBeenCalledTimes(3)
  expect(editors.map(editor => editor.isDirty())).toEqual([true, true])

  // Both are asked anew, 3 + 2 = 5. Arriving at Other and not at List shows that the screen was
  // taken away only once.
  ask.mockResolvedValue('Exit without saving')
  await go(navigation.goBack)
  expect(ask).toHaveBeenCalledTimes(5)
  expect(navigation.getCurrentRoute()?.name).toBe('Other')
})
