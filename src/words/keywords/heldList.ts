import type { WordList } from '@/core'
import type { Difficulty, PackScore, PackWord, WordPack, WordPackSummary } from './types'

const DIFFICULTIES: readonly Difficulty[] = ['easy', 'medium', 'hard', 'expert']

/** A word list made ready to draw from. It is replaced, never changed. */
export interface HeldList {
  pack: WordPack
  summary: WordPackSummary
  words: readonly PackWord[]
}

/** What a provider says of its lists where they do not say it themselves. */
export type PackOrigin = Pick<WordPack, 'isFirebase' | 'isLocal' | 'schemaVersion' | 'ownerId'>

export function holdList(list: WordList, origin: PackOrigin, sourceProvider: string): HeldList {
  const { complexity: _stored, ...stored } = list
  const difficulty = DIFFICULTIES[list.difficulty ?? 0] ?? 'easy'
  const pack: WordPack = {
    ...stored,
    ...origin,
    tags: list.tags ?? [],
    publicList: list.publicList ?? true,
    difficulty,
    difficultyLevel: list.difficulty ?? 0,
    schemaVersion: isNumber(list.schemaVersion) ? list.schemaVersion : origin.schemaVersion,
    complexityVersion: isNumber(list.complexityVersion) ? list.complexityVersion : undefined,
    ownerId: list.ownerId || origin.ownerId,
    isBuiltIn: false,
    isCustom: false,
  }
  const words = list.words.map(({ word, familyId, rhymeRole = 'keyword' }) => ({
    word: word.trim() || word,
    familyId,
    rhymeRole,
    packId: list.id,
    category: 'any',
    syllableCount: 1,
    themes: list.tags ?? ['neutral'],
    difficulty,
    sourceProvider,
  }))
  return { pack, summary: summaryOf(pack), words }
}

export function scored(list: HeldList, score: PackScore): HeldList {
  return { ...list, pack: { ...list.pack, ...score }, summary: { ...list.summary, ...score } }
}

function summaryOf({ words, ...pack }: WordPack): WordPackSummary {
  const familyCount = new Set(words.map(({ familyId }) => familyId)).size
  return { ...pack, themes: pack.tags, wordCount: words.length, familyCount }
}

const isNumber = (value: unknown): value is number => typeof value === 'number'
