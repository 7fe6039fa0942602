import { dictionary } from 'cmu-pronouncing-dictionary'

/** Each word's first pronunciation, by word in ascending order. */
export function readPronunciations() {
  const found = new Map()
  for (const [entry, text] of Object.entries(dictionary)) {
    if (entry.endsWith(')')) continue // a further pronunciation of the same word
    const word = entry.replace(/\.$/, '')
    if (found.has(word)) continue // "a." beside "a"
    found.set(word, text.split(' #')[0].split(' '))
  }
  return new Map([...found].sort(([a], [b]) => (a < b ? -1 : 1)))
}
