/*
 * Checks which lists may be stored and what storing makes of them. The cases lay their changes
 * over a blank list named "Sky", so an answer comes from the fields that a case names.
 */
import type { WordList, WordListEntry } from '@/core'
import { RhymeManager } from '@/words'
import { makeBlankList, validateList, withCalculatedComplexity } from './listDraft'

const list = (changes: Partial<WordList> = {}): WordList => ({ ...makeBlankList(), name: 'Sky', ...changes })
const words = (...texts: string[]): WordListEntry[] => texts.map(word => ({ word, familyId: 1 }))

// The first broken rule is the answer, so a row has to pass the rules checked before its own. Rows
// are counted without blank words: " Porn " is third in its list, but is reported trimmed and as
// row 2.
test.each([
  [{ name: '  ', words: words('moon') }, 'Name is required'],
  [
    { wordListType: 'Mine', words: words('moon') },
    'Word List Type must be one of: Core, Random Words, Themes, Stories, Custom',
  ],
  [{ words: words('', ' ') }, 'List must have at least one word'],
  [
    { words: words('moon', '', ' Porn ') },
    '"Porn" (row 2) can\'t be added — it\'s restricted content (slur, strong profanity, or sexual).',
  ],
  [{ words: [{ word: 'moon' }] }, 'Family ID at row 1 must be a number'],
  [
    { words: [{ word: 'moon', familyId: 1, rhymeRole: 'favored' as const }] },
    'List must have at least one keyword: games begin every rhyme with one',
  ],
  [{ words: words('moon', 'soon') }, null],
])('%j is answered with %p', (changes, answer) => expect(validateList(list(changes))).toBe(answer))

test('a list is stored without blank words, and with a score only when words can be looked up', () => {
  const old = { complexity: 'Complex', complexityVersion: 2, difficulty: 2 }
  const draft = list({ ...old, minAppVersion: undefined, words: words('moon', ' ') })
  const stored = withCalculatedComplexity(draft)
  expect(stored).toEqual({ ...list(old), words: words('moon') })
  // toEqual treats an undefined field like a missing one, so the missing key needs a check of its
  // own.
  expect(stored).not.toHaveProperty('minAppVersion')

  // The argument is worked out while the spy still calls through, so the other figures stay real.
  jest.spyOn(RhymeManager, 'getStats').mockReturnValue({ ...RhymeManager.getStats(), availableProviders: 1 })
  expect(withCalculatedComplexity(draft)).toMatchObject({ complexity: 'Complex', complexityVersion: 3 })
})
