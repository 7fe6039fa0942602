import { plainWord } from '../plainWord'
import { getLastToken } from './pronunciations'
import { RhymeManager } from './RhymeManager'
import { getStrictRhymeKey } from './rhymeKeys'

/**
 * Whether a word is slang such as "runnin'". Without its apostrophe it may be of another language: "matin" could be
 * "mating", but unlike "runnin" and "gunnin" it does not rhyme with its family in English.
 */
export function hasDroppedG(text: string, rhymes: readonly string[]): boolean {
  if (inFull(text) === text) return false
  const key = keyOf(text)
  return lastWord(text).endsWith("'") || (key !== undefined && rhymes.every(rhyme => keyOf(rhyme) === key))
}

/** "Running" for "runnin'" and "keep runnin'"; any other text stays as it is. */
export function inFull(text: string): string {
  const word = lastWord(text)
  const full = word.replace(/([aeiouy].*)in'?$/, '$1ing')
  return RhymeManager.hasWord(full) && !RhymeManager.hasWord(word) ? full : text
}

const lastWord = (text: string) => plainWord(getLastToken(text))

/** None for surnames that are never heard, such as "Bensing": they only look like verbs. */
function keyOf(text: string) {
  const word = lastWord(text)
  return RhymeManager.getZipf(word) ? getStrictRhymeKey(RhymeManager.getPhonemes(word) ?? []) : undefined
}
