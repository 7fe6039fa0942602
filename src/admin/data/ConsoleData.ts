import { type AuditResourceType, FirestoreService } from '@/admin/content'
import {
  type ArtistRecord,
  type BeatRecord,
  keepAsking,
  Logger,
  messageOf,
  PREVIEW_LIST_ID,
  Store,
} from '@/core'
import { BeatCatalogue, PatternManager, preparePatterns } from '@/game'
import { dialogs } from '@/platform/dialogs'
import {
  KeywordManager,
  prepareWords,
  RhymeManager,
  type WordListProvider,
  type WordPackSummary,
} from '@/words'

const TAG = '[DataSystemsScreen]'
const NO_ANSWER = 'They have not arrived. Check your connection.'

export type PatternSummary = ReturnType<typeof PatternManager.getAvailablePatterns>[number]

export interface ConsoleState {
  /** Somebody waits for a list. */
  isLoading: boolean
  /** Why a list could not be read the last time. */
  errors: Partial<Record<ConsoleList, string>>
  wordLists: readonly WordPackSummary[]
  patterns: readonly PatternSummary[]
  beats: readonly BeatRecord[]
  artists: readonly ArtistRecord[]
  genresMoods: { genres: readonly string[]; moods: readonly string[] }
  /** Counts how often somebody has asked for genres and moods; their editor then starts anew. 0: not known yet. */
  genresMoodsRevision: number
  /** Counts the wishes to read announcements and messages past the caches. */
  homeFeedRevision: number
}

/** Stands for a list that was not read yet. */
export const NOT_LOADED: readonly never[] = []

const EMPTY: ConsoleState = {
  isLoading: false,
  errors: {},
  wordLists: NOT_LOADED,
  patterns: NOT_LOADED,
  beats: NOT_LOADED,
  artists: NOT_LOADED,
  genresMoods: { genres: [], moods: [] },
  genresMoodsRevision: 0,
  homeFeedRevision: 0,
}

export type ConsoleList = 'wordLists' | 'patterns' | 'beats' | 'artists' | 'genresMoods'

function cloudWordLists(): WordPackSummary[] {
  const packs = KeywordManager.getAvailablePacks() as WordPackSummary[]
  if (!KeywordManager.getProviderByName('FirebaseWordList')?.isAvailable()) throw new Error(NO_ANSWER)
  return packs.filter(({ id, isLocal, isBuiltIn }) => !isLocal && !isBuiltIn && id !== PREVIEW_LIST_ID)
}

/** The editors of word lists suggest rhymes. */
function noteRhymes() {
  if (RhymeManager.getState().activeProviders.length > 0) Logger.info(TAG, 'RhymeManager initialized')
  else Logger.error(TAG, 'Failed to initialize RhymeManager')
}

const refreshProvider = (provider: { refresh?: () => Promise<void> } | undefined) => provider?.refresh?.()

/** How each list is read when the console opens, and how when it must be as the server has it. */
const READ: { [List in ConsoleList]: (isForced: boolean) => Promise<ConsoleState[List]> } = {
  async wordLists(isForced) {
    await prepareWords()
    if (isForced)
      await refreshProvider(KeywordManager.getProviderByName('FirebaseWordList') as WordListProvider)
    else noteRhymes()
    return cloudWordLists()
  },
  async patterns(isForced) {
    await preparePatterns()
    if (isForced) await refreshProvider(PatternManager.getProviderByName('FirebasePattern') as object)
    if (!PatternManager.getProviderByName('FirebasePattern')?.isAvailable()) throw new Error(NO_ANSWER)
    return PatternManager.getAvailablePatterns()
  },
  beats: isForced => FirestoreService.fetchBeatCatalogWithCache(isForced),
  artists: () => FirestoreService.fetchArtists(),
  genresMoods: () => FirestoreService.fetchGenresMoodsMaster(),
}

interface LoggedRead {
  /** Each # stands for the length of a list. */
  done: string
  failed: string
}

const withCount = (text: string, count: number) => text.replace('#', String(count))
const GENRES_MOODS_DONE = 'Loaded genresMoods master (# genres, # moods)'

