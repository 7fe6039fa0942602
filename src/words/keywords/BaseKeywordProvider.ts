/*
 * Gives keyword sources a common base: draw picks random words that fit a query, while the
 * subclasses supply the words and packs. getKeywords and getAvailablePacks throw until they are
 * overridden, but loadPack only logs. An empty draw may ask getAvailablePacks whether the pack is
 * held, so a subclass that draws needs both.
 */
import { BaseProvider, Logger, randomOrder } from '@/core'
import { ContentFilterManager } from '../filter/ContentFilterManager'
import { listWord } from '../plainWord'
import type { Difficulty, Keyword, KeywordQuery, PackSummary, PackWord } from './types'

/** A source of keywords and of the lists they come from. */
export class BaseKeywordProvider extends BaseProvider {
  getTotalWordCount?(): number

  constructor(name: string, priority: number, isAsync = false) {
    super(name, priority, isAsync)
    // The class is not declared abstract, so the compiler would let it be instantiated; this check
    // stops that at run time.
    if (new.target === BaseKeywordProvider) {
      throw new Error('BaseKeywordProvider is abstract and cannot be instantiated directly')
    }
  }

  async getKeywords(_query: KeywordQuery): Promise<Keyword[]> {
    throw this.missing('getKeywords')
  }

  getAvailablePacks(): readonly PackSummary[] {
    throw this.missing('getAvailablePacks')
  }

  async loadPack(packId: string): Promise<void> {
    Logger.debug(`[${this.name}]`, 'loadPack called but not implemented', { packId })
  }

  _createKeyword(
    word: string,
    category: string,
    syllableCount: number,
    themes: readonly string[],
    difficulty: Difficulty,
  ): Keyword {
    return { word, category, syllableCount, themes, difficulty, sourceProvider: this.name }
  }

  /** Draws keywords that fit the query and may be shown, at random. */
  protected draw(words: readonly PackWord[], query: KeywordQuery): Keyword[] {
    const { count = 1, excludeWords = [], unique = true } = query
    // Holds the excluded words and, if unique is set, those drawn so far. Both are in listWord
    // form, so spellings that share this form count as one word. Without unique a text may come
    // twice, but excluded words still stay out.
    const passed = new Set(excludeWords.map(listWord))
    const keywords: Keyword[] = []
    // The length is compared only after a word is added, so a count of 0 would never match and
    // every fitting word would come back.
    if (count === 0) return keywords
    for (const candidate of randomOrder(words)) {
      const { word, category, syllableCount, themes, difficulty } = candidate
      const text = listWord(word)
      // The content filter is asked last, for words that have passed the other checks.
      if (passed.has(text) || !this.fits(candidate, query) || ContentFilterManager.isHidden(word)) continue
      if (unique) passed.add(text)
      keywords.push(this._createKeyword(word, category, syllableCount, themes, difficulty))
      if (keywords.length === count) return keywords
    }
    // Silent when the query names a pack of another provider, since finding nothing is then
    // expected.
    if (keywords.length === 0 && this.holds(query.packId)) {
      Logger.warn(`[${this.name}]`, 'No candidates after filtering', query)
    }
    return keywords
  }

  protected hasTheme(themes: readonly string[], wanted: string): boolean {
    return themes.includes(wanted)
  }

  /** Every provider is asked for a list, and only one of them has it. */
  private holds(packId: string | undefined): boolean {
    return !packId || this.getAvailablePacks().some(({ id }) => id === packId)
  }

  /**
   * Empty themes let every word pass, and of several themes one is enough. The syllable range
   * includes both ends: 2 to 3 keeps words of 2 and 3 syllables. The pack is not checked here, so
   * the caller of draw must pass only words of the wanted pack.
   */
  private fits(word: PackWord, query: KeywordQuery): boolean {
    const { category = 'any', themes = [], difficulty, syllableRange } = query
    return (
      word.rhymeRole === 'keyword' &&
      (category === 'any' || word.category === category) &&
      (themes.length === 0 || themes.some(theme => this.hasTheme(word.themes, theme))) &&
      (!difficulty || word.difficulty === difficulty) &&
      (!syllableRange || (word.syllableCount >= syllableRange.min && word.syllableCount <= syllableRange.max))
    )
  }
}
