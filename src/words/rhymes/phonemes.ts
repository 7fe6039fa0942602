/** ARPAbet phonemes: vowels end in a stress digit ("AE1"), consonants have none ("K"). */
export const VOWEL_PHONEMES: ReadonlySet<string> = new Set([
  'AA',
  'AE',
  'AH',
  'AO',
  'AW',
  'AY',
  'EH',
  'ER',
  'EY',
  'IH',
  'IY',
  'OW',
  'OY',
  'UH',
  'UW',
])

/** '0', '1' or '2' for a phoneme that carries stress, otherwise an empty text. */
export function stressOf(phoneme: string): string {
  const last = phoneme.charAt(phoneme.length - 1)
  return last === '0' || last === '1' || last === '2' ? last : ''
}

export function baseOf(phoneme: string): string {
  return stressOf(phoneme) ? phoneme.slice(0, -1) : phoneme
}

export function isVowel(phoneme: string): boolean {
  return VOWEL_PHONEMES.has(baseOf(phoneme))
}

export function countSyllables(phonemes: readonly string[]): number {
  let count = 0
  for (const phoneme of phonemes) if (isVowel(phoneme)) count++
  return count
}
