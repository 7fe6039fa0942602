import { MAX_KNOWN_SCHEMA_VERSION, type Shape, shapes, type WordList, type WordListEntry } from '@/core'

const { fieldsOf, listOf, text } = shapes

const entry: Shape<WordListEntry> = fieldsOf({ word: '' }, { word: text }, { keepOthers: true })

const knownList = fieldsOf<Pick<WordList, 'id' | 'name' | 'description' | 'words'>>(
  { id: '', name: '', description: '', words: [] },
  { id: text, name: text, description: text, words: listOf(entry) },
  { keepOthers: true },
)

/** A list needs its id. What a newer version of the app has written stays as it is. */
export const wordListShape: Shape<WordList> = (stored, onDamage) => {
  const { id, schemaVersion } = (stored ?? {}) as Partial<WordList>
  if (typeof id !== 'string' || !id) return undefined
  const isNewer = typeof schemaVersion === 'number' && schemaVersion > MAX_KNOWN_SCHEMA_VERSION
  return isNewer ? (stored as WordList) : (knownList(stored, onDamage) as WordList | undefined)
}
