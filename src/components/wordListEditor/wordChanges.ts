import type { WordList, WordListEntry } from '@/core'
import type { ChipRequest } from './types'

type Words = WordList['words']
export type Role = NonNullable<WordListEntry['rhymeRole']>

export const roleOf = ({ rhymeRole }: WordListEntry): Role => rhymeRole ?? 'keyword'
export const familyOf = ({ familyId }: WordListEntry) => (Number.isFinite(familyId) ? Number(familyId) : 0)

const change = (words: Words, idx: number, changes: Partial<WordListEntry>) =>
  words.map((entry, place) => (place === idx ? { ...entry, ...changes } : entry))

export const withWord = (words: Words, idx: number, word: string) => change(words, idx, { word })

export const withNewWord = (words: Words, familyId: number): Words => [
  ...words,
  { word: '', familyId, rhymeRole: 'keyword' },
]

/** A list that was written elsewhere has its words on lines of their own, or between commas. */
export const listedWords = (text: string) =>
  text
    .split(/[\n\r\t,;]+/)
    .map(word => word.trim())
    .filter(word => word !== '')

const highestFamily = (words: Words) =>
  words.reduce((highest, entry) => Math.max(highest, familyOf(entry)), 0)

export const withNewFamily = (words: Words): Words => withNewWord(words, highestFamily(words) + 1)

/** Keywords that follow another as Enter would add them: in its family if that has several, else in new ones. */
export function withMoreKeywords(words: Words, idx: number, added: readonly string[]): Words {
  const familyId = familyOf(words[idx] ?? { word: '' })
  const own = words.filter(entry => familyOf(entry) === familyId && roleOf(entry) === 'keyword')
  const firstNew = highestFamily(words) + 1
  return [
    ...words,
    ...added.map((word, place) => ({
      word,
      familyId: own.length > 1 ? familyId : firstNew + place,
      rhymeRole: 'keyword' as const,
    })),
  ]
}

export type ChipAction =
  'set-keyword' | 'favor-rhyme' | 'hide-rhyme' | 'remove-keyword' | 'unfavor-rhyme' | 'show-rhyme'

/** The other actions take the word out of the list; it may then be suggested again. */
const NEW_ROLES: Partial<Record<ChipAction, Role>> = {
  'set-keyword': 'keyword',
  'favor-rhyme': 'favored',
  'hide-rhyme': 'hidden',
}

export function withChipAction(words: Words, request: ChipRequest, action: ChipAction): Words {
  const { idx, word, familyId } = request
  const rhymeRole = NEW_ROLES[action]
  if (idx === undefined) return rhymeRole ? [...words, { word, familyId, rhymeRole }] : words
  return rhymeRole ? change(words, idx, { rhymeRole }) : words.filter((_, place) => place !== idx)
}
