export type RhymeType = 'perfect' | 'near'

export interface RhymeQuery {
  word: string
  /** Perfect rhymes only, unless this says otherwise. */
  types?: readonly RhymeType[]
  syllableCount?: number
  syllableRange?: { min: number; max: number }
  /** At most so many matches: 50 unless this says otherwise. */
  limit?: number
  minStrength?: number
  /** From this Zipf frequency on, and below `maxZipf`. Either one leaves out words without a frequency. */
  minZipf?: number
  maxZipf?: number
  /** Lets a word that is never shown itself be rhymed on. */
  allowRestrictedSeed?: boolean
}

export interface RhymeMatch {
  word: string
  type: RhymeType
  /** 5 where everything from the first stress on rhymes, otherwise 4. */
  strength: number
  syllableCount?: number
  sourceProvider: string
  phonemes?: readonly string[]
}
