import { counted } from '@/core'
import {
  getLastStressedVowelIndex,
  getStressedVowelIndex,
  isVowel,
  RhymeManager,
  type RhymeMatch,
  type RhymeType,
  type WordInfo,
} from '@/words'
import { commonalityLabel } from './searchFilters'
import { deriveWordType } from './wordSenses'

export interface WordStats {
  /** The pronunciation data knows the word. */
  known: boolean
  phonemes: readonly string[] | null
  syllableCount: number | null
  zipf: number | null
  commonality: string | null
}

interface Pronunciation {
  phonemes: readonly string[]
  /** Where the rhyme begins; -1 in a word without a vowel. */
  stressedIndex: number
}

interface RhymeExample extends Pronunciation {
  word: string
  type: RhymeType
}

/** Why words rhyme with this one. */
export interface RhymeBreakdown extends Pronunciation {
  /** What of the word rhymes. */
  suffix: readonly string[]
  examples: readonly RhymeExample[]
}

const MOST_EXAMPLES = 6
/** Of rhymes from the first stress on. */
const STRONGEST = 5

const UNKNOWN: WordStats = {
  known: false,
  phonemes: null,
  syllableCount: null,
  zipf: null,
  commonality: null,
}

export function statsOf(word: string): WordStats {
  const phonemes = RhymeManager.getPhonemes(word)
  if (!phonemes) return UNKNOWN
  const zipf = RhymeManager.getZipf(word) ?? null
  return {
    known: true,
    phonemes,
    syllableCount: phonemes.filter(isVowel).length,
    zipf,
    commonality: commonalityLabel(zipf),
  }
}

/** Null for a word that the pronunciation data lacks. */
export function breakdownOf(word: string, results: readonly RhymeMatch[]): RhymeBreakdown | null {
  const phonemes = RhymeManager.getPhonemes(word)
  if (!phonemes) return null
  const shown: RhymeMatch[] = []
  for (const rhyme of results) {
    if (shown.length >= MOST_EXAMPLES) break
    if (rhyme.word !== word && RhymeManager.getPhonemes(rhyme.word)) shown.push(rhyme)
  }
  // "Birthday" and "they" share only the end.
  const shareLess = shown.some(({ type, strength }) => type === 'perfect' && strength < STRONGEST)
  const rhymeStart = shareLess ? getLastStressedVowelIndex : getStressedVowelIndex
  const examples = shown.map(rhyme => {
    const sounds = RhymeManager.getPhonemes(rhyme.word) ?? []
    return { word: rhyme.word, type: rhyme.type, phonemes: sounds, stressedIndex: rhymeStart(sounds) }
  })
  const stressedIndex = rhymeStart(phonemes)
  return { phonemes, stressedIndex, suffix: stressedIndex < 0 ? [] : phonemes.slice(stressedIndex), examples }
}

export const UNKNOWN_SOUND = 'This word isn’t in the pronunciation dictionary, so some stats are unavailable.'

/** Label and value of each row of the statistics. */
export function rowsOfStats(
  stats: WordStats,
  info: WordInfo | null,
): [label: string, value: string | number][] {
  const { syllableCount, commonality } = stats
  return [
    ['Syllables', syllableCount ?? '—'],
    ['Word Type', deriveWordType(info) ?? '—'],
    ['Commonality', commonality ?? '—'],
  ]
}

/** What the pronunciation says of the rhyme, in a few words each. */
export function factsOf({ phonemes, stressedIndex, suffix }: RhymeBreakdown): string[] {
  return [
    counted(phonemes.filter(isVowel).length, 'syllable'),
    ...(stressedIndex < 0
      ? []
      : [`stress: ${phonemes[getStressedVowelIndex(phonemes)]}`, `rhymes on: ${suffix.join(' ')}`]),
  ]
}
