import { BaseProvider } from '@/core'
import type { RhymeMatch, RhymeQuery, RhymeType } from './types'

/** A source of rhymes. What it knows about single words it may offer beside them. */
export class BaseRhymeProvider extends BaseProvider {
  hasWord?(word: string): boolean
  getPhonemes?(word: string): readonly string[] | undefined
  getZipf?(word: string): number | undefined
  getRhymeFamilySize?(word: string): number
  isProperNoun?(word: string): boolean

  constructor(name: string, priority: number, isAsync = false) {
    super(name, priority, isAsync)
    if (new.target === BaseRhymeProvider) {
      throw new Error('BaseRhymeProvider is abstract and cannot be instantiated directly')
    }
  }

  async findRhymes(_query: RhymeQuery): Promise<RhymeMatch[]> {
    throw this.missing('findRhymes')
  }

  async getSyllableCount(_word: string): Promise<number | undefined> {
    throw this.missing('getSyllableCount')
  }

  _createMatch(
    word: string,
    type: RhymeType,
    strength: number,
    syllableCount?: number,
    phonemes?: readonly string[],
  ): RhymeMatch {
    const match = { word, type, strength, syllableCount, sourceProvider: this.name }
    return phonemes ? { ...match, phonemes } : match
  }
}
