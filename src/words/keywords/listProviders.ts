import { KeywordManager } from './KeywordManager'
import { WordListProvider } from './WordListProvider'

/** Holds the app's own lists with their words; nothing before words are prepared. */
export const cloudLists = () => listsOf('FirebaseWordList')

/** Whoever holds this list. One on the device wins over one of the cloud with the same id. */
export const listProviderOf = (packId: string): WordListProvider | undefined =>
  [listsOf('LocalWordList'), cloudLists()].find(lists => lists?.isAvailable() && lists.getPack(packId))

/** What a list has to say of the rhymes of one of its words. */
interface ListFamily {
  /** The other words of its family. */
  members: readonly string[]
  /** Those of them that the list's author has picked as rhymes. */
  favorites: readonly string[]
  /** What the author never wants to see with it. */
  hidden: readonly string[]
}

export function familyOf(word: string, packId = ''): ListFamily {
  const lists = listProviderOf(packId)
  if (!lists) return { members: [], favorites: [], hidden: [] }
  const members = lists.getRhymesFor(word, packId)
  return {
    members: members.map(rhyme => rhyme.word),
    favorites: members.flatMap(rhyme => (rhyme.rhymeRole === 'favored' ? rhyme.word : [])),
    hidden: [...lists.getHiddenWordsForAnchor(word, packId), ...lists.getUnwantedWords(packId)],
  }
}

function listsOf(name: string): WordListProvider | undefined {
  const provider = KeywordManager.getProviderByName(name)
  return provider instanceof WordListProvider ? provider : undefined
}
