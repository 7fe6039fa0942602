/*
 * Makes blank word lists, finds the first reason against storing a list, and turns a draft into
 * what is stored. Comparing, scoring and checking share stripEmptyWords, so an empty row in the
 * editor counts neither as a change nor as a mistake. Checking and storing are separate calls:
 * withCalculatedComplexity refuses nothing. The list that is passed in is left as it was.
 */
import {
  COMPLEXITY_VERSION,
  CURRENT_SCHEMA_VERSION,
  DEFAULT_WORD_LIST_TYPE,
  isValidWordListType,
  normalizeReleaseDate,
  WORD_LIST_TYPES,
  type WordList,
} from '@/core'
import { bucketToLegacyDifficulty, ContentFilterManager, calculateComplexity } from '@/words'

/**
 * Each call makes its own `words` array, so that two new lists share nothing. useKeptDraft
 * compares the empty id with that of a list that has none yet.
 */
export const makeBlankList = (): WordList => ({
  id: '',
  name: '',
  description: '',
  publicList: false,
  wordListType: DEFAULT_WORD_LIST_TYPE,
  ownerId: 'system',
  schemaVersion: CURRENT_SCHEMA_VERSION,
  words: [],
})

/**
 * Keeps the same entries in their order, with the spaces around a word still there: " moon "
 * stays, " " goes.
 */
export const stripEmptyWords = (words: WordList['words']) => words.filter(({ word }) => word?.trim())

/** What people work on in a list, as it is stored; scores and times follow from it. */
export const contentOfList = ({ id, name, description, wordListType, words = [], ...list }: WordList) => [
  id,
  name,
  description || '',
  wordListType ?? DEFAULT_WORD_LIST_TYPE,
  list.minAppVersion?.trim() || '',
  list.ownerId?.trim() || 'system',
  list.schemaVersion ?? CURRENT_SCHEMA_VERSION,
  list.publicList === true,
  Math.floor((normalizeReleaseDate(list.releaseDate)?.getTime() ?? 0) / 1000),
  stripEmptyWords(words).map(({ word, familyId, rhymeRole = 'keyword' }) => [
    word.trim(),
    familyId,
    rhymeRole,
  ]),
]

/** The list as it is to be stored. Without pronunciations it keeps the score that it has. */
export function withCalculatedComplexity(list: WordList): WordList {
  const words = stripEmptyWords(list.words)
  const result = calculateComplexity(words)
  // Without a result this is falsy and spreads to nothing below, which leaves the list's three
  // score fields alone.
  const score = result && {
    complexity: result.bucket,
    complexityVersion: COMPLEXITY_VERSION,
    difficulty: bucketToLegacyDifficulty(result.bucket),
  }
  // The order of the spreads matters: stripped words and a new score replace the list's own.
  // Undefined fields lose their key, while null, false and '' stay.
  const fields = Object.entries({ ...list, words, ...score }).filter(([, value]) => value !== undefined)
  return Object.fromEntries(fields) as unknown as WordList
}

/** The first reason why the list cannot be stored. */
export function validateList({ name, wordListType, words }: WordList): string | null {
  if (!name.trim()) return 'Name is required'
  if (!isValidWordListType(wordListType)) {
    return `Word List Type must be one of: ${WORD_LIST_TYPES.join(', ')}`
  }
  const entries = stripEmptyWords(words)
  if (entries.length === 0) return 'List must have at least one word'
  // A word without a role counts as a keyword, so a list that names no roles passes.
  if (!entries.some(({ rhymeRole = 'keyword' }) => rhymeRole === 'keyword')) {
    return 'List must have at least one keyword: games begin every rhyme with one'
  }
  // Rows count the words that are left: after "moon" and a blank one, the third entry is row 2.
  for (const [index, { word, familyId }] of entries.entries()) {
    const row = index + 1
    if (ContentFilterManager.isRestricted(word)) {
      return `"${word.trim()}" (row ${row}) can't be added — it's restricted content (slur, strong profanity, or sexual).`
    }
    // Nothing is converted here, so a missing id, NaN and the text "1" all fail, while 0 passes.
    if (!Number.isFinite(familyId)) return `Family ID at row ${row} must be a number`
  }
  return null
}
