/*
 * Turns cloud documents and lists kept on the device into records whose known fields have the
 * expected kind. A document passes the shape of its collection, then older field names are
 * replaced, and its own id is put in last. Kept lists take the same path again, so what was stored
 * earlier meets the present rules too. Wrong fields are left out with a warning, while a kept list
 * with an entry that has no id is refused as a whole.
 */
import type { CloudDocument, Fields } from '../cloud/types'
import { CloudTime } from '../cloud/types'
import { Logger } from '../log/Logger'
import type { BeatContent } from '../records'
import { anything, knownFieldsOf, listOf, mapOf, number, orNull, type Shape, text } from '../storage/shapes'

const TAG = '[StoredRecords]'

type Shapes = Readonly<Record<string, Shape<unknown>>>

/**
 * Gives several fields the same shape: each(number, 'group beat') yields group and beat, both
 * checked as numbers. Names are parted by single spaces.
 */
const each = (shape: Shape<unknown>, names: string): Shapes =>
  Object.fromEntries(names.split(' ').map(name => [name, shape]))

const time: Shape<CloudTime> = stored => (stored instanceof CloudTime ? stored : undefined)
const texts = listOf(text)
const document = knownFieldsOf()
const word = knownFieldsOf(each(text, 'word rhymeRole'), each(number, 'familyId'))
const reminder = knownFieldsOf(each(text, 'cardTitle cardCta'), { heroEmoji: orNull(text) })

/**
 * The type demands a shape of the right kind for every field of BeatContent, optional ones
 * included, so a field added there does not compile until it is listed here.
 */
const BEAT: { readonly [Field in keyof BeatContent]-?: Shape<BeatContent[Field]> } = {
  beatId: text,
  beatTitle: text,
  artistId: text,
  beatArtist: text,
  beatBpm: number,
  beatGenres: texts,
  beatMoods: texts,
  beatGenre: text,
  beatMood: text,
  beatTypes: texts,
  beatDropMs: number,
  beatEndMs: number,
  releaseDate: anything,
  url: text,
}

/**
 * What screens rely on: these fields of a stored record are of their kind, or missing. Dates come in many forms and
 * have their own reader.
 */
const KINDS: Readonly<Record<string, Shape<Fields>>> = {
  beats: knownFieldsOf(BEAT, each(number, 'beatBPM beatEnd')),
  artists: knownFieldsOf(
    each(text, 'artistName artistLocation artistLink artistImageURL artistBio r2FolderName'),
  ),
  wordListsV2: knownFieldsOf(
    each(text, 'name description complexity wordListType ownerId minAppVersion'),
    each(number, 'complexityVersion difficulty schemaVersion'),
    { tags: texts, words: listOf(word) },
  ),
  patterns: knownFieldsOf(each(text, 'name'), each(number, 'duration difficulty sortOrder'), {
    beats: listOf(knownFieldsOf(each(number, 'group beat'))),
  }),
  announcements: knownFieldsOf(
    each(text, 'title subtitle cardTitle cardCta body category persistence audience ownerId'),
    each(text, 'heroStyle heroImageUrl heroEmoji minAppVersion maxAppVersion'),
  ),
  systemMessages: knownFieldsOf(each(text, 'type'), { states: mapOf(reminder) }),
  genresMoods: knownFieldsOf(each(texts, 'genres moods')),
  adminUsers: knownFieldsOf(each(text, 'email role')),
  adminAuditLog: knownFieldsOf(
    each(text, 'action resourceType resourceId resourceName sessionId appVersion platform'),
    each(text, 'actorUid actorEmail actorRole'),
    { timestamp: time, before: orNull(document), after: orNull(document) },
    { diff: knownFieldsOf(each(texts, 'added removed changed')) },
  ),
}

/** What fields were called once, and are called now. */
const OLDER_NAMES: Readonly<Record<string, readonly (readonly [older: string, name: string])[]>> = {
  beats: [
    ['beatBPM', 'beatBpm'],
    ['beatEnd', 'beatEndMs'],
  ],
}

function withNewNames(collection: string, record: Fields): Fields {
  // Works on a copy, so the record passed in keeps its fields.
  const renamed = { ...record }
  for (const [older, name] of OLDER_NAMES[collection] ?? []) {
    if (!Object.hasOwn(renamed, older)) continue
    // The older value is used only where the new name is missing or null. The older field is
    // deleted either way, so readers meet one name only.
    renamed[name] ??= renamed[older]
    delete renamed[older]
  }
  return renamed
}

const ID_FIELDS: Readonly<Record<string, string>> = {
  beats: 'beatId',
  artists: 'artistId',
  adminUsers: 'uid',
  retiredBeats: 'beatId',
}

/** Where a record of the collection has its id. */
export const idFieldOf = (collection: string) => ID_FIELDS[collection] ?? 'id'

/** A document as everybody reads it. Its own id counts, not a field that names another one. */
export function recordOf<T = Fields & { id: string }>(collection: string, { id, fields }: CloudDocument): T {
  // The callback may run for several fields, but the flag makes it one warning per record. A
  // collection without an entry in KINDS gives no fields and no warning: its records hold nothing
  // but the id.
  let isWhole = true
  const known = KINDS[collection]?.(fields, () => {
    isWhole = false
  })
  if (!isWhole) Logger.warn(TAG, `Fields of another kind were left out: ${collection}/${id}`)
  // The id comes after the spread, so it overwrites a field of the same name.
  return { ...withNewNames(collection, known ?? {}), [idFieldOf(collection)]: id } as T
}

/** A list that was kept on the device; null when it holds anything but records. */
export function keptRecords<T>(collection: string, stored: unknown): T[] | null {
  if (!Array.isArray(stored)) return null
  const idField = idFieldOf(collection)
  // One entry without a text id, such as null, makes the whole list null, so a partial list is
  // never taken for the full one. An empty array passes and stays an empty list.
  const isWhole = stored.every(record => typeof record?.[idField] === 'string')
  return isWhole ? stored.map(fields => recordOf(collection, { id: fields[idField], fields })) : null
}
