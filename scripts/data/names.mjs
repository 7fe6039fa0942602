import { createRequire } from 'node:module'

const choices = createRequire(import.meta.url)('../../data/wordChoices/names.json')
const names = new Set(choices.names.split(' '))
const notNames = new Set(choices.notNames.split(' '))

/**
 * The words that are names, and abbreviations such as "ln". Neither source is right alone: WordNet knows a person called "Come", and the
 * subtitles write "Well" with a capital. Common words were checked by hand.
 */
export function findNames(words, { ordinary, instances }, { baseOf, capitalized }) {
  return words.filter(word => {
    if (names.has(word)) return true
    if (notNames.has(word)) return false
    if (/^[^aeiouy]{2,}$/.test(word)) return true
    const isOrdinary = ordinary.has(word) || ordinary.has(baseOf.get(word))
    const sources = Number(capitalized.has(word)) + Number(instances.has(word))
    return sources === 2 || (sources === 1 && !isOrdinary)
  })
}
