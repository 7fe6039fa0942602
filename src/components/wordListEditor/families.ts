import type { WordList, WordListEntry } from '@/core'
import { inAlphabet } from '@/core'
import { familyOf, type Role, roleOf } from './wordChanges'

/** A word with its place in the list. */
export interface PlacedWord {
  idx: number
  word: string
  role: Role
}

export interface Family {
  familyId: number
  words: readonly PlacedWord[]
}

/** Families that stay the same stay the same objects, so that only what has changed is drawn again. */
export function groupFamilies(words: WordList['words'], before: readonly Family[]): Family[] {
  const groups = new Map<number, PlacedWord[]>()
  for (const [idx, entry] of words.entries()) {
    const group = groups.get(familyOf(entry))
    const placed = { idx, word: entry.word ?? '', role: roleOf(entry) }
    if (group) group.push(placed)
    else groups.set(familyOf(entry), [placed])
  }
  const known = new Map(before.map(family => [family.familyId, family]))
  return Array.from(groups, ([familyId, words]) => {
    const old = known.get(familyId)
    return old && isSame(old.words, words) ? old : { familyId, words }
  })
}

const isSame = (a: readonly PlacedWord[], b: readonly PlacedWord[]) =>
  a.length === b.length &&
  a.every(({ idx, word, role }, place) => {
    const other = b[place]
    return idx === other?.idx && word === other.word && role === other.role
  })

export type SortMode = 'fid-asc' | 'fid-desc' | 'alpha-asc' | 'alpha-desc'

const firstWord = ({ words }: Family) =>
  words
    .find(({ word }) => word.trim())
    ?.word.trim()
    .toLowerCase() ?? ''

const byId = (a: Family, b: Family) => a.familyId - b.familyId
const byWord = (a: Family, b: Family) => inAlphabet(firstWord(a), firstWord(b))

const ORDERS: Record<SortMode, (a: Family, b: Family) => number> = {
  'fid-asc': byId,
  'fid-desc': (a, b) => byId(b, a),
  'alpha-asc': byWord,
  'alpha-desc': (a, b) => byWord(b, a),
}

export const sortFamilies = (families: readonly Family[], mode: SortMode) => [...families].sort(ORDERS[mode])

const ROLE_ORDER: Partial<Record<WordListEntry['rhymeRole'] & string, number>> = { favored: 1, hidden: 2 }

/** A family's words as its row shows them: keywords first, hidden ones last or not at all. */
export const shownWords = ({ words }: Family, showHidden: boolean) =>
  words
    .filter(({ role }) => showHidden || role !== 'hidden')
    .sort((a, b) => (ROLE_ORDER[a.role] ?? 0) - (ROLE_ORDER[b.role] ?? 0))

export const hasText = ({ word }: PlacedWord) => word.trim() !== ''

const keywordsOf = (family: Family | undefined) =>
  family ? shownWords(family, false).filter(({ role }) => role === 'keyword') : []

/**
 * Where the keyboard goes from a keyword: on in its family, to a new word where several rhyme already, then to the next
 * family. Neither of them after the last one.
 */
export function afterEnter(rows: readonly Family[], idx: number, typed: string) {
  const row = rows.findIndex(({ words }) => words.some(word => word.idx === idx))
  const own = keywordsOf(rows[row])
  const next = own[own.findIndex(word => word.idx === idx) + 1]?.idx
  if (next === undefined && own.length > 1 && typed.trim()) return { newIn: rows[row]?.familyId }
  const [first] = rows.slice(row + 1).flatMap(keywordsOf)
  return { next: next ?? first?.idx }
}
