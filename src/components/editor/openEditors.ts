import type { Editor } from './Editor'

interface Place {
  /** The key of its screen. */
  screen: string
  isShown: boolean
  /** Brings it to the front, where something can cover it. */
  show: (() => void) | null
}

// biome-ignore lint/suspicious/noExplicitAny: whatever they edit
export const openEditors = new Map<Editor<any, any>, Place>()

const editorsAt = (isMeant: (place: Place) => boolean) =>
  [...openEditors].filter(([, place]) => isMeant(place)).map(([editor]) => editor)

/**
 * Asks about each changed editor in turn. True when nothing is lost, or the player has agreed to it. One that could not
 * be saved comes to the front and says why.
 */
async function mayLeave(isMeant: (place: Place) => boolean): Promise<boolean> {
  const editors = editorsAt(isMeant)
  do {
    for (const editor of editors) {
      if (await editor.mayLeave()) continue
      for (const other of editors) other.stay()
      if (editor.getState().error) openEditors.get(editor)?.show?.()
      return false
    }
  } while (editors.some(editor => editor.isDirty())) // while another was saved
  return true
}

const isOnShow = ({ isShown }: Place) => isShown

/** For whoever is about to put something else in place of the editor on show. */
export const mayLeaveEditor = () => mayLeave(isOnShow)

/** For whoever is about to read anew what the editor on show has: only what is typed from then on stays. */
export async function mayDropEdits(): Promise<boolean> {
  if (!(await mayLeaveEditor())) return false
  for (const editor of editorsAt(isOnShow)) editor.drop()
  return true
}

/** For whoever is about to close all of them. */
export const mayLeaveEditors = () => mayLeave(() => true)

/** Also asks about editors that stand behind others. */
export const mayLeaveScreen = (screen: string) => mayLeave(place => place.screen === screen)

export const hasEdits = (screen: string) =>
  editorsAt(place => place.screen === screen).some(editor => editor.isDirty())
