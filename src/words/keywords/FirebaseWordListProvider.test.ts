/*
 * Checks which lists are served as the device and the cloud answer, with the reads of
 * FirestoreService replaced. start() finishes while the cloud's answer is still open; a test then
 * settles it through answer or refuse and waits with later() before it looks at the provider.
 */
import { EventBus, FirestoreService, Logger, type WordList } from '@/core'
import { FirebaseWordListProvider } from './FirebaseWordListProvider'

Logger.disableConsole()

const list = (id: string, more?: Partial<WordList>): WordList => ({
  id,
  name: id,
  description: '',
  words: [{ word: 'cat', familyId: 1 }],
  ...more,
})

/**
 * Set anew before each test, when the promise that stands for the cloud is made, so that the test
 * decides when and how the cloud answers.
 */
let answer: (lists: WordList[]) => void
let refuse: (error: Error) => void
const updated = jest.fn()

beforeEach(() => {
  updated.mockClear()
  jest.spyOn(FirestoreService, 'getCachedWordLists').mockResolvedValue(null)
  jest.spyOn(FirestoreService, 'fetchWordListsWithCache').mockReturnValue(
    new Promise((resolve, reject) => {
      answer = resolve
      refuse = reject
    }),
  )
})
// Registered once for all tests here; clearing the mock before each test keeps their calls apart.
EventBus.on('KEYWORD_PACKS_UPDATED', updated)

async function start() {
  const provider = new FirebaseWordListProvider()
  await provider.initialize()
  return provider
}
const idsOf = (provider: FirebaseWordListProvider) => provider.getAvailablePacks().map(({ id }) => id)
/**
 * A timer runs after the promise callbacks that are already waiting, so the provider has dealt
 * with the answer by then.
 */
const later = () => new Promise(resolve => setTimeout(resolve))

test('the built-in lists are there at once, and give way to those of the cloud', async () => {
  const provider = await start()
  expect(idsOf(provider)).toContain('elementary')
  // A list with a deletion mark is still served when the cloud sends it.
  answer([list('fresh', { deletedAt: 1 })])
  await later()
  expect(idsOf(provider)).toEqual(['fresh'])
  expect(provider.getPack('fresh')).toMatchObject({ schemaVersion: 1, ownerId: 'system', isFirebase: true })
  expect(updated).toHaveBeenCalledWith({ source: 'FirebaseWordList', packCount: 1 }, expect.anything())
})

test('words and lists that are none are left out, and the others stay usable', async () => {
  const provider = await start()
  // Only "hat" is usable: the others are null, have no word, or have a number in its place.
  const words = [null, { familyId: 1 }, { word: 7 }, { word: 'hat', familyId: 1 }] as WordList['words']
  answer([{ id: 'wordless' } as WordList, list('damaged', { words }), list('whole')])
  await later()
  // Three lists were sent and two are left: the one without words is dropped, and the damaged one
  // keeps a single word.
  expect(provider.getAvailablePacks().map(({ wordCount }) => wordCount)).toEqual([1, 1])
  // Asks for more than there is, to get every word; they come in random order and are therefore
  // sorted before comparing.
  const keywords = await provider.getKeywords({ count: 9 })
  expect(keywords.map(({ word }) => word).sort()).toEqual(['cat', 'hat'])
})

test.each([
  ['cannot be reached', () => refuse(new Error('offline'))],
  ['has none', () => answer([])],
])('the lists kept on the device stay when the cloud %s', async (_, end) => {
  // Replaces the empty cache of the common setup, so the start uses this list and not the built-in
  // ones.
  jest.spyOn(FirestoreService, 'getCachedWordLists').mockResolvedValue([list('kept')])
  const provider = await start()
  end()
  await later()
  jest.spyOn(FirestoreService, 'fetchWordLists').mockRejectedValue(new Error('offline'))
  // Unlike a failed fetch at the start, a failed refresh reaches the caller; the held lists stay
  // in both cases.
  await expect(provider.refresh()).rejects.toThrow('offline')
  expect(idsOf(provider)).toEqual(['kept'])
  expect(updated).not.toHaveBeenCalled()
})

test('an answer that a later reading has overtaken changes nothing', async () => {
  const answers: ((lists: WordList[]) => void)[] = []
  jest
    .spyOn(FirestoreService, 'fetchWordLists')
    .mockImplementation(() => new Promise(resolve => answers.push(resolve)))
  const provider = await start()
  const readings = [provider.refresh(), provider.refresh()]
  // The answers come in reverse order of asking: the second refresh first, then the first refresh,
  // then the reading begun at the start. Only the newest request may count, so "old" and "oldest"
  // must be dropped.
  answers[1]?.([list('new')])
  answers[0]?.([list('old')])
  answer([list('oldest')])
  await Promise.all(readings)
  await later()
  expect(idsOf(provider)).toEqual(['new'])
})
