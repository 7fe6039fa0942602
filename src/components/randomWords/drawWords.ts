import { randomOrder } from '@/core'
import { type Keyword, KeywordManager, plainWord, RhymeManager, WordListProvider } from '@/words'

export interface RandomWordSettings {
  wordList: string
  wordCount: number
  /** 0 draws keywords alone. */
  rhymesPerWord: number
}

export interface RandomWordRow {
  word: string
  rhymes: readonly string[]
  category: string
  syllableCount: number
}

/** Keywords without enough rhymes are passed over, but not for ever. */
const MOST_CANDIDATES = 11
const ENOUGH_TO_COUNT = 20
const LEAST_ZIPF = 3

/** The words that rhyme with it in its own list, and those that the list's author never wants beside it. */
function familyOf(word: string, listId: string) {
  const lists = KeywordManager.getProviderByName('FirebaseWordList')
  if (!(lists instanceof WordListProvider)) return { members: [], hidden: new Set<string>() }
  return {
    members: lists.getRhymesFor(word, listId).map(rhyme => rhyme.word),
    hidden: new Set(lists.getHiddenWordsForAnchor(word, listId)),
  }
}

/** "i's" and "what're" are nothing to rhyme on. */
const SHORT_FORM = /['’](s|re|ve|ll|d|m)$/i

async function commonRhymes(word: string, limit: number): Promise<string[]> {
  const { matches } = await RhymeManager.findRhymes({ word, types: ['perfect'], limit, minZipf: LEAST_ZIPF })
  return matches
    .map(match => match.word)
    .filter(rhyme => plainWord(rhyme) !== plainWord(word) && !SHORT_FORM.test(rhyme))
}

export async function countKeywordRhymes(word: string, listId: string): Promise<number> {
  const rhymes = [...familyOf(word, listId).members, ...(await commonRhymes(word, ENOUGH_TO_COUNT))]
  return new Set(rhymes.map(plainWord)).size
}

function nextUnused(words: Iterator<string>, used: ReadonlySet<string>): string | undefined {
  for (let next = words.next(); !next.done; next = words.next()) {
    if (!used.has(plainWord(next.value))) return next.value
  }
  return undefined
}

/** Each rhyme comes from the list or from the dictionary, as a coin falls. */
export async function pickKeywordRhymes(word: string, listId: string, count: number): Promise<string[]> {
  const { members, hidden } = familyOf(word, listId)
  const wanted = members.length > 0 ? 2 * count : count
  const found = await commonRhymes(word, wanted + hidden.size)
  const common = found.filter(rhyme => !hidden.has(plainWord(rhyme)))
  if (members.length === 0) return common.slice(0, count)

  const [list, dictionary] = [randomOrder(members), common.values()]
  const used = new Set([plainWord(word)])
  const rhymes: string[] = []
  while (rhymes.length < count) {
    const [first, second] = Math.random() < 0.5 ? [list, dictionary] : [dictionary, list]
    const rhyme = nextUnused(first, used) ?? nextUnused(second, used)
    if (rhyme === undefined) break
    rhymes.push(rhyme)
    used.add(plainWord(rhyme))
  }
  return rhymes
}

/** Answers undefined when the list has no word left. `passed` remembers every word that was looked at. */
async function drawKeyword(
  { wordList, rhymesPerWord }: RandomWordSettings,
  passed: string[],
): Promise<Keyword | undefined> {
  for (let candidate = 1; candidate <= MOST_CANDIDATES; candidate++) {
    const query = { packId: wordList, count: 1, unique: true, excludeWords: passed }
    const [keyword] = (await KeywordManager.getKeywords(query)).keywords
    if (!keyword) return undefined
    passed.push(keyword.word)
    const isLast = candidate === MOST_CANDIDATES
    if (rhymesPerWord === 0 || isLast) return keyword
    if ((await countKeywordRhymes(keyword.word, wordList)) >= rhymesPerWord) return keyword
  }
  return undefined
}

export async function drawWords(settings: RandomWordSettings): Promise<RandomWordRow[]> {
  const { wordCount, wordList, rhymesPerWord } = settings
  const passed: string[] = []
  const keywords: Keyword[] = []
  for (let slot = 0; slot < wordCount; slot++) {
    const keyword = await drawKeyword(settings, passed)
    if (!keyword) break // the next slot would find no more
    keywords.push(keyword)
  }
  return Promise.all(
    keywords.map(async ({ word, category, syllableCount }) => ({
      word,
      rhymes: rhymesPerWord > 0 ? await pickKeywordRhymes(word, wordList, rhymesPerWord) : [],
      category,
      syllableCount,
    })),
  )
}
