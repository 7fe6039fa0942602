/*
 * Checks the statistics, rhyme breakdown, word types, sense groups and thesaurus lists of a word.
 * Pronunciations and frequencies come from small mocks, so the expected indexes can be counted off
 * in `SOUNDS`. The content filter is the real one.
 */
import {
  ContentFilterManager,
  type PartOfSpeech,
  RhymeManager,
  type RhymeMatch,
  type WordInfo,
} from '@/words'
import { breakdownOf, factsOf, statsOf } from './wordDetails'
import { deriveWordType, groupDefs, thesaurusOf } from './wordSenses'

/**
 * A digit marks a vowel and its stress, so "hmm" has no syllable. Words missing here, such as
 * "zzz", are unknown to the pronunciation data.
 */
const SOUNDS: Record<string, string> = {
  tower: 'T AW1 ER0',
  power: 'P AW1 ER0',
  flower: 'F L AW1 ER0',
  hmm: 'HH M',
  birthday: 'B ER1 TH D EY2',
  holiday: 'HH AA1 L AH0 D EY2',
  they: 'DH EY1',
}

beforeEach(() => {
  jest.spyOn(RhymeManager, 'getPhonemes').mockImplementation(word => SOUNDS[word]?.split(' '))
  // 3.99 lies just below the bound of "Common" at 4. Every other word has no frequency, which
  // statistics give as null and "Very rare".
  jest.spyOn(RhymeManager, 'getZipf').mockImplementation(word => (word === 'tower' ? 3.99 : undefined))
})

test.each([
  ['tower', { known: true, syllableCount: 2, commonality: 'Uncommon' }],
  ['hmm', { known: true, syllableCount: 0, zipf: null, commonality: 'Very rare' }],
  ['zzz', { known: false, syllableCount: null, commonality: null }],
])('the statistics of "%s"', (word, expected) => expect(statsOf(word)).toMatchObject(expected))

test('the breakdown explains the rhymes in view, without the word itself and unknown ones', () => {
  // At strength 5 the rhyme runs from the main stress: AW1 is at index 1 in "power" and at 2 in
  // "flower". "tower" is the word itself and "zzz" has no sounds, so both drop out.
  const results = ['tower', 'zzz', 'power', 'flower'].map(
    word => ({ word, type: 'perfect', strength: 5 }) as RhymeMatch,
  )
  const breakdown = breakdownOf('tower', results)
  expect(breakdown?.examples.map(({ word, stressedIndex }) => [word, stressedIndex])).toEqual([
    ['power', 1],
    ['flower', 2],
  ])
  expect(breakdown && factsOf(breakdown)).toEqual(['2 syllables', 'stress: AW1', 'rhymes on: AW1 ER0'])
  expect(breakdownOf('zzz', results)).toBeNull()
  // Without a vowel there is no stressed index, so the stress and the rhyming part are left out of
  // the facts.
  const silent = breakdownOf('hmm', [])
  expect(silent && factsOf(silent)).toEqual(['0 syllables'])
})

test('words that share only their end are marked from there on', () => {
  // A perfect rhyme below strength 5 moves the start to the last stressed vowel for all words: EY2
  // is at index 1 in "they" and at 5 in "holiday". The stress named in the facts is still the main
  // one, ER1.
  const results = ['they', 'holiday'].map(word => ({ word, type: 'perfect', strength: 4 }) as RhymeMatch)
  const breakdown = breakdownOf('birthday', results)
  expect(breakdown?.examples.map(({ stressedIndex }) => stressedIndex)).toEqual([1, 5])
  expect(breakdown && factsOf(breakdown)).toEqual(['2 syllables', 'stress: ER1', 'rhymes on: EY2'])
})

const info = (pos: PartOfSpeech[], name?: Pick<WordInfo, 'proper' | 'category'>): WordInfo => ({
  defs: [],
  syn: [],
  ant: [],
  pos,
  ...name,
})

test.each([
  [info(['n', 'v']), 'Noun, Verb'],
  [info(['n'], { proper: true, category: 'place' }), 'Proper noun (place), Noun'],
  [info(['n'], { proper: true }), 'Proper noun, Noun'],
  [info([]), null],
  [null, null],
])('the word type of %j is %s', (word, expected) => expect(deriveWordType(word)).toBe(expected))

test('senses are grouped by part of speech in the order in which each first occurs', () => {
  const senses = (['v', 'n', 'v'] as const).map((pos, index) => ({ pos, def: `${index}` }))
  const groups = groupDefs(senses).map(({ pos, items }) => [pos, ...items.map(({ def }) => def)])
  expect(groups).toEqual([
    ['v', '0', '2'],
    ['n', '1'],
  ])
})

test('the thesaurus leaves out what the player hides', () => {
  // Taken from the filter's own list, so that the test need not spell out such a word.
  const [mild = ''] = ContentFilterManager.getWords('profanity')
  const info: WordInfo = { defs: [], syn: ['whine', mild], ant: [], rel: [mild], pos: [] }
  // The lists come as related, synonyms, antonyms. The first loses its only word and stays as an
  // empty list.
  expect(thesaurusOf(info).map(({ words }) => words)).toEqual([[], ['whine'], []])
})
