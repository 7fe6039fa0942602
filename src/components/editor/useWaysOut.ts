import {
  type EventArg,
  type NavigationAction,
  useIsFocused,
  useNavigation,
  useRoute,
} from '@react-navigation/native'
import { createContext, useContext, useEffect } from 'react'
import { backRequest } from '@/platform/backRequest'
import { pageExit } from '@/platform/pageExit'
import type { Editor } from './Editor'
import { hasEdits, mayLeaveScreen, openEditors } from './openEditors'

/** False around editors that stay as they are while something else covers them. */
export const EditorsShown = createContext(true)

/** Whether the screen is in front and nothing covers the caller there. */
export function useIsOnShow(): boolean {
  const isUncovered = useContext(EditorsShown)
  return useIsFocused() && isUncovered
}

/** Brings the editors within it to the front. */
export const EditorsShow = createContext<(() => void) | null>(null)

/** The screens whose end waits for an answer, or has got it. */
const endings = new Map<string, 'asked' | 'agreed'>()

type BeforeRemove = EventArg<'beforeRemove', true, { action: NavigationAction }>

async function askBeforeEnd(
  screen: string,
  event: BeforeRemove,
  dispatch: (action: NavigationAction) => void,
) {
  if (endings.get(screen) === 'agreed' || !hasEdits(screen)) return
  event.preventDefault()
  if (endings.has(screen)) return
  endings.set(screen, 'asked')
  if (await mayLeaveScreen(screen)) {
    endings.set(screen, 'agreed')
    dispatch(event.data.action)
  }
  endings.delete(screen)
}

/**
 * Whatever would close an editor with unsaved text asks first: back, another screen, the end of the page. One that
 * cannot be closed stays as it is behind whatever comes next.
 */
export function useWaysOut<Draft extends object, Stored>(editor: Editor<Draft, Stored>, canClose: boolean) {
  const navigation = useNavigation()
  const { key: screen } = useRoute()
  const isShown = useIsOnShow()
  const show = useContext(EditorsShow)

  useEffect(() => {
    openEditors.set(editor, { screen, isShown, show })
    return () => {
      openEditors.delete(editor)
    }
  }, [editor, screen, isShown, show])

  useEffect(() => {
    if (isShown && canClose) return backRequest.subscribe(() => void editor.leave())
  }, [editor, isShown, canClose])

  useEffect(
    () =>
      navigation.addListener('beforeRemove', event => void askBeforeEnd(screen, event, navigation.dispatch)),
    [navigation, screen],
  )
  useEffect(() => pageExit.guard(editor.isDirty), [editor])
}
