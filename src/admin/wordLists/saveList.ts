import { type AuditOptions, FirestoreService } from '@/admin/content'
import { idFault, noteChange, saveOver } from '@/admin/data'
import { confirm, type SaveOptions } from '@/components/editor'
import {
  CloudRefusal,
  CloudTime,
  COMPLEXITY_BUCKETS,
  CURRENT_SCHEMA_VERSION,
  DEFAULT_WORD_LIST_TYPE,
  DELETE_FIELD,
  type Fields,
  normalizeReleaseDate,
  SERVER_TIME,
  type WordList,
} from '@/core'
import { slugifyName } from '@/words'

/** Without pronunciations nobody knows it. A list then keeps what is stored, until it is opened again. */
function scoreOf({ complexity, complexityVersion = 1, difficulty = 0 }: WordList, isNew: boolean): Fields {
  if (complexity) return { complexity, complexityVersion, difficulty }
  return { complexityVersion: 1, ...(isNew && { complexity: COMPLEXITY_BUCKETS[0], difficulty: 0 }) }
}

/** The document as it is written. A save takes the list out of the trash. */
function documentOf(list: WordList, id: string, isNew: boolean): Fields {
  const releaseDate = normalizeReleaseDate(list.releaseDate)
  return {
    id,
    name: list.name,
    description: list.description ?? '',
    ...scoreOf(list, isNew),
    publicList: list.publicList === true,
    wordListType: list.wordListType ?? DEFAULT_WORD_LIST_TYPE,
    ownerId: list.ownerId?.trim() || 'system',
    schemaVersion: list.schemaVersion ?? CURRENT_SCHEMA_VERSION,
    minAppVersion: list.minAppVersion?.trim() || DELETE_FIELD,
    releaseDate: releaseDate ? CloudTime.fromMs(releaseDate.getTime()) : DELETE_FIELD,
    words: list.words.map(({ word, familyId, rhymeRole }) => ({
      word: word.trim(),
      ...(familyId !== undefined && { familyId }),
      ...(rhymeRole && rhymeRole !== 'keyword' && { rhymeRole }),
    })),
    deletedAt: DELETE_FIELD,
  }
}

/** Until somebody types an id, it follows the name. */
export const withListId = (list: WordList): WordList =>
  list.id.trim() ? list : { ...list, id: slugifyName(list.name) }

function newIdOf(list: WordList): string {
  const id = withListId(list).id.trim()
  if (!id) throw new Error('Could not derive id from name; please provide a name')
  const fault = idFault(id, 'An ID')
  if (fault) throw new Error(fault)
  return id
}

/** A new list never takes another one's place unless its author says so, be that one in the trash. */
async function askToReplace(id: string) {
  const mayReplace = await confirm({
    title: 'Replace the list with this ID?',
    message: `A list with the ID "${id}" exists already, maybe in the trash. Its words and settings would be replaced by these.`,
    confirmText: 'Replace',
    destructive: true,
  })
  if (!mayReplace) throw new Error('Not saved: this ID is taken. Choose another one.')
}

/** Answers with the list as it is stored now. */
export async function saveList(list: WordList, options: SaveOptions<WordList>): Promise<WordList> {
  const { automatic, isNew, onUnconfirmed } = options
  const id = isNew ? newIdOf(list) : list.id
  const document = { ...documentOf(list, id, isNew), ...(!automatic && { updatedAt: SERVER_TIME }) }
  const saving = {
    resourceType: 'wordList',
    id,
    name: list.name,
    write: (how: AuditOptions, isFresh: boolean) =>
      FirestoreService.importWordList(
        { ...document, ...((isFresh || !list.createdAt) && { createdAt: SERVER_TIME }) },
        how,
      ),
  } as const
  // Players see a list that does not say whether they may.
  const knows = (found: WordList | null) =>
    options.knows(found && { ...found, publicList: found.publicList !== false })
  await saveOver(saving, { ...options, knows }).catch(async error => {
    if (!(error instanceof CloudRefusal) || error.reason !== 'exists') throw error
    await askToReplace(id)
    await FirestoreService.importWordList(document, { onUnconfirmed })
  })
  noteChange('Saved', 'wordList', id)
  const now = new Date()
  return {
    ...list,
    id,
    publicList: list.publicList === true,
    createdAt: list.createdAt ?? now,
    updatedAt: automatic ? list.updatedAt : now,
  }
}
