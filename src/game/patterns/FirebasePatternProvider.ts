/*
 * Holds the rhyme patterns in memory and replaces them as a whole whenever a newer set arrives.
 * Both the first load and refresh end in hold, which converts the records, drops invalid ones and
 * sorts the rest. Their cloud reads pass through the same unlessOutdated, so that a reading which
 * has been overtaken is not taken over.
 */
import { EventBus, FirestoreService, Logger, loadOfflineFirst, newestReading } from '@/core'
import builtIn from '../../../data/patterns/rhyme-patterns.json'
import { BasePatternProvider } from './PatternManager'
import { type StoredPattern, toRhymePattern } from './toRhymePattern'
import type { RhymePattern } from './types'

const TAG = '[FirebasePatternProvider]'

/** Serves the stored patterns: at once from the device, then as the cloud has them. */
export class FirebasePatternProvider extends BasePatternProvider {
  private patterns: readonly RhymePattern[] = []
  private readonly unlessOutdated = newestReading().unlessOutdated

  constructor() {
    super('FirebasePattern', 0, true)
  }

  override async initialize(): Promise<void> {
    if (this.isInitialized) {
      Logger.warn(TAG, 'Already initialized')
      return
    }
    Logger.info(TAG, 'Initializing (offline-first)...')
    await loadOfflineFirst<StoredPattern>({
      tag: TAG,
      collection: 'patterns',
      noun: 'patterns',
      readCached: FirestoreService.getCachedPatterns,
      readBuiltIn: async () => builtIn,
      // fetch has to resolve to a list, so a reading without a result becomes an empty one;
      // refresh can skip hold instead.
      fetch: async isForced =>
        (await this.unlessOutdated(FirestoreService.fetchPatternsWithCache(isForced))) ?? [],
      hold: stored => this.hold(stored),
      onRefreshed: () => {
        const patternCount = this.patterns.length
        EventBus.emit('PATTERN_PACKS_UPDATED', { source: this.name, patternCount })
      },
    })
    // Reached only if the load did not throw; after an error the provider stays uninitialized and
    // a later call can try again.
    this._setInitialized()
  }

  override getPatterns(): readonly RhymePattern[] {
    return this.patterns
  }

  /** Reads the patterns anew; until they are there the old ones stay. */
  async refresh(): Promise<void> {
    Logger.info(TAG, 'Refreshing...')
    try {
      const patterns = await this.unlessOutdated(FirestoreService.fetchPatternsWithCache(true))
      if (patterns) this.hold(patterns)
      Logger.info(TAG, 'Refresh complete', { patternCount: this.patterns.length })
    } catch (error) {
      Logger.error(TAG, 'Refresh failed', { error })
      // The caller learns of the failure too, and a failed fetch leaves the held list untouched.
      throw error
    }
  }

  private hold(stored: readonly StoredPattern[]): void {
    // Keyed by id, so of two records with the same id the later one wins. Patterns that are not
    // among the new records disappear, since the list is not merged with the old one.
    const patterns = new Map<string, RhymePattern>()
    for (const record of stored) {
      const pattern = toRhymePattern(record)
      if (!pattern) {
        Logger.warn(TAG, 'Invalid pattern format', { id: record?.id })
        continue
      }
      patterns.set(pattern.id, pattern)
      Logger.debug(TAG, 'Pattern added', { id: pattern.id, beatCount: pattern.beats.length })
    }
    this.patterns = [...patterns.values()].sort((a, b) => a.sortOrder - b.sortOrder)
  }
}
