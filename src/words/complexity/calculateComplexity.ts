import { COMPLEXITY_BUCKETS, COMPLEXITY_VERSION, within } from '@/core'
import { plainWord } from '../plainWord'
import { countSyllables } from '../rhymes/phonemes'
import { RhymeManager } from '../rhymes/RhymeManager'

type ComplexityBucket = (typeof COMPLEXITY_BUCKETS)[number]

export interface ComplexityResult {
  bucket: ComplexityBucket
  score: number
  version: number
  breakdown: { avgSyllables: number; avgRarity: number; avgRhymeScarcity: number; sampleSize: number }
}

/** The highest score of each bucket but the last. */
const BUCKET_LIMITS = [39, 55, 75]
const WEIGHTS = { syllables: 0.4, rarity: 0.25, scarcity: 0.35 }

/** An average of so many syllables counts in full. */
const MOST_SYLLABLES = 3.5
const UNKNOWN_SYLLABLES = 2
/** Words of this Zipf frequency or less count as fully rare, and those this much above it as not rare at all. */
const RAREST_ZIPF = 1.5
const ZIPF_RANGE = 4.5
/** With so many other rhymes a word is not scarce at all. */
const PLENTY_OF_RHYMES = 100
/** A shorter list says little about how scarce its rhymes are. */
const FULL_SAMPLE = 10
const NEUTRAL_SCARCITY = 0.5

/**
 * How hard a word list is to rhyme on. Without pronunciations every word would seem rare and long, so there is
 * no answer until a rhyme provider is ready.
 */
export function calculateComplexity(entries: readonly { word: string }[]): ComplexityResult | undefined {
  const tally = new ComplexityTally()
  for (const entry of entries) tally.add(entry.word)
  return tally.result()
}

export class ComplexityTally {
  private sampleSize = 0
  private syllables = 0
  private rarity = 0
  private scarcity = 0

  add(word: unknown): void {
    const text = typeof word === 'string' ? plainWord(word).replace(/[^a-z'-]/g, '') : ''
    if (!text) return
    const phonemes = RhymeManager.getPhonemes(text)
    const zipf = RhymeManager.getZipf(text)
    const family = phonemes ? RhymeManager.getRhymeFamilySize(text) : 0
    this.sampleSize++
    this.syllables += countSyllables(phonemes ?? []) || UNKNOWN_SYLLABLES
    this.rarity += zipf === undefined ? 1 : 1 - clamp((zipf - RAREST_ZIPF) / ZIPF_RANGE)
    this.scarcity += 1 - clamp(Math.log(Math.max(family, 1)) / Math.log(PLENTY_OF_RHYMES + 1))
  }

  result(): ComplexityResult | undefined {
    const { sampleSize } = this
    if (sampleSize === 0) return resultOf(0, 0, 0, 0, 0)
    if (RhymeManager.getStats().availableProviders === 0) return undefined
    const syllables = this.syllables / sampleSize
    const rarity = this.rarity / sampleSize
    const scarcity = this.scarcity / sampleSize
    const confidence = clamp(sampleSize / FULL_SAMPLE)
    const score =
      clamp(syllables / MOST_SYLLABLES) * 100 * WEIGHTS.syllables +
      clamp(rarity) * 100 * WEIGHTS.rarity +
      (scarcity * confidence + NEUTRAL_SCARCITY * (1 - confidence)) * 100 * WEIGHTS.scarcity
    return resultOf(Math.round(score), syllables, rarity, scarcity, sampleSize)
  }
}

export function bucketToLegacyDifficulty(bucket: string | undefined): number {
  return Math.max((COMPLEXITY_BUCKETS as readonly unknown[]).indexOf(bucket), 0)
}

export function legacyDifficultyToBucket(level: number): ComplexityBucket | undefined {
  return COMPLEXITY_BUCKETS[level]
}

function resultOf(
  score: number,
  avgSyllables: number,
  avgRarity: number,
  avgRhymeScarcity: number,
  sampleSize: number,
): ComplexityResult {
  const place = BUCKET_LIMITS.findIndex(limit => score <= limit)
  return {
    bucket: COMPLEXITY_BUCKETS[place < 0 ? BUCKET_LIMITS.length : place] ?? 'Basic',
    score,
    version: COMPLEXITY_VERSION,
    breakdown: {
      avgSyllables: rounded(avgSyllables),
      avgRarity: rounded(avgRarity),
      avgRhymeScarcity: rounded(avgRhymeScarcity),
      sampleSize,
    },
  }
}

const rounded = (value: number) => Math.round(value * 100) / 100

const clamp = (value: number) => (Number.isFinite(value) ? within(value, 0, 1) : 0)
