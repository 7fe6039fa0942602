/*
 * Serves the single keyword pack that is bundled with the app as JSON. initialize fills the packs
 * and words, destroy empties them, and requests in between are drawn at random by the base class.
 * Outside that time there is nothing to serve, so a request gives no keywords.
 */
import { Logger } from '@/core'
import basicWords from '../../../data/keywords/basic-words.json'
import { BaseKeywordProvider } from './BaseKeywordProvider'
import type { Keyword, KeywordQuery, PackSummary, PackWord } from './types'

const TAG = '[LocalWordPackProvider]'
const NAME = 'LocalWordPack'

/** A built-in list: each word with its part of speech, syllables and themes. */
export interface KeywordPack extends Omit<PackSummary, 'wordCount'> {
  /**
   * Only what the JSON holds for a word; initialize adds the role, the pack and the provider.
   */
  words: readonly Pick<PackWord, 'word' | 'category' | 'syllableCount' | 'themes' | 'difficulty'>[]
}

/**
 * The cast is not checked at run time, so the JSON file has to keep to this shape.
 */
const BASIC_PACK = basicWords as KeywordPack

/** Serves the basic words that are built into the app. */
export class LocalWordPackProvider extends BaseKeywordProvider {
  private packs: readonly KeywordPack[] = []
  private words: readonly PackWord[] = []

  constructor() {
    super(NAME, 1)
  }

  override async initialize(): Promise<void> {
    if (this.isInitialized) {
      Logger.warn(TAG, 'Already initialized')
      return
    }
    Logger.info(TAG, 'Initializing...')
    this.packs = [BASIC_PACK]
    // The role is needed: draw passes over words with any other role than "keyword".
    this.words = BASIC_PACK.words.map(word => ({
      ...word,
      rhymeRole: 'keyword',
      packId: BASIC_PACK.id,
      sourceProvider: NAME,
    }))
    Logger.debug(TAG, 'Pack added', { id: BASIC_PACK.id, wordCount: this.words.length })
    this._setInitialized()
    Logger.info(TAG, 'Initialized', { packCount: this.packs.length, totalWords: this.words.length })
  }

  override destroy(): void {
    super.destroy()
    this.packs = []
    this.words = []
  }

  override async getKeywords(query: KeywordQuery): Promise<Keyword[]> {
    const { packId } = query
    // A query for a pack of another provider draws from an empty list and so gives nothing,
    // without a warning. Without a packId all words are open to the draw.
    return this.draw(packId && !this.getPack(packId) ? [] : this.words, query)
  }

  override getAvailablePacks(): PackSummary[] {
    // Puts the number of words in place of the words themselves.
    return this.packs.map(({ words, ...pack }) => ({ ...pack, wordCount: words.length }))
  }

  /**
   * The words are there since initialize, so nothing is loaded; an unknown pack is logged and does
   * not throw.
   */
  override async loadPack(packId: string): Promise<void> {
    if (this.getPack(packId)) Logger.debug(TAG, 'Pack already loaded', { packId })
    else Logger.warn(TAG, 'Pack not found in registry', { packId })
  }

  getPack(id: string): KeywordPack | undefined {
    return this.packs.find(pack => pack.id === id)
  }

  /**
   * Is 0 before initialize and after destroy.
   */
  override getTotalWordCount(): number {
    return this.words.length
  }
}
