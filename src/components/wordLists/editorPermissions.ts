/*
 * Settles in one shared constant what the word list editor offers to players; `canEditId` is left
 * unset, so a nameless list is not called by its id.
 */
import type { WordListEditorPermissions } from '@/components/wordListEditor'

/** Players edit a list's name, description and words. */
export const EDITOR_PERMISSIONS: WordListEditorPermissions = {
  canSave: true,
  canDelete: true,
  canPlayNow: true,
  showMetadataLabel: false,
  showComplexity: false,
  showHowTo: true,
  addFamilyLabel: '+ Add Keyword',
  emptyStateText: 'No keywords yet — tap "+ Add Keyword" to start.',
  groupSuggestionToggles: true,
  gameChrome: true,
  confirmBeforeSave: false,
  deleteConfirm: {
    title: 'Delete this word list?',
    // Names this device because the lists are stored nowhere else.
    message: name => `"${name}" will be permanently deleted from this device. This can't be undone.`,
    confirmText: 'Delete',
  },
}
