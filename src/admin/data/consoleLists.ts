/*
 * Holds what differs between the console's lists, so that ConsoleData can treat them alike. The
 * type of a written record leads through LIST_OF to its list, TAKE puts the news into it at once,
 * and READ fetches it anew later. Word lists and patterns come from the managers that the game
 * uses too, the others straight from FirestoreService. The keys of READ are also the lists that
 * ConsoleData reads when it opens.
 */
import { type AuditResourceType, type DocumentNews, FirestoreService, withNews } from '@/admin/content'
import { CONSOLE_TAG } from '@/admin/kit'
import {
  type ArtistRecord,
  type BeatRecord,
  LONGEST_READ_MS,
  Logger,
  PREVIEW_LIST_ID,
  recordOf,
  type WordList,
} from '@/core'
import { PatternManager, preparePatterns } from '@/game'
import { cloudLists, KeywordManager, prepareWords, RhymeManager, type WordPackSummary } from '@/words'

/**
 * Serves both when a provider has nothing to offer and when ConsoleData's time limit runs out.
 */
export const NO_ANSWER = 'They have not arrived. Check your connection.'

export type PatternSummary = ReturnType<typeof PatternManager.getAvailablePatterns>[number]

/** What the console's areas list. */
export interface ConsoleLists {
  wordLists: readonly WordPackSummary[]
  patterns: readonly PatternSummary[]
  beats: readonly BeatRecord[]
  artists: readonly ArtistRecord[]
  genresMoods: { genres: readonly string[]; moods: readonly string[] }
}

export type ConsoleList = keyof ConsoleLists

function cloudWordLists(): WordPackSummary[] {
  const packs = KeywordManager.getAvailablePacks() as WordPackSummary[]
  // Without this error a reading with no cloud lists could pass for an empty list. ConsoleData
  // notes the error instead and keeps what it had.
  if (!cloudLists()?.isAvailable()) throw new Error(NO_ANSWER)
  return packs.filter(({ id, isLocal, isBuiltIn }) => !isLocal && !isBuiltIn && id !== PREVIEW_LIST_ID)
}

/** The editors of word lists suggest rhymes. */
function noteRhymes() {
  if (RhymeManager.getState().activeProviders.length > 0) Logger.info(CONSOLE_TAG, 'RhymeManager initialized')
  else Logger.error(CONSOLE_TAG, 'Failed to initialize RhymeManager')
}

/**
 * Does nothing when there is no provider or when it has no refresh of its own.
 */
const refreshProvider = (provider: { refresh?: () => Promise<void> } | undefined) => provider?.refresh?.()

/** How each list is read when the console opens, and how when it must be as the server has it. */
export const READ: { [List in ConsoleList]: (isForced: boolean) => Promise<ConsoleLists[List]> } = {
  // The words must be prepared before the packs are asked for, and a forced refresh has to end
  // before they are collected, or the old ones would be returned.
  async wordLists(isForced) {
    await prepareWords()
    if (isForced) await cloudLists()?.refresh()
    else noteRhymes()
    return cloudWordLists()
  },
  async patterns(isForced) {
    await preparePatterns()
    if (isForced) await refreshProvider(PatternManager.getProviderByName('FirebasePattern') as object)
    if (!PatternManager.getProviderByName('FirebasePattern')?.isAvailable()) throw new Error(NO_ANSWER)
    return PatternManager.getAvailablePatterns()
  },
  // The opening may answer from the cache. Beats are in KEPT, so ConsoleData follows with a forced
  // reading.
  beats: isForced =>
    isForced
      ? FirestoreService.fetchBeatCatalog(LONGEST_READ_MS)
      : FirestoreService.fetchBeatCatalogWithCache(),
  // Takes no notice of isForced: the first reading is the same call as a later one, so artists
  // need no place in KEPT.
  artists: () => FirestoreService.fetchArtists(LONGEST_READ_MS),
  genresMoods: () => FirestoreService.fetchGenresMoodsMaster(LONGEST_READ_MS),
}

/** A list that was read, with what has been written since. */
export const TAKE: {
  [List in ConsoleList]: (list: ConsoleLists[List], news: DocumentNews) => ConsoleLists[List]
} = {
  // The old list is not used. The news goes into the cloud's lists, which the game shares, and the
  // console's list is built again from there. A document without fields is passed on as it is,
  // without being made a record.
  wordLists(_, { collection, documents }) {
    const written = [...documents].map(
      ([id, fields]) => [id, fields && recordOf<WordList>(collection, { id, fields })] as const,
    )
    cloudLists()?.take(new Map(written))
    return cloudWordLists()
  },
  patterns: list => list, // nobody edits them here
  beats: withNews,
  artists: withNews,
  genresMoods(_, { collection, documents }) {
    // Only the first document counts. If it has no fields, both lists become empty.
    const [fields] = documents.values()
    const { genres = [], moods = [] } = recordOf<Partial<ConsoleLists['genresMoods']>>(collection, {
      id: '',
      fields: fields ?? {},
    })
    return { genres, moods }
  },
}

interface LoggedRead {
  /** Each # stands for the length of a list. */
  done: string
  failed: string
}

/**
 * Lengths fill the # signs from left to right, one each: 12 and 5 give "(12 genres, 5 moods)". The
 * text must therefore name them in the order in which the reading returns them.
 */
const GENRES_MOODS_DONE = 'Loaded genresMoods master (# genres, # moods)'

/** What the log says of a list at the opening, and when it is read anew. */
export const LOGGED: Record<ConsoleList, Record<'first' | 'anew', LoggedRead>> = {
  wordLists: {
    first: { done: 'KeywordManager initialized', failed: 'Failed to initialize' },
    anew: { done: 'Refreshed from Firebase', failed: 'Failed to refresh' },
  },
  patterns: {
    first: { done: 'PatternManager initialized', failed: 'Failed to initialize PatternManager' },
    anew: { done: 'Patterns refreshed', failed: 'Failed to refresh patterns' },
  },
  beats: {
    first: { done: 'Loaded # beats', failed: 'Failed to initialize beat data' },
    anew: { done: 'Loaded # beats', failed: 'Failed to refresh beat data' },
  },
  artists: {
    first: { done: 'Loaded # artists', failed: 'Failed to initialize artist data' },
    anew: { done: 'Loaded # artists', failed: 'Failed to refresh artist data' },
  },
  genresMoods: {
    first: { done: GENRES_MOODS_DONE, failed: 'Failed to initialize genresMoods master' },
    anew: { done: GENRES_MOODS_DONE, failed: 'Failed to refresh genresMoods master' },
  },
}

/** What the device has of these may be an hour old: they are read from the server after it. */
export const KEPT: ReadonlySet<ConsoleList> = new Set(['wordLists', 'patterns', 'beats'])

/**
 * Types without an entry, such as adminUser, have no shared list: ConsoleData ignores their news,
 * and UnlessUnread shows its children straight away.
 */
export const LIST_OF: Partial<Record<AuditResourceType, ConsoleList>> = {
  wordList: 'wordLists',
  beat: 'beats',
  artist: 'artists',
  pattern: 'patterns',
  genresMoodsMaster: 'genresMoods',
}
