/*
 * Checks score, bucket and averages against fixed figures, with the RhymeManager lookups replaced,
 * so that no dictionary takes part. `answer` has to run before each calculation, as it sets how
 * every word sounds and whether a provider is ready.
 */
import { RhymeManager } from '../rhymes/RhymeManager'
import { calculateComplexity } from './calculateComplexity'

interface Known {
  syllables: number
  zipf?: number
  family: number
}

/** Makes every word sound like this; without it no rhyme provider is ready. */
function answer(known?: Known) {
  jest.spyOn(RhymeManager, 'getStats').mockReturnValue({
    providerCount: 1,
    availableProviders: known ? 1 : 0,
    cacheSize: 0,
    cacheMaxSize: 500,
  })
  jest.spyOn(RhymeManager, 'getPhonemes').mockReturnValue(known && Array(known.syllables).fill('AH1'))
  jest.spyOn(RhymeManager, 'getZipf').mockReturnValue(known?.zipf)
  jest.spyOn(RhymeManager, 'getRhymeFamilySize').mockReturnValue(known?.family ?? 0)
}

const words = (count: number) => Array.from({ length: count }, () => ({ word: 'Word!' }))

// Ten unknown words count two syllables each: 2 / 3.5 × 40 is 22.86, and full rarity and scarcity
// add 25 and 35, which rounds to 83. A single word has a tenth of the full confidence, so the
// neutral 0.5 weighs nine tenths: 11.43 + 0 + 15.75 gives 27.
test.each([
  ['one common word', 1, { syllables: 1, zipf: 6, family: 101 }, 27, 'Basic', [1, 0, 0, 1]],
  ['ten unknown words', 10, { syllables: 0, family: 0 }, 83, 'Extremely Complex', [2, 1, 1, 10]],
  ['ten middling words', 10, { syllables: 2, zipf: 4.5, family: 11 }, 48, 'Moderate', [2, 0.33, 0.48, 10]],
])('%s', (_, count, known, score, bucket, [avgSyllables, avgRarity, avgRhymeScarcity, sampleSize]) => {
  answer(known)
  expect(calculateComplexity(words(count))).toEqual({
    bucket,
    score,
    version: 3,
    breakdown: { avgSyllables, avgRarity, avgRhymeScarcity, sampleSize },
  })
})

test('an empty list is basic; any other has no score until the pronunciations are there', () => {
  answer()
  // No letters are left of this entry, so the sample is empty and is answered before providers are
  // asked about.
  expect(calculateComplexity([{ word: ' ?! ' }])).toMatchObject({ bucket: 'Basic', score: 0 })
  expect(calculateComplexity(words(3))).toBeUndefined()
})
