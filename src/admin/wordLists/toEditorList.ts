import { DEFAULT_WORD_LIST_TYPE, type WordList } from '@/core'
import type { WordPack } from '@/words'

/** What the editor edits of a list; old documents lack some of it. */
export function toEditorList(pack: WordPack): WordList {
  const { id, name = '', description = '', complexity, complexityVersion, publicList, ownerId } = pack
  const { schemaVersion, minAppVersion, releaseDate, createdAt, updatedAt, words } = pack
  const { wordListType = DEFAULT_WORD_LIST_TYPE } = pack
  return {
    ...{ id, name, description, complexity, complexityVersion, publicList, wordListType, ownerId },
    ...{ schemaVersion, minAppVersion, releaseDate, createdAt, updatedAt },
    words,
  }
}
