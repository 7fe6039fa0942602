// Rhymes of every word in the dictionary: how long they take, and whether they are right.
import { readFileSync } from 'node:fs'
import { source } from './_source.mjs'

const { RhymeDictionary } = await source('words/rhymes/RhymeDictionary')
const { fitsQuery, searchRhymes } = await source('words/rhymes/searchRhymes')
const { plainRhymes } = await source('words/rhymes/plainRhymes')

const QUERY = { types: ['perfect', 'near'], limit: 50 }

const file = new Uint8Array(readFileSync('data/rhymes/dictionary.bin')).buffer
const openedAt = performance.now()
const dictionary = new RhymeDictionary(file)
const opening = performance.now() - openedAt

function search(word) {
  const { p } = dictionary.get(word)
  const itself = dictionary.numberOf(word)
  const fits = fitsQuery(dictionary, QUERY)
  const matches = []
  searchRhymes(dictionary, p, QUERY.types, (number, type, strength) => {
    if (number === itself || !fits(number)) return true
    matches.push({ word: dictionary.textOf(number), type, strength, phonemes: dictionary.phonemesOf(number) })
    return matches.length < QUERY.limit
  })
  return matches
}

const entries = JSON.parse(readFileSync('data/rhymes/cmu-dict.json', 'utf8'))
const words = Object.keys(entries)
const times = words.map(word => {
  const startedAt = performance.now()
  search(word)
  return (performance.now() - startedAt) * 1000
})
times.sort((a, b) => a - b)

const plain = plainRhymes(entries)
const textOf = matches => matches.map(({ word, type, strength }) => `${word} ${type} ${strength}`).join()
const wrong = words.filter(
  word => textOf(search(word)) !== textOf(plain(entries[word].p, { word, ...QUERY })),
)

const microseconds = share => `${times[Math.floor(times.length * share)].toFixed(0)} µs`
console.log(`  opening the dictionary  ${opening.toFixed(2)} ms in one block (at most 2; 8 at 4x slower CPU)`)
console.log(`  memory                  ${(file.byteLength / 2 ** 20).toFixed(1)} MB (at most 8)`)
console.log(
  `  one lookup              half within ${microseconds(0.5)}, 95 % within ${microseconds(0.95)} (at most 50)`,
)
console.log(`  answers unlike the plain search: ${wrong.length} of ${words.length}`)
if (wrong.length > 0) process.exitCode = 1
