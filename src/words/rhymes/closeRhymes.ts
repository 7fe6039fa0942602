import { isVowel } from './phonemes'
import type { RhymeDictionary } from './RhymeDictionary'
import { perfectRhymes, searchRhymes } from './searchRhymes'

/** Consonants that end a line almost alike: "faith" and "safe", "smooth" and "move". */
const ALIKE = ['P T K', 'B D G', 'F TH S SH', 'V DH Z ZH', 'M N NG', 'CH JH'].map(kind => kind.split(' '))
/** Within a word they tell apart vowels that go together: "lyrics" and "critics", "language" and "savage". */
const COLOURING = /^(R|NG)$/

const SHORTEST_SEED = 3
const FEW = 5
/** In hundredths of a Zipf step, as the dictionary has it. */
const COMMON = 300

/** What comes closest to rhyming with a word that has hardly any rhymes, such as "month"; the most common first. */
export function closeRhymes(dictionary: RhymeDictionary, phonemes: readonly string[]): readonly number[] {
  const { family } = perfectRhymes(dictionary, phonemes)
  const { start, order } = family < 0 ? { start: 0, order: [] } : dictionary.familyOf(family)
  const common = order.slice(0, FEW + 1).filter(place => dictionary.commonnessOf(start + place) >= COMMON)
  if (phonemes.length < SHORTEST_SEED || common.length > FEW) return []

  const found = new Set<number>()
  for (const seeds of closeSeeds(phonemes)) {
    for (const seed of seeds) {
      searchRhymes(dictionary, seed, ['perfect', 'near'], word => found.add(word).size > 0)
    }
    for (const place of order) found.delete(start + place)
    if (found.size >= FEW) break
  }
  return [...found].sort((a, b) => dictionary.commonnessOf(b) - dictionary.commonnessOf(a))
}

/**
 * Pronunciations with an ending that is almost the same, the closest together first: with another consonant, without
 * one that is hardly heard, without the last.
 */
function closeSeeds(phonemes: readonly string[]): string[][][] {
  const lastVowel = phonemes.findLastIndex(isVowel)
  const start = phonemes.slice(0, lastVowel + 1).filter(phoneme => !COLOURING.test(phoneme))
  const ending = phonemes.slice(lastVowel + 1)
  const withOther = ending.flatMap((consonant, place) =>
    (ALIKE.find(kind => kind.includes(consonant)) ?? []).map(other =>
      ending.map((phoneme, i) => (i === place ? other : phoneme)),
    ),
  )
  const last = ending.length - 1
  const faint = ending.flatMap((consonant, place) => (place < last || /[TD]/.test(consonant) ? place : []))
  const without = (places: number[]) =>
    last > 0 ? places.map(place => ending.filter((_, i) => i !== place)) : []
  return [[ending], withOther, without(faint), without([last])].map(endings =>
    endings.map(end => [...start, ...end]),
  )
}
