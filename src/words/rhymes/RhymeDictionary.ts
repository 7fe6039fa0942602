import { VOWEL_PHONEMES } from './phonemes'
import type { PronunciationEntry, Pronunciations } from './pronunciations'
import { MERGED_NUCLEI, type RhymeKey } from './rhymeKeys'

/** A run of word numbers: `start` belongs to it, `end` does not. */
export interface WordRange {
  start: number
  end: number
}

const FORMAT = 1
const HEADER_BYTES = 32
const NAME = 0x8000
const PHONEME_MARK = 128

const CONSONANTS = 'B CH D DH F G HH JH K L M N NG P R S SH T TH V W Y Z ZH'.split(' ')
const PHONEMES = [
  ...[...VOWEL_PHONEMES, ...MERGED_NUCLEI].flatMap(vowel => [`${vowel}0`, `${vowel}1`, `${vowel}2`]),
  ...CONSONANTS,
]
const CODES = new Map(PHONEMES.map((phoneme, code) => [phoneme, code]))
const VOWEL_CODES = VOWEL_PHONEMES.size * 3

/**
 * The pronunciation dictionary, read where it lies in its file: `scripts/data/dictionaryFile.mjs` says how
 * that is laid out. Words are numbers here. A family (all words with one loose key) is one run of numbers,
 * and each group in it (all words with one strict key) a shorter run, the most common word first.
 */
export class RhymeDictionary implements Pronunciations {
  readonly wordCount: number
  private readonly words: Rows
  private readonly byText: Uint32Array
  private readonly groupStart: Uint32Array
  private readonly groupKeys: Rows
  private readonly familyStart: Uint32Array
  private readonly familyKeys: Rows
  private readonly familyOrder: Uint16Array
  private readonly info: Uint16Array

  constructor(file: ArrayBuffer) {
    const [format, words = 0, groups = 0, families = 0, wordBytes = 0, groupBytes = 0, familyBytes = 0] =
      new Uint32Array(file, 0, HEADER_BYTES / 4)
    if (format !== FORMAT) throw new Error(`Unknown dictionary format ${format}`)
    let offset = HEADER_BYTES
    const next = <T>(Numbers: NumberArray<T>, length: number): T => {
      const numbers = new Numbers(file, offset, length)
      offset += length * Numbers.BYTES_PER_ELEMENT
      return numbers
    }
    const wordStart = next(Uint32Array, words + 1)
    this.byText = next(Uint32Array, words)
    this.groupStart = next(Uint32Array, groups + 1)
    const groupKeyStart = next(Uint32Array, groups + 1)
    this.familyStart = next(Uint32Array, families + 1)
    const familyKeyStart = next(Uint32Array, families + 1)
    this.familyOrder = next(Uint16Array, words)
    this.info = next(Uint16Array, words)
    this.words = { start: wordStart, bytes: next(Uint8Array, wordBytes) }
    this.groupKeys = { start: groupKeyStart, bytes: next(Uint8Array, groupBytes) }
    this.familyKeys = { start: familyKeyStart, bytes: next(Uint8Array, familyBytes) }
    this.wordCount = words
  }

  get(text: string): PronunciationEntry | undefined {
    const word = this.numberOf(text)
    if (word < 0) return undefined
    const z = this.zipfOf(word)
    return z === undefined ? { p: this.phonemesOf(word) } : { p: this.phonemesOf(word), z }
  }

  /** The word's number, or -1. */
  numberOf(text: string): number {
    const codes = Array.from(text, letter => letter.charCodeAt(0))
    if (codes.some(code => code >= PHONEME_MARK)) return -1
    const place = search(0, this.wordCount, i => {
      const word = this.byText[i] ?? 0
      return compare(this.words.bytes, this.words.start[word] ?? 0, this.phonemesStart(word), codes)
    })
    return place < 0 ? -1 : (this.byText[place] ?? -1)
  }

  textOf(word: number): string {
    const letters = this.words.bytes.subarray(this.words.start[word], this.phonemesStart(word))
    return String.fromCharCode.apply(null, letters as unknown as number[])
  }

  phonemesOf(word: number): string[] {
    const phonemes: string[] = []
    const end = this.words.start[word + 1] ?? 0
    for (let i = this.phonemesStart(word); i < end; i++) {
      phonemes.push(PHONEMES[(this.words.bytes[i] ?? 0) - PHONEME_MARK] ?? '')
    }
    return phonemes
  }

  syllablesOf(word: number): number {
    let count = 0
    const end = this.words.start[word + 1] ?? 0
    for (let i = this.phonemesStart(word); i < end; i++) {
      if ((this.words.bytes[i] ?? 0) < PHONEME_MARK + VOWEL_CODES) count++
    }
    return count
  }

  /** How common the word is, in hundredths of a Zipf step; 0 where that is not known. */
  commonnessOf(word: number): number {
    return (this.info[word] ?? 0) & ~NAME
  }

  zipfOf(word: number): number | undefined {
    return this.commonnessOf(word) / 100 || undefined
  }

  isName(word: number): boolean {
    return ((this.info[word] ?? 0) & NAME) !== 0
  }

  /** The number of the family filed under a loose key, or -1. */
  findFamily(key: RhymeKey): number {
    return findKey(this.familyKeys, key, 0, this.familyStart.length - 1)
  }

  /** The words of a family that are filed under a strict key. */
  groupOf(family: number, key: RhymeKey): WordRange {
    const group = findKey(
      this.groupKeys,
      key,
      this.familyStart[family] ?? 0,
      this.familyStart[family + 1] ?? 0,
    )
    if (group < 0) return { start: 0, end: 0 }
    return { start: this.groupStart[group] ?? 0, end: this.groupStart[group + 1] ?? 0 }
  }

  /** A family's words, the most common first: each is `start` and one number of `order`. */
  familyOf(family: number): { start: number; order: Uint16Array } {
    const start = this.groupStart[this.familyStart[family] ?? 0] ?? 0
    const end = this.groupStart[this.familyStart[family + 1] ?? 0] ?? 0
    return { start, order: this.familyOrder.subarray(start, end) }
  }

  private phonemesStart(word: number): number {
    let i = this.words.start[word] ?? 0
    while ((this.words.bytes[i] ?? PHONEME_MARK) < PHONEME_MARK) i++
    return i
  }
}

/** Many short rows of bytes, one after the other. */
interface Rows {
  start: Uint32Array
  bytes: Uint8Array
}

interface NumberArray<T> {
  new (file: ArrayBuffer, offset: number, length: number): T
  BYTES_PER_ELEMENT: number
}

function findKey({ start, bytes }: Rows, key: RhymeKey, first: number, end: number): number {
  const codes = key.split('|').map(phoneme => CODES.get(phoneme) ?? 0)
  return search(first, end, row => compare(bytes, start[row] ?? 0, start[row + 1] ?? 0, codes))
}

/** Halves a sorted run until `difference` is 0; -1 where it never is. */
function search(first: number, end: number, difference: (i: number) => number): number {
  let low = first
  let high = end - 1
  while (low <= high) {
    const middle = (low + high) >> 1
    const side = difference(middle)
    if (side === 0) return middle
    if (side < 0) low = middle + 1
    else high = middle - 1
  }
  return -1
}

function compare(bytes: Uint8Array, start: number, end: number, wanted: readonly number[]): number {
  const length = end - start
  for (let i = 0; i < length && i < wanted.length; i++) {
    const difference = (bytes[start + i] ?? 0) - (wanted[i] ?? 0)
    if (difference !== 0) return difference
  }
  return length - wanted.length
}
