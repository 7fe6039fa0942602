/*
 * Gives the app one object through which it reads cloud content. Five collections go through a
 * CachedList each, whose methods are passed on without their instance, so they must not depend on
 * the caller's "this". Artists, genres and moods, and single records are read directly, without a
 * cache in these functions. Readers of lists reject on failure, whereas readers of a single beat
 * or message log the error and answer null. Prefetching runs three of the lists, then reports on
 * the cache files and removes the old storage keys.
 */
import { getCloud } from '../cloud/getCloud'
import type { Fields } from '../cloud/types'
import { Logger } from '../log/Logger'
import { messageOf } from '../messageOf'
import type { ArtistRecord, BeatRecord } from '../records'
import { StorageService } from '../storage/StorageService'
import type { WordList } from '../wordLists'
import { CachedList, readCollection, TAG, timed } from './CachedList'
import { CacheDiagnostics, ContentCacheStore } from './ContentCacheStore'
import { recordOf } from './storedRecords'

type StoredRecord = Fields & { id: string }

const beats = new CachedList<BeatRecord>({
  operation: 'fetchBeatCatalog',
  collection: 'beats',
  cacheKey: 'beatCatalog',
  noun: 'beats',
  title: 'beat catalog',
})
const wordLists = new CachedList<WordList>({
  operation: 'fetchWordLists',
  collection: 'wordListsV2',
  cacheKey: 'wordListsV2',
  noun: 'word lists',
  counted: 'lists',
})
const patterns = new CachedList<StoredRecord>({
  operation: 'fetchPatterns',
  collection: 'patterns',
  cacheKey: 'patterns',
  noun: 'patterns',
})
const announcements = new CachedList<StoredRecord>({
  operation: 'fetchAnnouncements',
  collection: 'announcements',
  cacheKey: 'announcements',
  noun: 'announcements',
  counted: null,
})
/**
 * With no network and nothing kept, the tests expect this list to answer with an empty array,
 * where patterns rejects.
 */
const systemMessages = new CachedList<StoredRecord>({
  operation: 'fetchSystemMessages',
  collection: 'systemMessages',
  cacheKey: 'systemMessages',
  noun: 'system messages',
  counted: null,
  mayBeEmpty: true,
})

/**
 * Serves the cache report only. A new list has to be added here to be reported, and to the work in
 * prefetchAllContent to be fetched ahead.
 */
const LISTS = [beats, wordLists, patterns, announcements, systemMessages]
/** Where an earlier version kept the same lists. */
const LEGACY_KEYS = ['wordListsCache', 'beatCatalogCache', 'patternsCache', 'announcementsCache'].flatMap(
  key => [key, `${key}Timestamp`],
)

interface GenresMoods {
  genres?: string[]
  moods?: string[]
}

/** Rejects when it cannot be read: empty lists would be taken for the stored ones, and saved. */
async function fetchGenresMoodsMaster(limitMs?: number): Promise<Required<GenresMoods>> {
  // Connecting is part of the promise given to timed, so a slow getCloud uses up the same time
  // limit as the read itself.
  const reading = getCloud().then(cloud => cloud.get('genresMoods', 'master'))
  const master = await timed('fetchGenresMoodsMaster', reading, limitMs).catch(error => {
    Logger.error(TAG, 'Error fetching genresMoods master', error)
    throw error
  })
  // A missing document is a valid answer and gives two empty lists, as does a document without
  // these fields. Only a failed read rejects, so callers can tell the two apart.
  const { genres = [], moods = [] } = master ? recordOf<GenresMoods>('genresMoods', master) : {}
  return { genres, moods }
}

async function fetchArtists(limitMs?: number): Promise<ArtistRecord[]> {
  Logger.info(TAG, 'Fetching artists from Firestore...')
  try {
    const artists = await timed('fetchArtists', readCollection<ArtistRecord>('artists'), limitMs)
    Logger.info(TAG, `Fetched ${artists.length} artists from Firestore`)
    return artists
  } catch (error) {
    // The error is logged here and thrown on, so a caller never mistakes a failure for an empty
    // list of artists.
    Logger.error(TAG, 'Error fetching artists', error)
    throw error
  }
}

async function fetchSystemMessage(id: string): Promise<StoredRecord | null> {
  try {
    const cloud = await getCloud()
    const found = await timed('fetchSystemMessage', cloud.get('systemMessages', id))
    // A message that does not exist stays null and skips recordOf. The caller gets null for a
    // failed read too; only the log tells them apart.
    return found && recordOf<StoredRecord>('systemMessages', found)
  } catch (error) {
    Logger.error(TAG, `Error fetching system message ${id}`, error)
    return null
  }
}

