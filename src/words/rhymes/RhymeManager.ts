import { EventBus, Logger, messageOf, ProviderManager } from '@/core'
import { clock } from '@/platform/clock'
import { plainWord } from '../plainWord'
import type { BaseRhymeProvider } from './BaseRhymeProvider'
import type { RhymeMatch, RhymeQuery } from './types'

const TAG = '[RhymeManager]'
const CACHE_MAX_SIZE = 500
const DEFAULT_LIMIT = 50

interface StoredResult {
  query: string
  /** Shared with every caller: copy it before changing it. */
  matches: readonly RhymeMatch[]
  totalFound: number
}

export interface RhymeResult extends StoredResult {
  cached: boolean
  lookupTimeMs: number
}

export interface RhymeManagerState {
  isInitialized: boolean
  activeProviders: string[]
  cacheSize: number
  lastQuery?: string
  lastResult?: StoredResult
}

type ResultCache = Map<string, StoredResult>

/** Answers rhymes and questions about single words from its providers, and remembers the last 500 answers. */
class RhymeService extends ProviderManager<BaseRhymeProvider, RhymeManagerState> {
  private cache: ResultCache = new Map()
  private lastResult?: StoredResult

  constructor() {
    super(TAG, { serves: 'RHYME', operation: 'findRhymes' })
  }

  override destroy(): void {
    super.destroy()
    this.cache = new Map()
    this.lastResult = undefined
  }

  async findRhymes(query: RhymeQuery): Promise<RhymeResult> {
    const { word } = query
    if (!this.isInitialized) {
      Logger.error(TAG, 'Not initialized - call initialize() first')
      return { query: word, matches: [], totalFound: 0, cached: false, lookupTimeMs: 0 }
    }
    const startedAt = clock.monotonicMs()
    const key = cacheKeyOf(query)
    const cached = this.cache.get(key)
    if (cached) Logger.debug(TAG, 'Cache hit', { word })
    const result = cached ?? (await this.ask(query, key, this.cache))
    this.lastResult = result
    this.tell()
    const lookupTimeMs = clock.monotonicMs() - startedAt
    if (!cached) {
      const matchCount = result.totalFound
      EventBus.emit('RHYME_LOOKUP_COMPLETE', { word, matchCount, lookupTimeMs, cached: false })
    }
    return { ...result, query: word, cached: cached !== undefined, lookupTimeMs }
  }

  async getSyllableCount(word: string): Promise<number | undefined> {
    for (const provider of this.availableProviders) {
      try {
        const count = await provider.getSyllableCount(word)
        if (count !== undefined) return count
      } catch (failure) {
        Logger.debug(TAG, `Provider ${provider.name} failed getSyllableCount`, { error: messageOf(failure) })
      }
    }
    return undefined
  }

  hasWord(word: string): boolean {
    return this.availableProviders.some(provider => provider.hasWord?.(word))
  }

  getPhonemes(word: string): readonly string[] | undefined {
    return this.firstAnswer(provider => provider.getPhonemes?.(word))
  }

  getZipf(word: string): number | undefined {
    return this.firstAnswer(provider => provider.getZipf?.(word))
  }

  getRhymeFamilySize(word: string): number {
    return this.firstAnswer(provider => provider.getRhymeFamilySize?.(word) || undefined) ?? 0
  }

  isProperNoun(word: string): boolean {
    return this.availableProviders.some(provider => provider.isProperNoun?.(word))
  }

  /** An answer still on its way then goes into the old cache, and with it out of use. */
  clearCache(): void {
    this.cache = new Map()
    Logger.info(TAG, 'Cache cleared')
  }

  protected override describe(): RhymeManagerState {
    return {
      isInitialized: this.isInitialized,
      activeProviders: this.availableProviders.map(({ name }) => name),
      cacheSize: this.cache.size,
      lastQuery: this.lastResult?.query,
      lastResult: this.lastResult,
    }
  }

  getStats() {
    return {
      providerCount: this.providers.length,
      availableProviders: this.availableProviders.length,
      cacheSize: this.cache.size,
      cacheMaxSize: CACHE_MAX_SIZE,
    }
  }

  private async ask(query: RhymeQuery, key: string, cache: ResultCache): Promise<StoredResult> {
    const collected: RhymeMatch[] = []
    let answers = 0
    for (const provider of this.providers) {
      if (!provider.isAvailable()) {
        Logger.debug(TAG, `Skipping unavailable provider: ${provider.name}`)
        continue
      }
      try {
        collected.push(...(await provider.findRhymes(query)))
        answers++
      } catch (failure) {
        Logger.error(TAG, `Provider ${provider.name} failed`, { error: messageOf(failure) })
        continue
      }
      if (!provider.isAsync && collected.length >= (query.limit || DEFAULT_LIMIT)) break
    }
    const matches = strongestOfEach(collected).slice(0, query.limit || undefined)
    const result = { query: query.word, matches, totalFound: matches.length }
    if (answers > 0) remember(cache, key, result)
    return result
  }

  private firstAnswer<T>(ask: (provider: BaseRhymeProvider) => T | undefined): T | undefined {
    for (const provider of this.availableProviders) {
      const answer = ask(provider)
      if (answer !== undefined) return answer
    }
    return undefined
  }
}

export const RhymeManager = new RhymeService()

function remember(cache: ResultCache, key: string, result: StoredResult): void {
  const oldest = cache.keys().next()
  if (cache.size >= CACHE_MAX_SIZE && !oldest.done) cache.delete(oldest.value)
  cache.set(key, result)
}

/** Each word once, the strongest first; what is equally strong keeps its order. */
function strongestOfEach(matches: readonly RhymeMatch[]): RhymeMatch[] {
  const byWord = new Map<string, RhymeMatch>()
  for (const match of matches) {
    const known = byWord.get(match.word)
    if (!known || match.strength > known.strength) byWord.set(match.word, match)
  }
  return [...byWord.values()].sort((a, b) => b.strength - a.strength)
}

function cacheKeyOf(query: RhymeQuery): string {
  const { types = ['perfect'], syllableCount, syllableRange, minZipf, maxZipf } = query
  return [
    plainWord(query.word),
    [...types].sort().join(','),
    syllableCount ?? '',
    syllableRange ? `${syllableRange.min}-${syllableRange.max}` : '',
    query.limit || '',
    query.minStrength || '',
    minZipf ?? '',
    maxZipf ?? '',
    query.allowRestrictedSeed ? 'seed' : '',
  ].join('|')
}
