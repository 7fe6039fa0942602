import { type AuditResourceType, type DocumentNews, documentNews, isBeingChanged } from '@/admin/content'
import { CONSOLE_TAG } from '@/admin/kit'
import { keepAsking, Logger, messageOf, newestReading, Store } from '@/core'
import { BeatCatalogue } from '@/game'
import { clock, withTimeLimit } from '@/platform/clock'
import { dialogs } from '@/platform/dialogs'
import {
  type ConsoleList,
  type ConsoleLists,
  KEPT,
  LIST_OF,
  LOGGED,
  NO_ANSWER,
  READ,
  TAKE,
} from './consoleLists'

/** Whoever has pressed Refresh is told after that. The answer counts all the same. */
const WAIT_MS = 10_000
/** After several writes in a row the list is read anew once. */
const PAUSE_MS = 1000

export interface ConsoleState extends ConsoleLists {
  /** Somebody waits for a list. */
  isLoading: boolean
  /** Why a list could not be read the last time. */
  errors: Partial<Record<ConsoleList, string>>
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
  genresMoods: { genres: NOT_LOADED, moods: NOT_LOADED },
  homeFeedRevision: 0,
}

const LISTS = Object.keys(READ) as ConsoleList[]

const withCount = (text: string, count: number) => text.replace('#', String(count))

/** The content that the console's areas share, from its opening to its end. */
class ConsoleDataManager extends Store<ConsoleState> {
  private opening = 0
  private waiting = 0
  private readonly readings = new Map(LISTS.map(list => [list, newestReading()]))
  private readonly stops = new Map<ConsoleList, () => void>()

  constructor() {
    super(CONSOLE_TAG, EMPTY)
  }

  /** Reads everything. Returns a function that forgets it again. */
  open = (): (() => void) => {
    const opening = ++this.opening
    const stopListening = documentNews.subscribe(this.take)
    for (const list of LISTS) this.keepReading(list, () => this.openList(list))
    return () => {
      stopListening()
      if (opening !== this.opening) return
      for (const stop of this.stops.values()) stop()
      this.opening++
      this.waiting = 0
      this.setState(EMPTY)
    }
  }

  private keepReading(list: ConsoleList, read: () => Promise<void>) {
    this.stops.get(list)?.()
    this.stops.set(list, keepAsking(read))
  }

  private async openList(list: ConsoleList) {
    const { opening } = this
    await (list === 'wordLists' ? this.load(list, false) : this.reload(list, false))
    if (KEPT.has(list) && opening === this.opening) await this.reload(list, true)
  }

  /** What was written here shows at once. Then the list is read anew, for the changes of others. */
  private take = (news: DocumentNews) => {
    const { resourceType, documents } = news
    const list = LIST_OF[resourceType]
    if (!list) return
    this.readings.get(list)?.outdate()
    if (this.state[list] !== EMPTY[list] && documents.size > 0) this.takeInto(list, news)
    this.reloadSoon(list, resourceType)
  }

  /** Long work would have a whole list read after each record, so one that is on show waits for its end. */
  private reloadSoon(list: ConsoleList, type: AuditResourceType) {
    this.stops.get(list)?.()
    const stop = clock.after(PAUSE_MS, () => {
      const isOnShow = this.state[list] !== EMPTY[list]
      if (isOnShow && isBeingChanged(type)) this.reloadSoon(list, type)
      else this.keepReading(list, () => this.reload(list, true))
    })
    this.stops.set(list, stop)
  }

  private takeInto<List extends ConsoleList>(list: List, news: DocumentNews) {
    this.change({ [list]: TAKE[list](this.state[list], news) })
  }

  /** The Refresh button. */
  refresh = async (list: ConsoleList | 'homeFeed'): Promise<void> => {
    if (list === 'homeFeed') return this.change({ homeFeedRevision: this.state.homeFeedRevision + 1 })
    try {
      await this.load(list, true)
    } catch (error) {
      await dialogs.tell('Refresh Failed', messageOf(error))
    }
  }

  /** Reads a list of the table anew, which stays on show meanwhile. */
  refreshQuietly = async (
    resourceType: AuditResourceType,
    onFailure: (error: unknown) => void = () => {}, // logged; the table keeps what it had
  ): Promise<void> => {
    const list = LIST_OF[resourceType]
    if (list) await withTimeLimit(this.reload(list, true), WAIT_MS, NO_ANSWER).catch(onFailure)
  }

  private async load(list: ConsoleList, isForced: boolean) {
    const { opening } = this
    this.change({ isLoading: ++this.waiting > 0 })
    try {
      await withTimeLimit(this.reload(list, isForced), WAIT_MS, NO_ANSWER)
    } finally {
      if (opening === this.opening) this.change({ isLoading: --this.waiting > 0 })
    }
  }

  private async reload(list: ConsoleList, isForced: boolean) {
    const { opening } = this
    const logged = LOGGED[list][isForced ? 'anew' : 'first']
    try {
      const found = await this.readings.get(list)?.unlessOutdated<unknown>(READ[list](isForced))
      if (!found || opening !== this.opening) return
      this.change({ [list]: found })
      if (isForced) this.stops.get(list)?.() // nothing was written since
      if (list === 'beats') void BeatCatalogue.load() // for the player, which may be on show
      this.noteError(list)
      const counts = (Array.isArray(found) ? [found] : Object.values(found)).map(({ length }) => length)
      Logger.info(CONSOLE_TAG, counts.reduce(withCount, logged.done), { counts })
    } catch (error) {
      if (opening === this.opening) this.noteError(list, messageOf(error))
      Logger.error(CONSOLE_TAG, logged.failed, error)
      throw error
    }
  }

  private noteError(list: ConsoleList, error?: string) {
    if (error !== this.state.errors[list]) this.change({ errors: { ...this.state.errors, [list]: error } })
  }
}

export const ConsoleData = new ConsoleDataManager()