/** What the log says of a list at the opening, and when it is read anew. */
const LOGGED: Record<ConsoleList, Record<'first' | 'anew', LoggedRead>> = {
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

const LISTS = Object.keys(READ) as ConsoleList[]
/** What the device has of these may be an hour old: they are read from the server after it. */
const KEPT: ReadonlySet<ConsoleList> = new Set(['wordLists', 'patterns', 'beats'])

export const LIST_OF: Partial<Record<AuditResourceType, ConsoleList>> = {
  wordList: 'wordLists',
  beat: 'beats',
  artist: 'artists',
  pattern: 'patterns',
  genresMoodsMaster: 'genresMoods',
}

/** The content that the console's areas share, from its opening to its end. */
class ConsoleDataManager extends Store<ConsoleState> {
  private opening = 0
  private waiting = 0
  /** Of two reads of one list the later counts. */
  private readonly reads = new Map<ConsoleList, number>()

  constructor() {
    super(TAG, EMPTY)
  }

  /** Reads everything. Returns a function that forgets it again. */
  open = (): (() => void) => {
    const opening = ++this.opening
    const stops = LISTS.map(list => keepAsking(() => this.openList(list)))
    return () => {
      for (const stop of stops) stop()
      if (opening !== this.opening) return
      this.opening++
      this.waiting = 0
      this.setState(EMPTY)
    }
  }

  private async openList(list: ConsoleList) {
    const { opening } = this
    await (list === 'wordLists' ? this.load(list, false) : this.reload(list, false))
    if (KEPT.has(list) && opening === this.opening) await this.reload(list, true)
  }

  /** The Refresh button. */
  refresh = async (list: ConsoleList | 'homeFeed'): Promise<void> => {
    if (list === 'homeFeed') return this.change({ homeFeedRevision: this.state.homeFeedRevision + 1 })
    try {
      await this.load(list, true)
      if (list === 'genresMoods') this.change({ genresMoodsRevision: this.state.genresMoodsRevision + 1 })
    } catch (error) {
      await dialogs.ask({ title: 'Refresh Failed', message: messageOf(error) })
    }
  }

  /** After something was written; the table stays on show meanwhile. */
  refreshQuietly = async (
    resourceType: AuditResourceType,
    onFailure: (error: unknown) => void = () => {}, // logged; the table keeps what it had
  ): Promise<void> => {
    if (resourceType === 'announcement') return this.refresh('homeFeed')
    const list = LIST_OF[resourceType]
    if (list) await this.reload(list, true).catch(onFailure)
  }

  setGenresMoods = (genresMoods: ConsoleState['genresMoods']) =>
    this.change({ genresMoods, genresMoodsRevision: this.state.genresMoodsRevision || 1 })

  private async load(list: ConsoleList, isForced: boolean) {
    const { opening } = this
    this.change({ isLoading: ++this.waiting > 0 })
    try {
      await this.reload(list, isForced)
    } finally {
      if (opening === this.opening) this.change({ isLoading: --this.waiting > 0 })
    }
  }

  private async reload(list: ConsoleList, isForced: boolean) {
    const { opening } = this
    const logged = LOGGED[list][isForced ? 'anew' : 'first']
    const read = (this.reads.get(list) ?? 0) + 1
    this.reads.set(list, read)
    try {
      const found = await READ[list](isForced)
      if (opening !== this.opening || read !== this.reads.get(list)) return
      if (list === 'genresMoods') this.setGenresMoods(found as ConsoleState['genresMoods'])
      else this.change({ [list]: found })
      if (list === 'beats') void BeatCatalogue.load() // for the player, which may be on show
      this.noteError(list)
      const counts = (Array.isArray(found) ? [found] : Object.values(found)).map(({ length }) => length)
      Logger.info(TAG, counts.reduce(withCount, logged.done), { counts })
    } catch (error) {
      if (opening === this.opening && read === this.reads.get(list)) this.noteError(list, messageOf(error))
      Logger.error(TAG, logged.failed, error)
      throw error
    }
  }

  private noteError(list: ConsoleList, error?: string) {
    if (error !== this.state.errors[list]) this.change({ errors: { ...this.state.errors, [list]: error } })
  }
}

export const ConsoleData = new ConsoleDataManager()
