import { listWord } from '../plainWord'
import { RhymeManager } from './RhymeManager'

const VOWEL = /^[aeiou]/i

/** "Night" and "knight", "girl" and "cowgirl" are one word twice rather than a rhyme; "rain" and "train" are two. */
export function soundsAlike(word: string, other: string): boolean {
  const [short = [], long = []] = soundsOf(word, other).sort((a, b) => a.length - b.length)
  if (!` ${long.join(' ')}`.endsWith(` ${short.join(' ')}`)) return false
  const before = long.slice(0, long.length - short.length)
  return before.length === 0 || (before.some(isVowel) && !isVowel(short[0]))
}

/** Words that the dictionary lacks are compared as they are written. */
function soundsOf(...words: string[]): (readonly string[])[] {
  const sounds = words.flatMap(word => {
    const phonemes = RhymeManager.getPhonemes(word)
    return phonemes ? [phonemes.map(phoneme => phoneme.replace(/\d$/, ''))] : []
  })
  return sounds.length === words.length ? sounds : words.map(word => Array.from(listWord(word)))
}

const isVowel = (sound = '') => VOWEL.test(sound)
