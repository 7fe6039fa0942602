/** One word of the pronunciation dictionary. */
export interface PronunciationEntry {
  /** Phonemes: "cat" is K, AE1, T. */
  p: readonly string[]
  /** How common the word is: log10 of its occurrences per billion words. */
  z?: number
}

/** Whatever answers a word's entry: a Map will do. */
export interface Pronunciations {
  get(word: string): PronunciationEntry | undefined
}

/** How rappers write words, and how the dictionary does. */
const SPELLINGS: readonly [RegExp, string][] = [
  [/in'?$/, 'ing'], // "stackin'"
  [/z$/, 's'], // "girlz"
  [/a$/, 'er'], // "killa"
  [/a[sz]$/, 'ers'],
  [/\./g, ''], // "O.G."
]
const PUNCTUATION = /[.,!?"()[\]{}]/g

/** A sound ending needs three letters, and so does each half of a compound. */
const SHORTEST_PART = 3
/** What is longer is no word, such as a copied address, and is not taken apart. */
const LONGEST_WORD = 45

export function normalizeForLookup(text: string): string {
  return text.toLowerCase().replace(PUNCTUATION, '').trim()
}

export function getLastToken(text: string): string {
  return text.split(/[\s-]+/).findLast(piece => piece !== '') ?? text
}

export function lookupWord(words: Pronunciations, word: string): readonly string[] | undefined {
  const normalized = normalizeForLookup(word)
  return (words.get(asSpelled(words, normalized)) ?? words.get(withoutApostrophes(normalized)))?.p
}

/** "Stackin'" and "stackin" are "stacking", but "cabin" is a word of its own. */
export function asSpelled(words: Pronunciations, word: string): string {
  if (words.get(word)) return word
  const usual = SPELLINGS.map(([rappers, ending]) => word.replace(rappers, ending))
  return usual.find(spelling => words.get(spelling)) ?? word
}

/** A word that is not in the dictionary sounds like its longest ending that is: "unskippable" like "able". */
export function lookupWithSuffixFallback(
  words: Pronunciations,
  word: string,
): { phonemes: readonly string[]; suffix?: string } | undefined {
  const phonemes = lookupWord(words, word)
  if (phonemes) return { phonemes }
  const letters = withoutApostrophes(normalizeForLookup(word))
  if (letters.length > LONGEST_WORD) return undefined
  for (let start = 1; start <= letters.length - SHORTEST_PART; start++) {
    const suffix = letters.slice(start)
    const entry = words.get(suffix)
    if (entry) return { phonemes: entry.p, suffix }
  }
  return undefined
}

/** The two dictionary words that make up a word, the left one as short as possible. */
export function decomposeCompound(
  words: Pronunciations,
  word: string | undefined,
): { left: string; right: string } | undefined {
  if (!word) return undefined
  const letters = withoutApostrophes(normalizeForLookup(word)).trim()
  if (letters.length > LONGEST_WORD) return undefined
  for (let split = SHORTEST_PART; split <= letters.length - SHORTEST_PART; split++) {
    const left = letters.slice(0, split)
    const right = letters.slice(split)
    if (isPronounced(words, left) && isPronounced(words, right)) return { left, right }
  }
  return undefined
}

const withoutApostrophes = (text: string) => text.replaceAll("'", '')

const isPronounced = (words: Pronunciations, word: string) => (words.get(word)?.p.length ?? 0) > 0
