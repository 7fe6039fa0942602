import { createRequire } from 'node:module'

const choices = createRequire(import.meta.url)('../../data/wordChoices/names.json')
/** Also what ends no line, is foreign or old-fashioned, in British spelling, or not for children. */
const names = new Set([choices.names, choices.unfitForGames].join(' ').split(' '))
const notNames = new Set(choices.notNames.split(' '))

const ABBREVIATION = /^[^aeiouy]{2,}$/
const SHORT_FORM = /'(s|re|ve|ll|d|m)$/
/** Zipf frequency of a name that many know, such as "Kodak". */
const WELL_KNOWN = 2.5

/**
 * The words that games leave out: names, abbreviations such as "ln", short forms such as "he'll". Neither source of
 * names is right alone: WordNet knows a person called "Come", and the subtitles write "Well" with a capital. Common
 * words were checked by hand. What neither source knows is a surname, as a rule.
 */
export function findNames(words, { ordinary, instances }, { baseOf, capitalized, zipf }) {
  return words.filter(word => {
    if (names.has(word)) return true
    if (notNames.has(word)) return false
    if (ABBREVIATION.test(word) || SHORT_FORM.test(word)) return true
    const isOrdinary = ordinary.has(word) || ordinary.has(baseOf.get(word))
    if (!zipf.has(word)) return !isOrdinary
    const sources = Number(capitalized.has(word)) + Number(instances.has(word))
    return sources === 2 || (sources === 1 && !isOrdinary)
  })
}

/** Names that hardly anybody knows, and abbreviations: they have rhymes, but are none themselves. */
export const findUnheard = (names, { zipf }) =>
  names.filter(name => ABBREVIATION.test(name) || !(zipf.get(name) >= WELL_KNOWN))
