import { useEffect, useRef, useState } from 'react'
import { useStore } from '@/design'
import { Editor, type EditorOptions, type EditorState } from './Editor'
import { type KeptPlace, useKeptText } from './useKeptText'
import { useWaysOut } from './useWaysOut'

interface Options<Draft extends object, Stored> extends EditorOptions<Draft, Stored> {
  /** A new number puts `record` in place of what is being edited. */
  revision?: number
  /** The record as it is stored by now, as far as it is known. It shows wherever nothing was typed. */
  latest?: Stored | null
  /** Text that is not saved is kept there, in case the app ends without a word. */
  keptAt?: KeptPlace
}

/** The same editor until the component goes. Read it through `useEdited`. */
export function useEditor<Draft extends object, Stored>(options: Options<Draft, Stored>) {
  const { record, revision = 0, latest } = options
  const [editor] = useState(() => new Editor(options))
  const lastRevision = useRef(revision)

  useEffect(() => {
    editor.options = options
  })
  useEffect(() => {
    if (revision === lastRevision.current) return
    lastRevision.current = revision
    editor.open(record)
  }, [editor, record, revision])
  useEffect(() => {
    if (latest === undefined) return
    let isLatest = true
    void editor.settled().then(() => isLatest && editor.follow(latest))
    return () => {
      isLatest = false
    }
  }, [editor, latest])
  useEffect(() => editor.dispose, [editor])
  useKeptText(editor, options.canSave === false ? undefined : options.keptAt)
  useWaysOut(editor)
  return editor
}

/** One value of an editor, such as `state => state.draft.name`. */
export function useEdited<Draft extends object, Stored, Value>(
  editor: Editor<Draft, Stored>,
  pick: (state: EditorState<Draft>) => Value,
): Value {
  return useStore(editor, pick)
}
