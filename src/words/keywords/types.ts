import type { WordList, WordListEntry } from '@/core'

export type Difficulty = 'easy' | 'medium' | 'hard' | 'expert'

export interface KeywordQuery {
  /** One keyword, unless this says otherwise. */
  count?: number
  /** Only words of this list. */
  packId?: string
  /** Part of speech; "any" allows every one. */
  category?: string
  /** A word must carry at least one of these. */
  themes?: readonly string[]
  difficulty?: Difficulty
  syllableRange?: { min: number; max: number }
  excludeWords?: readonly string[]
  /** No word twice, unless this is false. */
  unique?: boolean
}

export interface Keyword {
  word: string
  category: string
  syllableCount: number
  themes: readonly string[]
  difficulty: Difficulty
  sourceProvider: string
}

export interface KeywordResult {
  keywords: Keyword[]
  totalAvailable: number
  generatedAt: number
}

/** One word as a provider holds it. */
export interface PackWord extends Keyword {
  /** Words of one list with the same number rhyme; 0 or none means no family. */
  familyId?: number
  rhymeRole: NonNullable<WordListEntry['rhymeRole']>
  packId: string
}

/** What a provider tells about a word list without its words. */
export interface PackSummary {
  id: string
  name: string
  description: string
  themes: readonly string[]
  wordCount: number
  difficulty: Difficulty
  isBuiltIn: boolean
  isCustom: boolean
}

/** A word list as the list providers hold it. */
export interface WordPack extends PackScore, CarriedOver {
  id: string
  name: string
  description: string
  tags: readonly string[]
  publicList: boolean
  difficulty: Difficulty
  difficultyLevel: number
  words: readonly WordListEntry[]
  isBuiltIn: boolean
  isCustom: boolean
  isFirebase: boolean
  isLocal?: boolean
  schemaVersion: number
}

/** Present once the list has been scored. */
export interface PackScore {
  complexity?: string
  complexityLevel?: number
  complexityScore?: number
}

type CarriedOver = Pick<
  WordList,
  | 'complexityVersion'
  | 'ownerId'
  | 'wordListType'
  | 'minAppVersion'
  | 'releaseDate'
  | 'createdAt'
  | 'updatedAt'
  | 'deletedAt'
>

export interface WordPackSummary extends PackSummary, Omit<WordPack, 'words'> {
  familyCount: number
}
