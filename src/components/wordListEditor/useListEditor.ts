import { useEffect, useRef, useState } from 'react'
import { type Editor, useEditor } from '@/components/editor'
import { COMPLEXITY_VERSION, type WordList } from '@/core'
import { useStore } from '@/design'
import { contentOfList, makeBlankList, validateList, withCalculatedComplexity } from './listDraft'
import { deleteQuestion, saveQuestion } from './questions'
import type { WordListEditorPermissions, WordListEditorProps } from './types'

export type ListEditor = Editor<WordList, WordList>

export interface SectionProps {
  editor: ListEditor
  update: <Field extends keyof WordList>(field: Field, value: WordList[Field]) => void
  permissions: WordListEditorPermissions
  /** Until the list has been stored for the first time. */
  isCreate: boolean
}

export const useDraft = (editor: ListEditor) => useStore(editor, state => state.draft)
export const useWords = (editor: ListEditor) => useStore(editor, state => state.draft.words)

/** The working copy of a word list. */
export function useListEditor(props: WordListEditorProps, isRhymeEngineReady: boolean) {
  const { initialList = null, permissions, onSave, withId, onStored, onDelete, onCancel } = props
  const { isCreate = initialList === null } = props
  const { canSave = true, confirmBeforeSave = true, canEditId } = permissions
  // To players the id means nothing.
  const nameOf = ({ name, id }: WordList) =>
    name || (canEditId && id) || (isCreate ? 'New Word List' : '(unnamed)')
  const editor = useEditor<WordList, WordList>({
    tag: '[WordListEditor]',
    record: isCreate ? null : initialList,
    begun: isCreate && initialList ? initialList : undefined,
    canSave,
    toDraft: list => list ?? makeBlankList(),
    contentOf: contentOfList,
    idOf: draft => draft.id,
    nameOf,
    latest: props.latestList,
    keptAt: props.keptAt,
    validate: validateList,
    saveQuestion: confirmBeforeSave ? saveQuestion : undefined,
    deleteQuestion: draft => deleteQuestion(nameOf(draft), permissions.deleteConfirm),
    onSave: (draft, options) => onSave(withCalculatedComplexity(draft), options),
    withId,
    onStored,
    onDelete,
    onCancel,
  })
  useScoreRefresh(editor, isRhymeEngineReady && canSave && !isCreate)
  const [update] = useState(() => {
    const set: SectionProps['update'] = (field, value) => editor.edit({ [field]: value })
    return set
  })
  return { editor, update, isCreate }
}

/** A list whose score comes from an older formula is stored anew, once, if nobody has changed it yet. */
function useScoreRefresh(editor: ListEditor, isPossible: boolean) {
  const isOld = useStore(editor, ({ draft }) => !((draft.complexityVersion ?? 0) >= COMPLEXITY_VERSION))
  const isDone = useRef(false)
  useEffect(() => {
    if (!isPossible || !isOld || isDone.current || editor.isDirty()) return
    isDone.current = true
    void editor.store({ automatic: true })
  }, [editor, isPossible, isOld])
}

/** Hands the list over, with what the player is typing. It is stored only if that has changed it. */
export async function playNow(editor: ListEditor, { onPlayNow, permissions }: WordListEditorProps) {
  await editor.settled()
  const isStored = permissions.canSave === false || !editor.isDirty()
  const list = isStored ? editor.getState().draft : await editor.saveNow()
  if (list) await onPlayNow?.(list)
}
