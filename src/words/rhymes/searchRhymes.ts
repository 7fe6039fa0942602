import type { RhymeDictionary, WordRange } from './RhymeDictionary'
import { getLooseRhymeKey, getStrictRhymeKey, getTailRhymeKey, promoteStresslessKey } from './rhymeKeys'
import type { RhymeQuery, RhymeType } from './types'

/** Says no once nothing further is wanted. */
export type TakeRhyme = (word: number, type: RhymeType, strength: number) => boolean

/** Shorter words have too little sound for a near rhyme. */
const SHORTEST_NEAR_SEED = 3
const NO_WORDS: WordRange = { start: 0, end: 0 }

/** Where the perfect rhymes of a pronunciation lie: by its first stress, and by its last where that differs. */
export function perfectRhymes(dictionary: RhymeDictionary, phonemes: readonly string[]) {
  const looseKey = promoteStresslessKey(getLooseRhymeKey(phonemes))
  const strictKey = promoteStresslessKey(getStrictRhymeKey(phonemes))
  const tailKey = getTailRhymeKey(phonemes)
  const family = looseKey ? dictionary.findFamily(looseKey) : -1
  if (family < 0 || !strictKey || !tailKey) return { family: -1, strict: NO_WORDS, tail: NO_WORDS }
  return {
    family,
    strict: dictionary.groupOf(family, strictKey),
    tail: tailKey === strictKey ? NO_WORDS : dictionary.groupOf(family, tailKey),
  }
}

/** Hands over the rhymes of a pronunciation, the strongest first and among these the most common first. */
export function searchRhymes(
  dictionary: RhymeDictionary,
  phonemes: readonly string[],
  types: readonly RhymeType[],
  take: TakeRhyme,
): void {
  const { family, strict, tail } = perfectRhymes(dictionary, phonemes)
  if (family < 0) return
  const wantsPerfect = types.includes('perfect')
  const perfect = wantsPerfect ? tail : NO_WORDS
  if (wantsPerfect) {
    for (let word = strict.start; word < strict.end; word++) if (!take(word, 'perfect', 5)) return
  }
  let next = perfect.start
  if (types.includes('near') && phonemes.length >= SHORTEST_NEAR_SEED) {
    const { start, order } = dictionary.familyOf(family)
    for (const place of order) {
      const word = start + place
      if (isIn(strict, word) || isIn(perfect, word)) continue
      const commonness = dictionary.commonnessOf(word)
      for (; next < perfect.end && dictionary.commonnessOf(next) >= commonness; next++) {
        if (!take(next, 'perfect', 4)) return
      }
      if (!take(word, 'near', 4)) return
    }
  }
  for (; next < perfect.end; next++) if (!take(next, 'perfect', 4)) return
}

/** The limits of a query that the numbers in the dictionary answer. */
export function fitsQuery(dictionary: RhymeDictionary, query: RhymeQuery): (word: number) => boolean {
  const { syllableCount, syllableRange, minZipf, maxZipf } = query
  const byZipf = minZipf !== undefined || maxZipf !== undefined
  return word => {
    if (byZipf) {
      const zipf = dictionary.zipfOf(word)
      if (zipf === undefined || zipf < (minZipf ?? 0) || zipf >= (maxZipf ?? Infinity)) return false
    }
    if (syllableCount === undefined && !syllableRange) return true
    const syllables = dictionary.syllablesOf(word)
    if (syllableCount !== undefined && syllables !== syllableCount) return false
    return !syllableRange || (syllables >= syllableRange.min && syllables <= syllableRange.max)
  }
}

const isIn = ({ start, end }: WordRange, word: number) => word >= start && word < end
