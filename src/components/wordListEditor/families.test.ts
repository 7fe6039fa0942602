/*
 * Checks how words are grouped, sorted and changed, how suggested rhymes follow the families, and
 * where Enter leads. The list functions are called directly on small lists, and one shared list
 * serves several tests, so its order and indexes matter to the expected values. FamilyRhymes runs
 * against a mocked RhymeManager and fake timers, which lets the tests decide when an answer
 * arrives.
 */
import type { WordListEntry } from '@/core'
import { type PoolMatch, RhymeManager, type RhymeResult } from '@/words'
import { FamilyRhymes, isRhymeless } from './FamilyRhymes'
import { afterEnter, type Family, groupFamilies, type SortMode, shownWords, sortFamilies } from './families'
import type { ChipRequest } from './types'
import {
  type ChipAction,
  listedWords,
  withChipAction,
  withMoreKeywords,
  withNewFamily,
  withWord,
} from './wordChanges'

/**
 * Out of order on purpose: the words of family 2 stand at 0, 3 and 4, and family 1 begins with a
 * blank word. 'able' has no familyId and is expected in family 0.
 */
const list: WordListEntry[] = [
  { word: 'moon', familyId: 2, rhymeRole: 'hidden' },
  { word: '', familyId: 1 },
  { word: 'Zoo', familyId: 1 },
  { word: 'June', familyId: 2, rhymeRole: 'favored' },
  { word: 'soon', familyId: 2 },
  { word: 'able' },
]
/**
 * The cast hides a miss: for an id that is not there this gives undefined despite its type.
 */
const familyWith = (familyId: number, families: readonly Family[]) =>
  families.find(family => family.familyId === familyId) as Family

test('words stand in their families, and only a changed family is a new one', () => {
  const families = groupFamilies(list, [])
  // Index 4 is 'soon' in family 2. Passing the earlier families in lets family 1 come back as the
  // very same object, which toBe checks by identity.
  const next = groupFamilies(withWord(list, 4, 'noon'), families)
  expect(familyWith(1, next)).toBe(familyWith(1, families))
  expect(familyWith(2, next)).not.toBe(familyWith(2, families))

  const textsOf = (showHidden: boolean) =>
    shownWords(familyWith(2, families), showHidden).map(({ word }) => word)
  // In the list they stand as moon, June, soon; shown, the keyword comes first, then the favored
  // rhyme, then the hidden one.
  expect(textsOf(true)).toEqual(['soon', 'June', 'moon'])
  expect(textsOf(false)).toEqual(['soon', 'June'])
})

// From A to Z family 1 comes last, so it goes by 'Zoo' and not by its blank first word, and the
// capital does not put it before 'able'.
test.each<[SortMode, number[]]>([
  ['fid-asc', [0, 1, 2]],
  ['fid-desc', [2, 1, 0]],
  ['alpha-asc', [0, 2, 1]],
  ['alpha-desc', [1, 2, 0]],
])('%s orders the families as %j', (mode, ids) =>
  expect(sortFamilies(groupFamilies(list, []), mode).map(({ familyId }) => familyId)).toEqual(ids),
)

const anchor = { x: 0, y: 0, width: 0, height: 0 }
const suggested: ChipRequest = { mode: 'suggestion', word: 'tune', familyId: 2, anchor }
/**
 * The idx has to point at 'June' in the shared list, which is entry 3.
 */
const present: ChipRequest = { mode: 'favored', idx: 3, word: 'June', familyId: 2, anchor }

// The first two rows add a word that the list lacks, the third changes the role of one that is
// there, and undefined in the last means that the entry is gone.
test.each<[ChipRequest, ChipAction, WordListEntry | undefined]>([
  [suggested, 'favor-rhyme', { word: 'tune', familyId: 2, rhymeRole: 'favored' }],
  [suggested, 'hide-rhyme', { word: 'tune', familyId: 2, rhymeRole: 'hidden' }],
  [present, 'set-keyword', { word: 'June', familyId: 2, rhymeRole: 'keyword' }],
  [present, 'unfavor-rhyme', undefined],
])('%j with %s leaves %j', (request, action, entry) =>
  expect(withChipAction(list, request, action).find(({ word }) => word === request.word)).toEqual(entry),
)

// The highest number in use is 2, so the new family is 3, with one blank keyword at the end of the
// list.
test('a new family gets the next free number', () =>
  expect(withNewFamily(list).at(-1)).toEqual({ word: '', familyId: 3, rhymeRole: 'keyword' }))

