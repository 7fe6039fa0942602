/*
 * Checks how a step's short bars are laid out over absolute bar numbers: their repetition, a later
 * stretch, and a sentence cut into bars.
 */
import { barsToPattern, combinationToBars, firstBarOfStretch, TUTORIAL_RHYME_PATTERN } from './tutorialBars'

const wordsOf = (bar: number, pattern: ReturnType<typeof barsToPattern>) =>
  pattern.slots
    .filter(({ absoluteBar }) => absoluteBar === bar)
    .map(({ beatIndex, word, rhymeGroup }) => `${beatIndex} ${word} ${rhymeGroup}`)

test('the bars of a step repeat through the whole grid', () => {
  const rhymes = barsToPattern(TUTORIAL_RHYME_PATTERN)
  expect([1, 2, 63, 64].flatMap(bar => wordsOf(bar, rhymes))).toEqual([
    '3 time A',
    '3 rhyme A',
    '3 time A',
    '3 rhyme A',
  ])
  // Bar 130 lies in the second stretch: floor(129 / 64) * 64 + 1 = 129, where the slots begin.
  const later = barsToPattern(TUTORIAL_RHYME_PATTERN, firstBarOfStretch(130))
  expect([129, 130].flatMap(bar => wordsOf(bar, later))).toEqual(['3 time A', '3 rhyme A'])
  // Bar 4 takes index 3 % 2 = 1, the second half of the sentence.
  const line = barsToPattern(combinationToBars('I love to rhyme all of the time'))
  expect(wordsOf(4, line)).toEqual(['0 all null', '1 of null', '2 the null', '3 time A'])
})
