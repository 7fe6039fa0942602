import type { WordList, WordListEntry } from './wordLists'

/** The app's own word lists. They are large: ask for them when they are needed, not at the start. */
export async function loadBuiltInWordLists(): Promise<readonly WordList[]> {
  const { default: lists } = await import('../../data/wordLists/word-lists.json')
  return lists.map(({ families, ...list }) => ({ ...list, words: families.flatMap(wordsOfFamily) }))
}

/** "night light/bright sight": after the stroke stand words that only answer. */
function wordsOfFamily(family: string, index: number): WordListEntry[] {
  const [keywords = '', rhymes] = family.split('/')
  const familyId = index + 1
  const words: WordListEntry[] = keywords.split(' ').map(word => ({ word, familyId }))
  for (const word of rhymes?.split(' ') ?? []) words.push({ word, familyId, rhymeRole: 'favored' })
  return words
}
