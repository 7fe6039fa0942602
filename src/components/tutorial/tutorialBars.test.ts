import { barsToPattern, combinationToBars, TUTORIAL_RHYME_PATTERN } from './tutorialBars'

const wordsOf = (bar: number, pattern: ReturnType<typeof barsToPattern>) =>
  pattern.slots
    .filter(({ absoluteBar }) => absoluteBar === bar)
    .map(({ beatIndex, word, rhymeGroup }) => `${beatIndex} ${word} ${rhymeGroup}`)

test('the bars of a step repeat through the whole grid', () => {
  const rhymes = barsToPattern(TUTORIAL_RHYME_PATTERN)
  expect(rhymes).toMatchObject({ startBar: 1, endBar: 64 })
  expect(rhymes.slots).toHaveLength(64)
  expect([1, 2, 63, 64].flatMap(bar => wordsOf(bar, rhymes))).toEqual([
    '3 time A',
    '3 rhyme A',
    '3 time A',
    '3 rhyme A',
  ])
  const line = barsToPattern(combinationToBars('I love to rhyme all of the time'))
  expect(wordsOf(4, line)).toEqual(['0 all null', '1 of null', '2 the null', '3 time A'])
})
