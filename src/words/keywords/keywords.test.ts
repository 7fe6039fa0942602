import { Logger, type WordList } from '@/core'
import { ContentFilterManager } from '../filter/ContentFilterManager'
import { LocalWordListStore } from '../lists/LocalWordListStore'
import { KeywordManager } from './KeywordManager'
import { LocalWordListProvider } from './LocalWordListProvider'
import { LocalWordPackProvider } from './LocalWordPackProvider'

Logger.disableConsole()

const [rude = ''] = ContentFilterManager.getWords('banned')
const list: Partial<WordList> = {
  name: 'Crew',
  tags: ['Hip-Hop'],
  difficulty: 2,
  words: [
    { word: 'crew', familyId: 1 },
    { word: ' Blue ', familyId: 1, rhymeRole: 'favored' },
    { word: 'Shoe', familyId: 1, rhymeRole: 'hidden' },
    { word: rude, familyId: 1 },
    { word: 'alone', familyId: 0 },
  ],
}
const lists = new LocalWordListProvider()

beforeAll(async () => {
  await LocalWordListStore.upsert(list)
  KeywordManager.registerProvider(new LocalWordPackProvider())
  KeywordManager.registerProvider(lists)
  expect(await KeywordManager.getKeywords({ count: 1 })).toMatchObject({ keywords: [], totalAvailable: 0 })
  await Promise.all([KeywordManager.initialize(), KeywordManager.initialize()])
})

const draw = async (query: Parameters<typeof KeywordManager.getKeywords>[0]) =>
  (await KeywordManager.getKeywords({ count: 200, ...query })).keywords.map(({ word }) => word).sort()

test.each([
  ['only keywords that may be shown', { packId: 'local-crew' }, ['alone', 'crew']],
  ['no excluded word', { packId: 'local-crew', excludeWords: ['CREW'] }, ['alone']],
  ['a theme in part', { packId: 'local-crew', themes: ['hop'] }, ['alone', 'crew']],
  ['no list word by part of speech', { packId: 'local-crew', category: 'noun' }, []],
  ["the list's difficulty", { packId: 'local-crew', difficulty: 'easy' as const }, []],
  ['nothing for no words', { packId: 'local-crew', count: 0 }, []],
])('a query draws %s', async (_, query, words) => expect(await draw(query)).toEqual(words))

test('only the provider that holds a list warns that nothing of it is left', async () => {
  const warn = jest.spyOn(Logger, 'warn')
  await draw({ packId: 'local-crew' })
  expect(warn).not.toHaveBeenCalled()
  await draw({ packId: 'local-crew', excludeWords: ['crew', 'alone'] })
  expect(warn.mock.calls.map(([tag]) => tag)).toEqual(['[LocalWordList]'])
  warn.mockRestore()
})

test('the basic words are drawn once each, by theme as written', async () => {
  const all = await draw({ packId: 'basic' })
  expect(new Set(all).size).toBe(134)
  const { keywords } = await KeywordManager.getKeywords({ packId: 'basic', themes: ['love'], count: 200 })
  expect(keywords.length).toBeGreaterThan(0)
  expect(keywords.every(({ themes }) => themes.includes('love'))).toBe(true)
  expect(await draw({ packId: 'basic', themes: ['Love'] })).toEqual([])
})

test('a list knows the rhymes of its words and what its author hides', () => {
  expect(lists.getRhymesFor('CREW').map(({ word }) => word)).toEqual(['Blue'])
  expect(lists.getRhymesFor('alone', 'local-crew')).toEqual([])
  expect(lists.getHiddenWordsForAnchor('crew', 'local-crew')).toEqual(['shoe'])
})

test('the lists on offer are told in short, and follow the store', async () => {
  const [basic, crew] = KeywordManager.getAvailablePacks()
  expect(basic).toMatchObject({ id: 'basic', wordCount: 134, difficulty: 'easy', isBuiltIn: true })
  expect(crew).toMatchObject({ id: 'local-crew', difficulty: 'hard', difficultyLevel: 2, familyCount: 2 })
  expect(crew).not.toHaveProperty('words')
  const unstarted = new LocalWordListProvider()
  await unstarted.refresh()
  expect(unstarted.getPack('local-crew')?.words).toHaveLength(5)
  await LocalWordListStore.remove('local-crew')
  expect(KeywordManager.getState().availablePacks).toEqual([basic])
})
