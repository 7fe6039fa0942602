/*
 * Turns a stored word list into the forms that providers serve. The pack, with its gaps filled, is
 * made at once; the summary, the words and the unwanted words are made on first use and then kept.
 * They are not made again, so a changed list or score needs a new HeldList.
 */
import type { WordList, WordListEntry } from '@/core'
import { listWord } from '../plainWord'
import type { Difficulty, PackScore, PackWord, WordPack, WordPackSummary } from './types'

/**
 * The stored difficulty is an index into this: 2 gives "hard", while none or one out of range
 * gives "easy".
 */
const DIFFICULTIES: readonly Difficulty[] = ['easy', 'medium', 'hard', 'expert']

/** What a provider says of its lists where they do not say it themselves. */
export type PackOrigin = Pick<WordPack, 'isFirebase' | 'isLocal' | 'schemaVersion' | 'ownerId'>

/** One word list of a provider. Most lists are never played, so each is made ready when it is asked for. */
export class HeldList {
  readonly pack: WordPack
  private summaryMade?: WordPackSummary
  private wordsMade?: readonly PackWord[]
  private unwantedMade?: readonly string[]

  constructor(
    readonly list: WordList,
    private readonly origin: PackOrigin,
    private readonly sourceProvider: string,
    readonly score?: PackScore,
  ) {
    const { complexity: _stored, ...stored } = list
    // Later entries win. The origin overrides the list's own flags, then the schema version and
    // owner go back to the list's values where it has them, and the score comes last.
    this.pack = {
      ...stored,
      ...origin,
      tags: list.tags ?? [],
      publicList: list.publicList ?? true,
      difficulty: DIFFICULTIES[list.difficulty ?? 0] ?? 'easy',
      difficultyLevel: list.difficulty ?? 0,
      schemaVersion: isNumber(list.schemaVersion) ? list.schemaVersion : origin.schemaVersion,
      complexityVersion: isNumber(list.complexityVersion) ? list.complexityVersion : undefined,
      ownerId: list.ownerId || origin.ownerId,
      isBuiltIn: false,
      isCustom: false,
      ...score,
    }
  }

  /**
   * Leaves this object as it is; the new one makes its summary and words afresh.
   */
  withScore(score: PackScore): HeldList {
    return new HeldList(this.list, this.origin, this.sourceProvider, score)
  }

  get summary(): WordPackSummary {
    this.summaryMade ??= summaryOf(this.pack)
    return this.summaryMade
  }

  get words(): readonly PackWord[] {
    // Category and syllable count are the same for each word, so the fits check of
    // BaseKeywordProvider turns these words down for a certain category or a range that starts at
    // 2. A word made only of blanks is kept untrimmed.
    this.wordsMade ??= this.list.words.map(({ word, familyId, rhymeRole = 'keyword' }) => ({
      word: word.trim() || word,
      familyId,
      rhymeRole,
      packId: this.list.id,
      category: 'any',
      syllableCount: 1,
      themes: this.list.tags ?? ['neutral'],
      difficulty: this.pack.difficulty,
      sourceProvider: this.sourceProvider,
    }))
    return this.wordsMade
  }

  get unwantedWords(): readonly string[] {
    this.unwantedMade ??= unwantedIn(this.words)
    return this.unwantedMade
  }
}

/**
 * Words of families 1, 1 and 2 give a wordCount of 3 and a familyCount of 2; the words themselves
 * are left out.
 */
function summaryOf({ words, ...pack }: WordPack): WordPackSummary {
  const familyCount = new Set(words.map(({ familyId }) => familyId)).size
  return { ...pack, themes: pack.tags, wordCount: words.length, familyCount }
}

/** What a list's author hides somewhere in it and shows nowhere. */
export function unwantedIn(words: readonly Pick<WordListEntry, 'word' | 'rhymeRole'>[]): string[] {
  // An entry without a role counts as shown; the empty array drops an entry from the result.
  const textsOf = (isHidden: boolean) =>
    words.flatMap(({ word, rhymeRole }) => ((rhymeRole === 'hidden') === isHidden ? listWord(word) : []))
  const shown = new Set(textsOf(false))
  // A word that is hidden in one entry and shown in another is not unwanted, so "cat" in both
  // roles is left out.
  return textsOf(true).filter(word => !shown.has(word))
}

const isNumber = (value: unknown): value is number => typeof value === 'number'
