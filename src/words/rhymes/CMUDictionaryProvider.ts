import { Logger, messageOf } from '@/core'
import { packagedData } from '@/platform/packagedData'
import { ContentFilterManager } from '../filter/ContentFilterManager'
import { plainWord } from '../plainWord'
import { BaseRhymeProvider } from './BaseRhymeProvider'
import { countSyllables } from './phonemes'
import {
  asSpelled,
  decomposeCompound,
  getLastToken,
  lookupWithSuffixFallback,
  type PronunciationEntry,
} from './pronunciations'
import { RhymeDictionary } from './RhymeDictionary'
import { fitsQuery, perfectRhymes, searchRhymes, type TakeRhyme } from './searchRhymes'
import type { RhymeMatch, RhymeQuery } from './types'

const TAG = '[CMUDictionaryProvider]'
const DEFAULT_LIMIT = 50

/** Finds rhymes in the built-in pronunciation dictionary. */
export class CMUDictionaryProvider extends BaseRhymeProvider {
  private dictionary?: RhymeDictionary
  private loading?: Promise<void>

  constructor() {
    super('CMU', 1)
  }

  override initialize(): Promise<void> {
    if (this.isInitialized) {
      Logger.warn(TAG, 'Already initialized')
      return Promise.resolve()
    }
    this.loading ??= this.load().finally(() => {
      this.loading = undefined
    })
    return this.loading
  }

  override destroy(): void {
    super.destroy()
    this.dictionary = undefined
  }

  override async findRhymes(query: RhymeQuery): Promise<RhymeMatch[]> {
    const { dictionary } = this
    const word = dictionary ? asSpelled(dictionary, plainWord(query.word)) : ''
    const seed = dictionary && seedOf(dictionary, word, query.allowRestrictedSeed)
    if (!seed) {
      Logger.debug(TAG, 'Word not found (post-fallback)', { word })
      return []
    }
    const { types = ['perfect'], minStrength = 1 } = query
    const limit = query.limit || DEFAULT_LIMIT
    const itself = dictionary.numberOf(word)
    const fits = fitsQuery(dictionary, query)
    const matches: RhymeMatch[] = []
    const take: TakeRhyme = (number, type, strength) => {
      if (strength < minStrength) return false
      if (number === itself || !fits(number)) return true
      const text = dictionary.textOf(number)
      if (ContentFilterManager.isHidden(text)) return true
      const phonemes = dictionary.phonemesOf(number)
      matches.push(this._createMatch(text, type, strength, countSyllables(phonemes), phonemes))
      return matches.length < limit
    }
    searchRhymes(dictionary, seed, types, take)
    return matches
  }

  override async getSyllableCount(word: string): Promise<number | undefined> {
    const phonemes = this.getPhonemes(word)
    return phonemes && countSyllables(phonemes)
  }

  override getPhonemes(word: string): readonly string[] | undefined {
    return this.entryOf(word)?.p
  }

  override getZipf(word: string): number | undefined {
    return this.entryOf(word)?.z
  }

  override hasWord(word: string): boolean {
    return this.numberOf(word) >= 0
  }

  override isProperNoun(word: string): boolean {
    const number = this.numberOf(word)
    return number >= 0 && this.dictionary?.isName(number) === true
  }

  /** How many words rhyme perfectly with this one, itself included; 0 for an unknown word. */
  override getRhymeFamilySize(word: string): number {
    const phonemes = this.getPhonemes(word)
    if (!this.dictionary || !phonemes) return 0
    const { strict, tail } = perfectRhymes(this.dictionary, phonemes)
    return strict.end - strict.start + tail.end - tail.start
  }

  getWordCount(): number {
    return this.dictionary?.wordCount ?? 0
  }

  private entryOf(word: string): PronunciationEntry | undefined {
    return this.dictionary?.get(asSpelled(this.dictionary, plainWord(word)))
  }

  private numberOf(word: string): number {
    return this.dictionary?.numberOf(plainWord(word)) ?? -1
  }

  private async load(): Promise<void> {
    Logger.info(TAG, 'Initializing...')
    try {
      this.dictionary = new RhymeDictionary(await packagedData.read('rhymes'))
      Logger.info(TAG, 'Dictionary loaded', { wordCount: this.getWordCount() })
      this._setInitialized()
    } catch (failure) {
      Logger.error(TAG, 'Failed to load dictionary', { error: messageOf(failure) })
      throw failure
    }
  }
}

/** How a word or phrase sounds: a phrase like its last word, an unknown compound like its second half. */
function seedOf(
  dictionary: RhymeDictionary,
  word: string,
  allowRestricted = false,
): readonly string[] | undefined {
  const entry = dictionary.get(word)
  if (entry) return entry.p
  const found = /[\s-]/.test(word)
    ? lookupWithSuffixFallback(dictionary, getLastToken(word))?.phonemes
    : dictionary.get(decomposeCompound(dictionary, word)?.right ?? '')?.p
  return found ?? (allowRestricted ? ContentFilterManager.getSeedPhonemes(word) : undefined)
}
