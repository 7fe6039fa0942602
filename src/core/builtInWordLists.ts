import { shortSteps } from '@/platform/clock'
import type { WordList, WordListEntry } from './wordLists'

type BuiltIn = Omit<WordList, 'words'> & ({ families: readonly string[] } | Pick<WordList, 'words'>)

/** The app's own word lists. They are large: ask for them when they are needed, not at the start. */
export async function loadBuiltInWordLists(): Promise<readonly WordList[]> {
  const { default: lists } = await import('../../data/wordLists/word-lists.json')
  const rest = shortSteps()
  const whole: WordList[] = []
  for (const list of lists as readonly BuiltIn[]) {
    whole.push(withWords(list))
    await rest()
  }
  return whole
}

function withWords(list: BuiltIn): WordList {
  if ('words' in list) return list
  const { families, ...rest } = list
  return { ...rest, words: families.flatMap(wordsOfFamily) }
}

const ROLES = [undefined, 'favored', 'hidden'] as const

/** "night light/bright sight/blight": after the strokes stand words that only answer, and words that are never offered. */
function wordsOfFamily(family: string, index: number): WordListEntry[] {
  return family.split('/').flatMap((part, place) => {
    const rhymeRole = ROLES[place]
    const words = part ? part.split(' ') : []
    return words.map(word => ({ word, familyId: index + 1, ...(rhymeRole && { rhymeRole }) }))
  })
}