async function getBeatById(beatId: string): Promise<BeatRecord | null> {
  try {
    const found = await timed(
      'getBeatById',
      getCloud().then(cloud => cloud.get('beats', beatId)),
    )
    // The warning marks an id that the cloud does not know, while a failed read is logged as an
    // error below; both end in null.
    if (!found) Logger.warn(TAG, `Beat not found: ${beatId}`)
    return found && recordOf('beats', found)
  } catch (error) {
    Logger.error(TAG, `Error fetching beat ${beatId}`, error)
    return null
  }
}

async function reportCaches() {
  for (const { options } of LISTS) {
    const { cacheKey } = options
    const stat = await ContentCacheStore.stat(cacheKey)
    // When stat answers null, spreading it adds nothing, so bytes and count fall back to 0 and ok
    // becomes false. The ok after the spread is needed, since its default is true.
    CacheDiagnostics.reportCacheStats(cacheKey, { ...stat, ok: stat?.exists ?? false })
  }
  // The old list has to be measured before the removal below, which takes its key away too. Once
  // it is gone, later runs report 0 bytes, 0 entries and ok=false.
  const legacy = await StorageService.get<unknown>('wordListsCache')
  CacheDiagnostics.reportCacheStats('legacy:wordListsCache', {
    bytes: legacy === null ? 0 : JSON.stringify(legacy).length,
    count: Array.isArray(legacy) ? legacy.length : 0,
    ok: legacy !== null,
  })
  await Promise.all(LEGACY_KEYS.map(key => StorageService.remove(key)))
}

/** Fetches ahead what the screens will ask for. Never rejects. */
async function prefetchAllContent(): Promise<Record<string, number | string>> {
  Logger.info(TAG, 'Prefetching all Firebase content...')
  const startedAt = Date.now()
  // These names become the keys of the result: a caller finds the number of beats, or the failure
  // text, under "beats".
  const work = { beats, wordLists, patterns }
  const summary = await Promise.all(
    Object.entries(work).map(async ([name, list]) => {
      // Each list catches its own failure, so Promise.all waits for all three and one failing list
      // does not hide the counts of the others.
      try {
        return [name, (await list.fetchWithCache()).length]
      } catch (error) {
        Logger.warn(TAG, `Prefetch failed: ${name}`, messageOf(error))
        return [name, `FAILED: ${messageOf(error)}`]
      }
    }),
  )
  Logger.info(TAG, `Prefetch complete in ${Date.now() - startedAt}ms`, JSON.stringify(summary))
  // The report comes after the fetches, so it shows the files as they are after this prefetch. Its
  // failure is only logged, because the summary is already complete.
  await reportCaches().catch(error => Logger.warn(TAG, 'Cache diagnostic failed', messageOf(error)))
  return Object.fromEntries(summary)
}

/** Reads the app's content: from the cloud with a time limit, or from what was kept of it. */
export const FirestoreService = {
  fetchBeatCatalog: beats.fetch,
  fetchBeatCatalogWithCache: beats.fetchWithCache,
  getCachedBeatCatalog: beats.getCached,
  clearCache: beats.clear,
  fetchWordLists: wordLists.fetch,
  fetchWordListsWithCache: wordLists.fetchWithCache,
  getCachedWordLists: wordLists.getCached,
  areWordListsCurrent: wordLists.isCurrent,
  clearWordListsCache: wordLists.clear,
  fetchPatterns: patterns.fetch,
  fetchPatternsWithCache: patterns.fetchWithCache,
  // Nothing kept comes out as an empty array here, while the other getCached methods are passed on
  // unchanged.
  getCachedPatterns: async () => (await patterns.getCached()) ?? [],
  arePatternsCurrent: patterns.isCurrent,
  clearPatternsCache: patterns.clear,
  fetchAnnouncements: announcements.fetch,
  fetchAnnouncementsWithCache: announcements.fetchWithCache,
  getCachedAnnouncements: announcements.getCached,
  clearAnnouncementsCache: announcements.clear,
  fetchSystemMessages: systemMessages.fetch,
  fetchSystemMessage,
  fetchSystemMessagesWithCache: systemMessages.fetchWithCache,
  getCachedSystemMessages: systemMessages.getCached,
  clearSystemMessagesCache: systemMessages.clear,
  fetchArtists,
  fetchGenresMoodsMaster,
  getBeatById,
  prefetchAllContent,
}
