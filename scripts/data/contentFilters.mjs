import { createRequire } from 'node:module'
import { cuss } from 'cuss'

const require = createRequire(import.meta.url)
const SOURCES = { cuss: Object.keys(cuss), 'naughty-words': require('naughty-words/en.json') }
/** Each choice is a word's place in one of the sources, so that no such word is written out here. */
const { notCompounds, ...choices } = require('../../data/wordChoices/content-filters.json')

const SEED_COUNTS = { profanityStrong: 58, sexual: 109 }
const SHORTEST_PART = 3
const SHORTEST_SEED = 3

const chosenWords = places =>
  Object.entries(places).flatMap(([source, numbers]) => numbers.map(place => SOURCES[source][place]))

/** Words by category, each list in ascending order. */
export function makeContentFilters() {
  const lists = Object.entries(choices).map(([name, places]) => [name, chosenWords(places).sort()])
  const letters = [...'abcdefghijklmnopqrstuvwxyz'].filter(letter => !'ai'.includes(letter))
  return Object.fromEntries([...lists, ['singleLetters', letters]])
}

/** Pronunciations of words that are never shown but may be rhymed on: the dictionary's, or made of two words. */
export function makeSeedPhonemes(filters, pronunciations, zipf) {
  const leftOut = new Set(chosenWords(notCompounds))
  const seeds = Object.entries(SEED_COUNTS).flatMap(([category, count]) => {
    const known = filters[category].filter(word => pronunciations.get(word)?.length >= SHORTEST_SEED)
    const compounds = filters[category]
      .filter(word => !pronunciations.has(word) && !leftOut.has(word))
      .map(word => ({ word, ...bestSplit(word, pronunciations, zipf) }))
      .filter(({ phonemes }) => phonemes)
      .sort((a, b) => b.zipf - a.zipf)
    return [
      ...known.map(word => [word, pronunciations.get(word)]),
      ...compounds.map(({ word, phonemes }) => [word, phonemes]),
    ].slice(0, count)
  })
  return Object.fromEntries(seeds.sort(([a], [b]) => (a < b ? -1 : 1)))
}

/** The split whose rarer part is the most common. */
function bestSplit(word, pronunciations, zipf) {
  let best = null
  for (let at = SHORTEST_PART; at <= word.length - SHORTEST_PART; at++) {
    const parts = [word.slice(0, at), word.slice(at)]
    if (!parts.every(part => pronunciations.has(part))) continue
    const rarer = Math.min(...parts.map(part => zipf.get(part) ?? 0))
    if (best && best.zipf >= rarer) continue
    const [left, right] = parts.map(part => pronunciations.get(part))
    best = { zipf: rarer, phonemes: [...left, ...right.map(phoneme => phoneme.replace('1', '2'))] }
  }
  return best
}
