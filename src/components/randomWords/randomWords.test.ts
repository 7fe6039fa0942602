/*
 * Tests the drawing of words and the store around it against a small made-up list and dictionary.
 * `beforeEach` replaces the provider, the keyword query and the rhyme lookup, so that keywords
 * come in a fixed order and only the choice of rhymes is left to chance. The first tests call
 * `drawWords` directly; the later ones go through RandomWords and check what its state shows
 * during repeated draws, after a failure and before the lists arrive.
 */
import { waitFor } from '@testing-library/react'
import { EventBus, Logger } from '@/core'
import { KeywordManager, RhymeManager, WordListProvider } from '@/words'
import { drawWords } from './drawWords'
import { RandomWords } from './RandomWords'

/**
 * Jest moves the mock below above the imports and lets its factory refer only to outside names
 * that begin with "mock". The arrow function there reads this one when it is called, not before it
 * exists.
 */
const mockWait = jest.fn(async () => {})
jest.mock('@/words/prepareWords', () => ({ awaitWords: () => mockWait() }))

Logger.disableConsole()

/**
 * The first word of each family is its keyword. The mixed capitals check that words are compared
 * without regard to case.
 */
const FAMILIES = [['Cat', 'hat', 'Bat'], ['day', 'say'], ['light']]
const HIDDEN = 'mat'
/**
 * Holds traps on purpose: "cat" is the keyword itself, "mat" is hidden by the list, and "delight"
 * sounds the same as "light" where it rhymes.
 */
const DICTIONARY: Record<string, string[]> = {
  cat: ['cat', 'hat', 'mat', 'rat'],
  day: ['way', 'pay', 'may'],
  light: ['night', 'delight', 'right', 'bright'],
}
const KEYWORDS = FAMILIES.map(([keyword = '']) => keyword)

class Lists extends WordListProvider {
  protected readonly tag = ''
  protected readonly origin = { isFirebase: true, schemaVersion: 1 }
  async refresh() {}
  override isAvailable = () => true
  override getPack = () => ({}) as never
  override getRhymesFor = (word: string) => {
    const family = FAMILIES.find(family => family.includes(word)) ?? []
    return family.filter(other => other !== word).map(word => ({ word }) as never)
  }
  override getHiddenWordsForAnchor = () => [HIDDEN]
}

const draw = (wordCount: number, rhymesPerWord: number) =>
  drawWords({ wordList: 'mine', wordCount, rhymesPerWord })

let lookups: jest.SpyInstance

beforeEach(() => {
  jest.spyOn(KeywordManager, 'getProviderByName').mockReturnValue(new Lists('FirebaseWordList', 0))
  jest.spyOn(KeywordManager, 'getKeywords').mockImplementation(async ({ excludeWords = [] }) => {
    // The first keyword not yet excluded, so a draw goes Cat, day, light and then finds nothing.
    const word = KEYWORDS.find(keyword => !excludeWords.includes(keyword))
    return { keywords: word ? [{ word, category: 'any', syllableCount: 1 }] : [] } as never
  })
  lookups = jest.spyOn(RhymeManager, 'findRhymes').mockImplementation(async ({ word, limit }) => {
    const matches = (DICTIONARY[word.toLowerCase()] ?? []).slice(0, limit).map(word => ({ word }))
    return { matches } as never
  })
  // Spying on a method that is still mocked returns the same spy, with the calls of earlier tests
  // on it.
  lookups.mockClear()
})

test('a list with fewer words gives them all, once each', async () => {
  expect((await draw(5, 0)).map(({ word, rhymes }) => [word, rhymes])).toEqual(
    KEYWORDS.map(word => [word, []]),
  )
  // Without rhymes to find, the keywords are not checked for them either.
  expect(lookups).not.toHaveBeenCalled()
})

test('rhymes come from list and dictionary: none that sounds the same, and none that the list hides', async () => {
  // The coin in the picking differs from run to run; twenty rounds make it likely that both
  // sources come first at some time.
  for (let times = 0; times < 20; times++) {
    const [cat, day, light] = await draw(3, 3)
    // Exactly three words are left once "cat" and "mat" are out, so the set is certain and only
    // the order varies.
    expect([...(cat?.rhymes ?? [])].sort()).toEqual(['Bat', 'hat', 'rat'])
    expect(new Set(day?.rhymes).size).toBe(3)
    // This family has no other member, so everything comes from the dictionary, in its order and
    // without "delight".
    expect(light?.rhymes).toEqual(['night', 'right', 'bright'])
  }
})

test('keywords with too few rhymes are passed over', async () => {
  // "light" has only three rhymes that count, one short of four, and no keyword is left to take
  // its place.
  expect((await draw(3, 4)).map(({ word }) => word)).toEqual(['Cat', 'day'])
})

test('asked for during a draw, another one follows with the newest settings', async () => {
  const words = new RandomWords()
  const opened = words.open()
  // Lets `open` get past its wait and start the first draw with the old settings; before that,
  // `draw` would return at once.
  await Promise.resolve()
  words.choose({ wordCount: 1, rhymesPerWord: 0 })
  // This `draw` only asks for another round and returns, so the end of the running one has to be
  // awaited through `opened`.
  await Promise.all([words.draw(), opened])
  expect(words.getState()).toMatchObject({
    isDrawing: false,
    error: null,
    rows: [{ word: 'Cat', rhymes: [] }],
  })
})

test('a failure keeps the words that are there, and the next draw clears it', async () => {
  jest.spyOn(console, 'error').mockImplementation()
  const words = new RandomWords()
  await words.open()
  const { rows } = words.getState()
  // Fails a single lookup, which is enough to fail the draw; the one after it works again.
  lookups.mockRejectedValueOnce(new Error('gone'))
  await words.draw()
  expect(words.getState()).toMatchObject({ error: 'Failed to generate words', rows })
  await words.draw()
  expect(words.getState().error).toBeNull()
})

test('while the lists are missing the player is told, and the words come with them', async () => {
  const lists = jest.mocked(KeywordManager.getProviderByName).mockReturnValue(undefined)
  jest.mocked(KeywordManager.getKeywords).mockResolvedValueOnce({ keywords: [] } as never)
  const tell = async () => void EventBus.emit('PROVIDERS_READY') // tells of failures too
  // Two waits are expected: one in `open`, and one more in the draw because the lists are still
  // missing. The event that each sends must not set off a draw.
  mockWait.mockImplementationOnce(tell).mockImplementationOnce(tell)
  const words = new RandomWords({ rhymesPerWord: 0 })
  const stopFollowing = words.follow()
  await words.open()
  expect(words.getState().error).toMatch('The words have not arrived yet')

  lists.mockReturnValue(new Lists('FirebaseWordList', 0))
  void tell()
  // The draw is started by the event and hands back no promise, so the state has to be polled.
  await waitFor(() =>
    expect(words.getState()).toMatchObject({ error: null, rows: [{ word: 'Cat' }, {}, {}] }),
  )
  // The event bus is shared, so this store would otherwise go on listening during other tests.
  stopFollowing()
})
