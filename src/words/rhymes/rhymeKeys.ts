import { baseOf, isVowel, stressOf, VOWEL_PHONEMES } from './phonemes'

/** Two words rhyme when their keys are equal: normalised phonemes joined by "|". */
export type RhymeKey = string

/** Vowels that sound alike before certain consonants share one of these nuclei. */
export const MERGED_NUCLEI = 'AOR AAR AET AEG AHR AWR AYR EYR IHR IYR OWR OYR UHR UWR'.split(' ')

const NUCLEI: ReadonlySet<string> = new Set([...VOWEL_PHONEMES, ...MERGED_NUCLEI])

function nucleusOf(vowel: string, next: string): string {
  if (vowel === 'ER') return vowel
  if (next === 'R') return vowel === 'AE' || vowel === 'EH' ? 'AET' : `${vowel}R`
  if (vowel === 'AO') return 'AA'
  if (vowel !== 'AE') return vowel
  if (next === 'NG') return 'AEG'
  return next === 'N' || next === 'M' ? 'AET' : vowel
}

export function normalizeNuclei(phonemes: readonly string[]): string[] {
  return phonemes.map((phoneme, i) => {
    if (!isVowel(phoneme)) return phoneme
    return nucleusOf(baseOf(phoneme), phonemes[i + 1] ?? '') + stressOf(phoneme)
  })
}

/** The first primary stress, else the last secondary stress, else the last vowel; -1 without any vowel. */
export function getStressedVowelIndex(phonemes: readonly string[]): number {
  const primary = phonemes.findIndex(phoneme => isVowel(phoneme) && stressOf(phoneme) === '1')
  return primary >= 0 ? primary : getLastStressedVowelIndex(phonemes)
}

/** From the first primary stress to the end of the word. */
export function getStrictRhymeKey(phonemes: readonly string[]): RhymeKey | undefined {
  const start = getStressedVowelIndex(phonemes)
  return start < 0 ? undefined : normalizeNuclei(phonemes).slice(start).join('|')
}

/** From the last stressed syllable on: its vowel, the vowels after it and the consonants that close the word. */
export function getLooseRhymeKey(phonemes: readonly string[]): RhymeKey | undefined {
  const start = getLastStressedVowelIndex(phonemes)
  if (start < 0) return undefined
  const nuclei = normalizeNuclei(phonemes)
  const lastVowel = phonemes.findLastIndex(isVowel)
  const ending = nuclei.filter((_, i) => i > start && (i > lastVowel || isVowel(phonemes[i] ?? '')))
  return [asPrimary(nuclei[start] ?? ''), ...ending].join('|')
}

/** From the last stressed syllable to the end of the word. */
export function getTailRhymeKey(phonemes: readonly string[]): RhymeKey | undefined {
  const start = getLastStressedVowelIndex(phonemes)
  if (start < 0) return undefined
  const [first = '', ...rest] = normalizeNuclei(phonemes).slice(start)
  return [asPrimary(first), ...rest].join('|')
}

/** Files a word without any stress ("a") with the stressed words that end like it. */
export function promoteStresslessKey<K extends RhymeKey | undefined>(key: K): K | RhymeKey {
  if (!key) return key
  const end = key.indexOf('|')
  const first = end < 0 ? key : key.slice(0, end)
  if (stressOf(first) !== '0' || !NUCLEI.has(baseOf(first))) return key
  return `${baseOf(first)}1${key.slice(first.length)}`
}

/** Where the words rhyme that share only the end of this one. */
export function getLastStressedVowelIndex(phonemes: readonly string[]): number {
  const stressed = phonemes.findLastIndex(phoneme => isVowel(phoneme) && /[12]$/.test(phoneme))
  return stressed >= 0 ? stressed : phonemes.findLastIndex(isVowel)
}

const asPrimary = (nucleus: string) => nucleus.replace(/2$/, '1')