// Both texts yield the same three words, so the families depend on the index. Word 4, 'soon', is
// the one keyword of family 2, and the new words get families 3, 4 and 5. Word 1 is in family 1,
// which has two keywords, and they all join it.
test.each([
  [4, 'hat\r\nNew York\n\n bat', [3, 4, 5]],
  [1, 'hat, New York;bat,', [1, 1, 1]],
])('a list pasted after word %i, %j, goes into the families %j', (idx, text, families) => {
  // The new entries are expected after the existing ones, so cutting off list.length entries
  // leaves just those.
  const added = withMoreKeywords(list, idx, listedWords(text)).slice(list.length)
  expect(added.map(({ word }) => word)).toEqual(['hat', 'New York', 'bat'])
  expect(added.map(({ familyId }) => familyId)).toEqual(families)
})

describe('suggested rhymes', () => {
  // The async version also lets promises settle between timers, which the mocked answers need.
  const settle = (ms: number) => jest.advanceTimersByTimeAsync(ms)
  // 'orange' is the word without rhymes; any other gets one perfect rhyme made from itself, so a
  // result shows which word was asked for.
  const rhymesOf = (word: string) =>
    ({ matches: word === 'orange' ? [] : [{ word: `${word}'s`, type: 'perfect' }] }) as unknown as RhymeResult
  let asked: jest.SpiedFunction<typeof RhymeManager.findRhymes>
  beforeEach(() => {
    jest.useFakeTimers()
    asked = jest.spyOn(RhymeManager, 'findRhymes').mockImplementation(async ({ word }) => rhymesOf(word))
  })

  // Both lists use family 1, so following orange after moon counts as a change to a known family
  // and not as a new one.
  const moon = groupFamilies([{ word: 'moon', familyId: 1 }], [])
  const orangeWords = [{ word: 'orange', familyId: 1 }]
  const orange = groupFamilies(orangeWords, [])
  // Undefined while family 1 has no result yet, and an empty array once an answer without rhymes
  // has come.
  const foundFor = (rhymes: FamilyRhymes) =>
    rhymes
      .getState()
      .get(1)
      ?.matches.map(({ word }: PoolMatch) => word)

  test('come at once for a new family, and after a pause for one that has changed', async () => {
    const rhymes = new FamilyRhymes()
    rhymes.follow(moon)
    await settle(10)
    expect(foundFor(rhymes)).toEqual(["moon's"])

    rhymes.follow(orange)
    // The result at hand is still the one for moon, so the family is not called rhymeless before
    // its own answer has come.
    expect(isRhymeless(orange[0] as Family, rhymes.getState().get(1))).toBe(false)
    await settle(590)
    // After 590 ms the one call is still that for moon; 30 ms later the answer for orange is
    // there. The pause therefore ends between 590 and 620 ms.
    expect(asked).toHaveBeenCalledTimes(1)
    await settle(30)
    expect(foundFor(rhymes)).toEqual([])
    expect(isRhymeless(orange[0] as Family, rhymes.getState().get(1))).toBe(true)

    // Whoever looks at the families without rhymes still sees it while typing a word that has some.
    const helped = groupFamilies([...orangeWords, { word: 'moon', familyId: 1 }], [])
    rhymes.follow(helped)
    await settle(590)
    expect(isRhymeless(helped[0] as Family, rhymes.getState().get(1))).toBe(true)
    await settle(30)
    expect(isRhymeless(helped[0] as Family, rhymes.getState().get(1))).toBe(false)
  })

  test('belong to the newest words, however late an older answer comes', async () => {
    const rhymes = new FamilyRhymes()
    let answerLate = (_: RhymeResult) => {}
    // Only the first call gets this promise, and it stays open until answerLate is called. The
    // promise runs its executor at once, so answerLate is already the real resolve function by
    // then.
    asked.mockReturnValueOnce(new Promise(resolve => (answerLate = resolve)))
    rhymes.follow(orange)
    await settle(10)
    rhymes.follow(moon)
    await settle(610)
    // Comes after the answer for moon. If results were stored in order of arrival, "late's" would
    // replace "moon's".
    answerLate(rhymesOf('late'))
    await settle(30)
    expect(foundFor(rhymes)).toEqual(["moon's"])
  })
})

test('Enter leads through the keywords, and on to a new one where several rhyme already', () => {
  const words = [
    { word: 'moon', familyId: 1 },
    { word: 'tune', familyId: 1 },
    { word: 'soon', familyId: 1, rhymeRole: 'favored' as const },
    { word: 'cat', familyId: 2 },
  ]
  const rows = groupFamilies(words, [])
  // The numbers are places in the list. From 0 Enter goes to 1, the last keyword of family 1, and
  // from there asks for a new one in that family, which has two already. A blank text at 1 leads
  // on to 3 instead, past the favored rhyme at 2. 'cat' is alone in the last family, so there is
  // no next.
  expect(afterEnter(rows, 0, 'moon')).toEqual({ next: 1 })
  expect(afterEnter(rows, 1, 'tune')).toEqual({ newIn: 1 })
  expect(afterEnter(rows, 1, ' ')).toEqual({ next: 3 })
  expect(afterEnter(rows, 3, 'cat')).toEqual({ next: undefined })
})
