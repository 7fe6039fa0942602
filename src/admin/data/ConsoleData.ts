import type { AuditResourceType } from '@/admin/content'
import { CONSOLE_TAG } from '@/admin/kit'
import { keepAsking, Logger, messageOf, Store } from '@/core'
import { BeatCatalogue } from '@/game'
import { dialogs } from '@/platform/dialogs'
import { type ConsoleList, type ConsoleLists, KEPT, LIST_OF, LOGGED, READ } from './consoleLists'

export interface ConsoleState extends ConsoleLists {
  /** Somebody waits for a list. */
  isLoading: boolean
  /** Why a list could not be read the last time. */
  errors: Partial<Record<ConsoleList, string>>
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

const LISTS = Object.keys(READ) as ConsoleList[]

const withCount = (text: string, count: number) => text.replace('#', String(count))

/** The content that the console's areas share, from its opening to its end. */
class ConsoleDataManager extends Store<ConsoleState> {
  private opening = 0
  private waiting = 0
  /** Of two reads of one list the later counts. */
  private readonly reads = new Map<ConsoleList, number>()

  constructor() {
    super(CONSOLE_TAG, EMPTY)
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
      await dialogs.tell('Refresh Failed', messageOf(error))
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
      Logger.info(CONSOLE_TAG, counts.reduce(withCount, logged.done), { counts })
    } catch (error) {
      if (opening === this.opening && read === this.reads.get(list)) this.noteError(list, messageOf(error))
      Logger.error(CONSOLE_TAG, logged.failed, error)
      throw error
    }
  }

  private noteError(list: ConsoleList, error?: string) {
    if (error !== this.state.errors[list]) this.change({ errors: { ...this.state.errors, [list]: error } })
  }
}

export const ConsoleData = new ConsoleDataManager()
