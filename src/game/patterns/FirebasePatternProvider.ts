import { Logger } from '@/core'
import builtIn from '../../../data/patterns/rhyme-patterns.json'
import { BasePatternProvider } from './PatternManager'
import { type StoredPattern, toRhymePattern } from './toRhymePattern'
import type { RhymePattern } from './types'

const TAG = '[FirebasePatternProvider]'

/** Serves the stored patterns. */
export class FirebasePatternProvider extends BasePatternProvider {
  private patterns: readonly RhymePattern[] = []

  constructor() {
    super('FirebasePattern', 0, true)
  }

  override async initialize(): Promise<void> {
    if (this.isInitialized) {
      Logger.warn(TAG, 'Already initialized')
      return
    }
    this.hold(builtIn)
    this._setInitialized()
  }

  override getPatterns(): readonly RhymePattern[] {
    return this.patterns
  }

  private hold(stored: readonly StoredPattern[]): void {
    const patterns = new Map<string, RhymePattern>()
    for (const record of stored) {
      const pattern = toRhymePattern(record)
      if (pattern) patterns.set(pattern.id, pattern)
      else Logger.warn(TAG, 'Invalid pattern format', { id: record?.id })
    }
    this.patterns = [...patterns.values()].sort((a, b) => a.sortOrder - b.sortOrder)
  }
}
