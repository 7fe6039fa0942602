import { createRequire } from 'node:module'

const choices = createRequire(import.meta.url)('../../data/wordChoices/names.json')
/** Among them what ends no line, is foreign, old-fashioned, spelled as in Britain, or not for children. */
const names = new Set([choices.names, choices.unfitForGames].join(' ').split(' '))
const notNames = new Set(choices.notNames.split(' '))
const unsaid = new Set([choices.insults, choices.foreign].join(' ').split(' '))

/** "Ln" and "he'll": no line ends in such a word. */
const SHORT_FORM = /^[^aeiouy]{2,}$|'(s|re|ve|ll|d|m)$/
/** Zipf frequency of a name that many know, such as "Kodak". */
const WELL_KNOWN = 2.5

/**
 * The words that games leave out: names and short forms. Neither source of names is right alone: WordNet knows a person
 * called "Come", and the subtitles write "Well" with a capital. Common words were checked by hand.
 */
export function findNames(words, { ordinary, instances }, { baseOf, capitalized }) {
  return words.filter(word => {
    if (names.has(word)) return true
    if (notNames.has(word)) return false
    if (SHORT_FORM.test(word)) return true
    const isOrdinary = ordinary.has(word) || ordinary.has(baseOf.get(word))
    const sources = Number(capitalized.has(word)) + Number(instances.has(word))
    return sources === 2 || (sources === 1 && !isOrdinary)
  })
}

/**
 * What is never heard, mostly surnames, names that hardly anybody knows, short forms, insults, and words of
 * other languages that the subtitles are full of. They have rhymes, but are none themselves.
 */
export function findUnheard(words, names, { zipf }) {
  const areNames = new Set(names)
  return words.filter(word => {
    if (!zipf.has(word) || unsaid.has(word)) return true
    return areNames.has(word) && (SHORT_FORM.test(word) || zipf.get(word) < WELL_KNOWN)
  })
}
