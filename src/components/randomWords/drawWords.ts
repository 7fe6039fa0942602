/*
 * Draws random keywords from a word list and finds rhymes for each of them. Keywords are drawn one
 * after the other, because each query leaves out the words already looked at; the rhymes of the
 * chosen keywords are then picked in parallel. Both the counting and the picking join the
 * keyword's family in the list with common perfect rhymes from the dictionary.
 */
import { randomOrder } from '@/core'
import {
  familyOf,
  isProperNoun,
  type Keyword,
  KeywordManager,
  listWord,
  RhymeManager,
  soundsAlike,
} from '@/words'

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
const LEAST_ZIPF = 3

/** The most common first. */
async function commonRhymes(word: string): Promise<string[]> {
  const { matches } = await RhymeManager.findRhymes({ word, types: ['perfect'], minZipf: LEAST_ZIPF })
  // Filtering keeps the order of the matches, which pickKeywordRhymes relies on when it takes
  // dictionary words from the front.
  return matches.map(match => match.word).filter(rhyme => !isProperNoun(rhyme))
}

export async function countKeywordRhymes(word: string, listId: string): Promise<number> {
  const rhymes = [...familyOf(word, listId).members, ...(await commonRhymes(word))]
  // The Set counts a rhyme that stands in both sources once, by its listWord form.
  return new Set(rhymes.filter(rhyme => !soundsAlike(rhyme, word)).map(listWord)).size
}

/**
 * Words that are skipped are used up in the iterator as well. That loses nothing: `used` only
 * grows during a pick, so a word refused once would be refused again.
 */
function nextRhyme(words: Iterator<string>, used: readonly string[]): string | undefined {
  for (let next = words.next(); !next.done; next = words.next()) {
    if (!used.some(other => soundsAlike(next.value, other))) return next.value
  }
  return undefined
}

/** Each rhyme comes from the list or from the dictionary, as a coin falls. */
export async function pickKeywordRhymes(word: string, listId: string, count: number): Promise<string[]> {
  const { members, hidden } = familyOf(word, listId)
  const common = await commonRhymes(word)
  const list = randomOrder(members)
  // Words that the list hides must not come back in through the dictionary.
  const dictionary = common.filter(rhyme => !hidden.includes(listWord(rhyme))).values()
  const rhymes: string[] = []
  while (rhymes.length < count) {
    // The coin is tossed anew for each rhyme and only sets which source is asked first; when that
    // one is used up, the other fills in.
    const [first, second] = Math.random() < 0.5 ? [list, dictionary] : [dictionary, list]
    const used = [word, ...rhymes]
    const rhyme = nextRhyme(first, used) ?? nextRhyme(second, used)
    // Both sources are empty, so the keyword gets fewer rhymes than asked for.
    if (rhyme === undefined) break
    rhymes.push(rhyme)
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
    // Noted before the checks, so that a keyword that is turned down is not offered again, neither
    // here nor for a later slot.
    passed.push(keyword.word)
    const isLast = candidate === MOST_CANDIDATES
    // After ten keywords with too few rhymes the eleventh is taken as it is, without counting.
    // With no rhymes wanted, the first one will do.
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
  // The rows keep the order of the keywords, whichever finishes first. One failed lookup rejects
  // the whole draw.
  return Promise.all(
    keywords.map(async ({ word, category, syllableCount }) => ({
      word,
      rhymes: rhymesPerWord > 0 ? await pickKeywordRhymes(word, wordList, rhymesPerWord) : [],
      category,
      syllableCount,
    })),
  )
}
