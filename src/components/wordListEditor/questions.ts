/*
 * Words the questions that come before a list is saved or deleted, including the text of the
 * button that confirms.
 */
import type { WordList } from '@/core'
import type { WordListEditorPermissions } from './types'

export const saveQuestion = ({ name }: WordList) => ({
  title: 'Save changes?',
  message: `Write "${name || '(unnamed)'}" to Firestore now?`,
  confirmText: 'Save',
})

/**
 * An owner's own wording replaces the one about the trash as a whole; only its button text may be
 * left out. Its message can be a function, which gets the list's name. Both answers are marked
 * destructive.
 */
export function deleteQuestion(name: string, own: WordListEditorPermissions['deleteConfirm']) {
  if (!own) {
    return {
      title: 'Are you sure you want to move this item to the trash?',
      message: `"${name}" will be moved to the trash. You can recover the item from there, or permanently delete it from the trash bin.`,
      confirmText: 'Move to Trash',
      destructive: true,
    }
  }
  const { title, message, confirmText = 'Delete' } = own
  return {
    title,
    message: typeof message === 'function' ? message(name) : message,
    confirmText,
    destructive: true,
  }
}
