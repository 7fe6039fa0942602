import { createContext, useContext, useEffect, useState } from 'react'
import { Editor } from './Editor'
import { keepText } from './keepText'
import type { EditorOptions } from './types'
import { useWaysOut } from './useWaysOut'

interface Options<Draft extends object, Stored> extends EditorOptions<Draft, Stored> {
  /** The record as it is stored by now, as far as it is known; null for none. It shows wherever nothing was typed. */
  latest?: Stored | null
  /** Text that is not saved is kept there, in case the app ends without a word. Records of a kind share it. */
  keptAt?: string
}

/** The account whose text it is, where several may use the device. */
export const TextOwner = createContext<string | null>(null)

/** One editor for one record, until the component goes. Read it with `useStore`. */
export function useEditor<Draft extends object, Stored>(options: Options<Draft, Stored>) {
  const { latest, keptAt } = options
  const [editor] = useState(() => new Editor(options))
  const owner = useContext(TextOwner)

  useEffect(() => {
    editor.options = options
  })
  useEffect(() => {
    if (latest === undefined) return
    let isLatest = true
    void editor.settled().then(() => {
      if (isLatest) latest === null ? editor.followEnd() : editor.follow(latest)
    })
    return () => {
      isLatest = false
    }
  }, [editor, latest])
  useEffect(() => editor.dispose, [editor])
  useEffect(() => {
    if (keptAt) return keepText(editor, owner ? `${keptAt}.${owner}` : keptAt)
  }, [editor, keptAt, owner])
  useWaysOut(editor, options.onCancel !== undefined)
  return editor
}
