import type { WordList } from '@/core'
import { KeywordManager, type WordListProvider, type WordPack } from '@/words'

/** Holds the app's own lists with their words; nothing before the console has loaded them. */
export const cloudLists = () =>
  KeywordManager.getProviderByName('FirebaseWordList') as WordListProvider | undefined

/** What the editor edits of a list. */
export function toEditorList(pack: WordPack): WordList {
  const { id, name, description, complexity, complexityVersion, publicList, wordListType, ownerId } = pack
  const { schemaVersion, minAppVersion, releaseDate, createdAt, updatedAt, words } = pack
  return {
    ...{ id, name, description, complexity, complexityVersion, publicList, wordListType, ownerId },
    ...{ schemaVersion, minAppVersion, releaseDate, createdAt, updatedAt },
    words,
  }
}
