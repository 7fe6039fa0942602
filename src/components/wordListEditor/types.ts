import type { SaveOptions } from '@/components/editor'
import type { WordList } from '@/core'
import type { Box } from '@/design'

/** What an editor's owner lets people see and do. */
export interface WordListEditorPermissions {
  /** Allowed unless it is false. Then nothing can be typed either. */
  canSave?: boolean
  canDelete?: boolean
  canPlayNow?: boolean
  canEditId?: boolean
  canEditWordListType?: boolean
  canEditPublicList?: boolean
  canEditReleaseDate?: boolean
  canEditOwnerId?: boolean
  canEditMinAppVersion?: boolean
  canEditSchemaVersion?: boolean
  showSchemaInternals?: boolean
  showProtectedBadge?: boolean
  /** Shown unless it is false. */
  showMetadataLabel?: boolean
  /** Shown unless it is false. */
  showComplexity?: boolean
  showHowTo?: boolean
  addFamilyLabel?: string
  emptyStateText?: string
  /** The switches for suggested rhymes stand beside the order, as one group. */
  groupSuggestionToggles?: boolean
  /** Looks like a part of the game, not of the makers' console. */
  gameChrome?: boolean
  simpleChipActions?: boolean
  /** Save asks first unless it is false. */
  confirmBeforeSave?: boolean
  /** In place of the question about the trash. */
  deleteConfirm?: {
    title: string
    message: string | ((name: string) => string)
    confirmText?: string
  }
}

export interface WordListEditorProps {
  /** None starts a new list. */
  initialList?: WordList | null
  /** `initialList` is stored nowhere yet. */
  isCreate?: boolean
  /** See `useEditor`. */
  latestList?: WordList | null
  permissions: WordListEditorPermissions
  /** Answers with the list as it is stored now. What it rejects with is shown. */
  onSave: (list: WordList, options: SaveOptions<WordList>) => Promise<WordList>
  /** See `EditorOptions`. */
  withId?: (list: WordList) => WordList
  onStored?: (list: WordList) => void
  /** Also closes the editor. */
  onDelete?: () => Promise<void>
  /** The key under which text of such lists is kept until it is saved. */
  keptAt?: string
  /** Gets the list as it has just been stored. */
  onPlayNow?: (list: WordList) => void | Promise<void>
  onCancel?: () => void
  /** Kept free below the last word, for a player that lies over it. */
  bottomPadding?: number
}

export type ChipMode = 'suggestion' | 'keyword' | 'favored' | 'hidden'

/** A word whose menu is wanted. */
export interface ChipRequest {
  mode: ChipMode
  /** Where the word stands in the list; a suggestion is not in it yet. */
  idx?: number
  word: string
  familyId: number
  anchor: Box
}
