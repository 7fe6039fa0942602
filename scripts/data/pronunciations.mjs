import { dictionary } from 'cmu-pronouncing-dictionary'
import { readText } from './files.mjs'

/**
 * One sound that the open data writes in two ways: "hear" would not rhyme with "year", nor "admire" with "fire".
 * The third part of a rule, where there is one, says how the words are written that it is for.
 */
const SAME_SOUNDS = [
  [/(?<=1 .*)IY2(?=$| Z$)/, 'IY0', /(?<!e)(y|ie?|ies)$/], // "ducky" and "lucky"
  [/(?<=1 .*)IY2(?= (AH|OW)0)/, 'IY0'], // "serial" and "material"
  [/(?<=1 [^\d]*)OW2(?=$| Z$)/, 'OW0', /(o(e?s)?|(ll|rr|ad)ows?)$/], // "tomorrow" and "sorrow"
  [/(?<=1 .*)AA0$/, 'AH0'], // "casanova" and "nova"
  [/(?<=1 .*)\b(AA(?=0 )|AE|AO|AW|AY|EH|EY|OY|(?<=IY0 )OW)0/, '$12'], // "vampire" and "bonfire", "video" and "radio"
  [/(?<=1 .*)IH2 (NG|Z)$/, 'IH0 $1', /(es|(?<!th|[rtw])ing)$/], // "worshiping" and "developing"
  [/IY([12]) R\b/g, 'IH$1 R'],
  [/UW([12]) R\b/g, 'UH$1 R'],
  [/AY([12]) R(?=$| [DZ]$)/, 'AY$1 ER0'],
  [/AY([12]) ER0 IH0 NG$/, 'AY$1 R IH0 NG'],
  [/(?<=1 .*[BDFGKPSTVZ] )AH0 L ER0/, 'L ER0', /[^aeioul]lers?$/], // "hustler" and "rustler"
  [/(?<=1 .*[BDFGKPSTVZ] )L IH0 NG/, 'AH0 L IH0 NG', /(?<!^dump|^weak|[aeioul])ling$/], // "hustling" and "struggling"
  [/(?<=1 .*)IH0(?= (?!NG)[A-Z]+ .*\d)/g, 'AH0'], // "critical" and "political", "facility" and "ability"
  [/(\d .*)IH0 ((K T|T|D|Z|S|N|M|JH)( [SZDT])?)$/, '$1AH0 $2'], // "faded" and "traded", "rabbit" and "habit"
]

/**
 * How each word sounds, by word in ascending order: as chosen by hand, else its first pronunciation. `frequencies`
 * are those of chosen words that the open data does not know, or hardly.
 */
export function readPronunciations() {
  const found = new Map()
  for (const [entry, text] of Object.entries(dictionary)) {
    if (entry.endsWith(')')) continue // a further pronunciation of the same word
    const word = entry.replace(/\.$/, '')
    if (found.has(word)) continue // "a." beside "a"
    const phonemes = SAME_SOUNDS.reduce(
      (all, [sound, other, written]) => (written?.test(word) === false ? all : all.replace(sound, other)),
      text.split(' #')[0],
    )
    found.set(word, phonemes.split(' '))
  }
  const frequencies = new Map()
  for (const line of readText('data/wordChoices/pronunciations.txt').trim().split(/\n+/)) {
    const [, word, frequency, phonemes] = /^(\S+) (?:([\d.]+) )?(.+)$/.exec(line)
    found.set(word, phonemes.split(' '))
    if (frequency) frequencies.set(word, Number(frequency))
  }
  const pronunciations = new Map([...found].sort(([a], [b]) => (a < b ? -1 : 1)))
  return { pronunciations, frequencies }
}
