/*
 * Asks the keyword providers in turn until enough words are gathered, and joins the packs of those
 * that are available. A provider that throws is logged and passed over, so the others still serve.
 * The last query and its result are kept for the state that describe builds, and each finished
 * request is also announced on the event bus.
 */
import { EventBus, Logger, messageOf, ProviderManager } from '@/core'
import type { BaseKeywordProvider } from './BaseKeywordProvider'
import type { Keyword, KeywordQuery, KeywordResult, PackSummary } from './types'

const TAG = '[KeywordManager]'

export interface KeywordManagerState {
  isInitialized: boolean
  activeProviders: string[]
  availablePacks: readonly PackSummary[]
  lastQuery?: KeywordQuery
  lastResult?: KeywordResult
}

/** Draws keywords from its providers and lists the word lists that they hold. */
class KeywordService extends ProviderManager<BaseKeywordProvider, KeywordManagerState> {
  private last: { query?: KeywordQuery; result?: KeywordResult } = {}

  constructor() {
    super(TAG, { serves: 'KEYWORD', operation: 'getKeywords' })
  }

  override destroy(): void {
    super.destroy()
    this.last = {}
  }

  async getKeywords(query: KeywordQuery): Promise<KeywordResult> {
    // A request that comes too early gets an empty result, which is neither remembered nor
    // announced.
    if (!this.isInitialized) {
      Logger.error(TAG, 'Not initialized - call initialize() first')
      return { keywords: [], totalAvailable: 0, generatedAt: Date.now() }
    }
    const keywords = await this.collect(query, query.count || 1)
    // totalAvailable is the number of keywords returned here, not of all that would fit the query.
    const result = { keywords, totalAvailable: keywords.length, generatedAt: Date.now() }
    // Set before tell(), so that a state described from then on includes this result.
    this.last = { query, result }
    this.tell()
    EventBus.emit('KEYWORDS_GENERATED', { count: keywords.length, themes: query.themes })
    return result
  }

  /**
   * A provider that fails adds an empty list, so the packs of the others are still returned.
   */
  getAvailablePacks(): PackSummary[] {
    return this.availableProviders.flatMap(provider => {
      try {
        return provider.getAvailablePacks()
      } catch (failure) {
        Logger.error(TAG, `Error getting packs from ${provider.name}`, { error: messageOf(failure) })
        return []
      }
    })
  }

  /**
   * The first available provider whose loadPack does not throw ends the search; false means that
   * each one threw or that none was available.
   */
  async loadPack(packId: string): Promise<boolean> {
    for (const provider of this.availableProviders) {
      try {
        await provider.loadPack(packId)
        Logger.info(TAG, 'Pack loaded', { packId })
        return true
      } catch (failure) {
        const error = messageOf(failure)
        Logger.debug(TAG, `Provider ${provider.name} failed to load pack`, { packId, error })
      }
    }
    Logger.warn(TAG, 'Failed to load pack from any provider', { packId })
    return false
  }

  /**
   * Before initialization the packs are given as empty, without asking the providers.
   */
  protected override describe(): KeywordManagerState {
    return {
      isInitialized: this.isInitialized,
      activeProviders: this.availableProviders.map(({ name }) => name),
      availablePacks: this.isInitialized ? this.getAvailablePacks() : [],
      lastQuery: this.last.query,
      lastResult: this.last.result,
    }
  }

  /**
   * The word total covers all providers, also unavailable ones, and counts 0 for one without
   * getTotalWordCount. The packs come from available providers only.
   */
  getStats() {
    return {
      providerCount: this.providers.length,
      availableProviders: this.availableProviders.length,
      totalWords: this.providers.reduce((sum, provider) => sum + (provider.getTotalWordCount?.() ?? 0), 0),
      packCount: this.getAvailablePacks().length,
    }
  }

  /**
   * Each provider gets the whole query, not just what is still lacking, so the sum can be too
   * large and is cut at the end. If 5 are wanted and two providers give 3 and 5, all 3 of the
   * first and 2 of the second are returned. Earlier providers thus go first.
   */
  private async collect(query: KeywordQuery, wanted: number): Promise<Keyword[]> {
    const collected: Keyword[] = []
    for (const provider of this.providers) {
      if (collected.length >= wanted) break
      if (!provider.isAvailable()) {
        Logger.debug(TAG, `Skipping unavailable provider: ${provider.name}`)
        continue
      }
      try {
        // Awaited one after the other, so that a later provider is not asked once there are enough
        // words.
        collected.push(...(await provider.getKeywords(query)))
      } catch (failure) {
        Logger.error(TAG, `Provider ${provider.name} failed`, { error: messageOf(failure) })
      }
    }
    return collected.slice(0, wanted)
  }
}

export const KeywordManager = new KeywordService()
