/*
 * Checks the filter from both sides: listed words must be caught in many spellings, and harmless
 * words that resemble them must stay. The restricted words come from the filter's own lists, so
 * the first test follows the lists when they change.
 */
import { Logger } from '@/core'
import { ContentFilterManager } from './ContentFilterManager'

Logger.disableConsole()

/** Listed words whose forms are regular, so that none has to be written out here. */
const wordsOf = (category: 'banned' | 'profanityStrong') =>
  ContentFilterManager.getWords(category).filter(word => /[^aeiouy][^aeiouysxzho]$/.test(word))

test.each([
  ['in the plural', (word: string) => `${word}s`],
  ['as an owner', (word: string) => `${word}'s`],
  ['as -ed', (word: string) => `${word}ed`],
  ["as -in'", (word: string) => `${word}in’`],
  ['in a phrase', (word: string) => `holy ${word}`],
  ['joined by a hyphen', (word: string) => `${word}-up`],
  ['with a full stop', (word: string) => `${word}.`],
  ['with marks in it', (word: string) => word.split('').join('.')],
  ['with an accent', (word: string) => word.replace(/[aeiou]/, vowel => `${vowel}\u0301`)],
])('a restricted word is hidden %s', (_, write) => {
  const words = [...wordsOf('banned'), ...wordsOf('profanityStrong')]
  // Without this, a pattern that matched hardly any word would let the test pass with nothing
  // checked.
  expect(words.length).toBeGreaterThan(30)
  expect(words.filter(word => !ContentFilterManager.isRestricted(write(word)))).toEqual([])
})

test('harmless words stay that look like such forms', () => {
  const harmless = [
    "sexes, cocked, pricked, spiced, spiked, assessed, passing, he'll, cumin, Dickens, grape, scraped",
    'same-sex, half-cocked, tit-for-tat, doo-wop, honky-tonk, homo sapiens, plan b, x-ray, us, as, is',
  ].flatMap(words => words.split(', '))
  // `isHidden` also covers the categories the player can switch off, so these words must pass more
  // lists than `isRestricted` looks at.
  expect(harmless.filter(word => ContentFilterManager.isHidden(word))).toEqual([])
  // The letter is hidden when it stands alone, though "plan b" above stays.
  expect(ContentFilterManager.isHidden('b')).toBe(true)
})
