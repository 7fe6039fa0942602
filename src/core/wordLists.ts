// What everything that handles word lists agrees on.

export interface WordListEntry {
  word: string
  /** Words of one list with the same number rhyme; 0 or none means no family. */
  familyId?: number
  /** "keyword" unless it says otherwise: "favored" only answers, "hidden" is never offered as an answer. */
  rhymeRole?: 'keyword' | 'favored' | 'hidden'
}

export interface WordList {
  id: string
  name: string
  description: string
  words: readonly WordListEntry[]
  /** How hard the list was when it was saved, and by which version of the formula. */
  complexity?: string
  complexityVersion?: number
  /** The same as a number from 0 to 3. */
  difficulty?: number
  wordListType?: string
  ownerId?: string
  publicList?: boolean
  schemaVersion?: number
  tags?: readonly string[]
  minAppVersion?: string
  /** Dates come in whatever form their source has. */
  releaseDate?: unknown
  createdAt?: unknown
  updatedAt?: unknown
  /** Set while the list is in the trash. */
  deletedAt?: unknown
  /** Marked to come with the next build of the app. */
  preShipped?: boolean
  /** Lists on the device only. */
  syncState?: 'local'
  clientUpdatedAt?: number
}

/** The word list that a new player starts with. */
export const DEFAULT_LIST_ID = 'elementary'
export const PREVIEW_LIST_ID = 'menu-preview-list'
export const BASIC_LIST_ID = 'basic'
export const ONE_SYLLABLE_LIST_ID = '1-syllable-words'
export const TWO_SYLLABLE_LIST_ID = '2-syllable-words'
export const THREE_SYLLABLE_LIST_ID = '3-syllable-words'
export const MEGA_LIST_ID = 'the-mega-list'

/** Kept for the app's own lists: no player's list can take them. */
export const PROTECTED_LIST_IDS: readonly string[] = [
  DEFAULT_LIST_ID,
  PREVIEW_LIST_ID,
  BASIC_LIST_ID,
  ONE_SYLLABLE_LIST_ID,
  TWO_SYLLABLE_LIST_ID,
  THREE_SYLLABLE_LIST_ID,
  MEGA_LIST_ID,
]

export const isProtectedListId = (id: string) => PROTECTED_LIST_IDS.includes(id)

export const WORD_LIST_TYPES = ['Core', 'Random Words', 'Themes', 'Stories', 'Custom'] as const
type WordListType = (typeof WORD_LIST_TYPES)[number]
export const DEFAULT_WORD_LIST_TYPE: WordListType = 'Themes'

export const isValidWordListType = (value: unknown): value is WordListType =>
  (WORD_LIST_TYPES as readonly unknown[]).includes(value)

/** Where the lists were once. */
export const WORD_LISTS_COLLECTION_V1 = 'wordLists'
export const WORD_LISTS_COLLECTION_V2 = 'wordListsV2'
/** The version that this build writes, and the newest that it reads. */
export const CURRENT_SCHEMA_VERSION = 2
export const MAX_KNOWN_SCHEMA_VERSION = 2
export const TRASH_RETENTION_DAYS = 90

export const COMPLEXITY_VERSION = 3
export const COMPLEXITY_BUCKETS = ['Basic', 'Moderate', 'Complex', 'Extremely Complex'] as const
