/*
 * Puts the rhyme patterns of several providers behind one exported instance. The list and the
 * lookup by id both walk the available providers in the same order, so an earlier provider takes
 * precedence in either. No result is kept here: each call asks the providers again, and the state
 * does so too, as its pattern count comes from a full merge.
 */
import { BaseProvider, ProviderManager } from '@/core'
import type { RhymePattern } from './types'

/** A source of rhyme patterns. */
export class BasePatternProvider extends BaseProvider {
  /**
   * A subclass has to override this, since the base version throws; getPattern then works on top
   * of it without further code.
   */
  getPatterns(): readonly RhymePattern[] {
    throw this.missing('getPatterns')
  }

  getPattern(id: string): RhymePattern | null {
    return this.getPatterns().find(pattern => pattern.id === id) ?? null
  }
}

interface PatternManagerState {
  isInitialized: boolean
  isInitializing: boolean
  providerCount: number
  patternCount: number
}

/** Merges the patterns of its providers: the first one to offer an id wins. */
class PatternService extends ProviderManager<BasePatternProvider, PatternManagerState> {
  constructor() {
    const settings = { serves: 'PATTERN', operation: 'getPatterns' } as const
    super('[PatternManager]', settings, { later: 'Listener error' })
  }

  getPatterns(): RhymePattern[] {
    const merged = new Map<string, RhymePattern>()
    for (const provider of this.availableProviders) {
      for (const pattern of provider.getPatterns()) {
        // A Map keeps the order of insertion, so skipping a known id leaves the earlier pattern
        // both its content and its place in the list.
        if (!merged.has(pattern.id)) merged.set(pattern.id, pattern)
      }
    }
    return [...merged.values()]
  }

  getPattern(id: string): RhymePattern | null {
    for (const provider of this.availableProviders) {
      const pattern = provider.getPattern(id)
      if (pattern) return pattern
    }
    return null
  }

  getAvailablePatterns() {
    return this.getPatterns().map(({ id, name, duration, difficulty, beats, isFirebase }) => ({
      id,
      name,
      duration,
      difficulty,
      beatCount: beats.length,
      isFirebase,
    }))
  }

  protected override describe(): PatternManagerState {
    return {
      isInitialized: this.isInitialized,
      isInitializing: this.isInitializing,
      providerCount: this.providers.length,
      patternCount: this.getPatterns().length,
    }
  }

  /** Unlike other managers this one tells a new listener nothing before the first change. */
  override subscribe = (listener: (state: PatternManagerState) => void) => {
    this.listeners.add(listener)
    return () => {
      this.listeners.delete(listener)
    }
  }
}

export const PatternManager = new PatternService()
