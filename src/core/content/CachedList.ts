import { withTimeLimit } from '@/platform/clock'
import { getCloud } from '../cloud/getCloud'
import { EventBus } from '../events/EventBus'
import { keepAsking } from '../keepAsking'
import { Logger } from '../log/Logger'
import { StorageService } from '../storage/StorageService'
import { ContentCacheStore } from './ContentCacheStore'
import { keptRecords, recordOf } from './storedRecords'

export const TAG = '[FirestoreService]'
const READ_LIMIT_MS = 5000
/** After that the request is lost, and a new one is made. Who cannot go on without the answer waits as long. */
export const LONGEST_READ_MS = 120_000
const FRESH_MS = 3_600_000

/** A list from far ahead was kept while the clock was wrong, and may be of any age. */
const isFresh = (timestamp: number) => Math.abs(Date.now() - timestamp) < FRESH_MS

export const timed = <T>(operation: string, work: Promise<T>, limitMs = READ_LIMIT_MS): Promise<T> =>
  withTimeLimit(work, limitMs, `${operation} timed out after ${limitMs}ms`)

export async function readCollection<T>(collection: string): Promise<T[]> {
  const documents = await (await getCloud()).list(collection)
  return documents.map(document => recordOf<T>(collection, document))
}

const capital = (text: string) => text.charAt(0).toUpperCase() + text.slice(1)

interface Options {
  operation: string
  collection: string
  cacheKey: string
  /** What the log calls the records, and the list where it has a name of its own. */
  noun: string
  title?: string
  /** How it counts them; null where it is brief. */
  counted?: string | null
  /** An empty list is an answer too, and no answer is an empty list. */
  mayBeEmpty?: boolean
}

/** A collection of the cloud whose last answer is kept on the device. */
export class CachedList<T> {
  /** One request serves everybody who asks while it runs. */
  private pending: Promise<T[]> | null = null
  /** The last list, so that its file is read once a run. */
  private held: { value: T[]; timestamp: number; isKept: boolean } | null = null
  private clearCount = 0
  private stopAsking: (() => void) | null = null

  constructor(readonly options: Options) {
    StorageService.follow(this.changeKey, () => {
      this.forget()
      EventBus.emit('CONTENT_ARRIVED', { collection: options.collection })
    })
  }

  /** Written whenever what is kept is out of date, so that other tabs hear of it. */
  private get changeKey() {
    return `contentChange.${this.options.cacheKey}`
  }

  /** From the cloud; when it does not answer in time, what was kept, however old. */
  fetch = async (limitMs?: number): Promise<T[]> => {
    const { operation, noun, title = noun, mayBeEmpty } = this.options
    try {
      return await timed(operation, this.request(), limitMs)
    } catch (error) {
      Logger.error(TAG, `Error fetching ${title}`, error)
      this.stopAsking ??= keepAsking(this.request, { hasFailed: true })
      const cached = this.held?.value ?? (await this.getCached())
      if (cached?.length) {
        Logger.info(TAG, `Returning ${cached.length} cached ${noun}`)
        return cached
      }
      if (mayBeEmpty) return []
      throw error
    }
  }

  /** Goes on after whoever asked has given up: on a slow line the list is there the next time. */
  private request = (): Promise<T[]> => {
    if (this.pending !== null) return this.pending
    const pending = withTimeLimit(this.read(), LONGEST_READ_MS, 'The cloud stays silent').finally(() => {
      if (this.pending === pending) this.pending = null
    })
    this.pending = pending
    return pending
  }

  private async read(): Promise<T[]> {
    const { collection, cacheKey, noun, title = noun, counted } = this.options
    const { clearCount } = this
    if (counted !== null) Logger.info(TAG, `Fetching ${title} from Firestore...`)
    const records = await readCollection<T>(collection)
    Logger.info(TAG, `Fetched ${records.length} ${noun}${counted === null ? '' : ' from Firestore'}`)
    // What was asked before the list was cleared may be out of date.
    if (clearCount !== this.clearCount) return records
    const held = { value: records, timestamp: Date.now(), isKept: false }
    this.held = held
    held.isKept = (await ContentCacheStore.write(cacheKey, records, held.timestamp)).ok
    if (held.isKept) Logger.debug(TAG, `${capital(title)} cached successfully`)
    if (this.stopAsking) {
      this.leaveOff()
      EventBus.emit('CONTENT_ARRIVED', { collection })
    }
    return records
  }

  /** False while the cloud owes an answer, and what was kept stands in for it. */
  isCurrent = (): boolean => this.stopAsking === null

  private leaveOff() {
    this.stopAsking?.()
    this.stopAsking = null
  }

  /** What was kept, while it is younger than an hour. */
  fetchWithCache = async (isForced = false): Promise<T[]> => {
    const { noun, title = noun, counted = noun, mayBeEmpty } = this.options
    if (isForced) return this.fetch()
    const { clearCount } = this
    await this.forgetWhatWasReplaced()
    const { value, timestamp } = this.held ?? (await this.readKept())
    if (!value || !isFresh(timestamp) || (value.length === 0 && !mayBeEmpty)) {
      return this.fetch()
    }
    if (clearCount === this.clearCount) this.held ??= { value, timestamp, isKept: true }
    Logger.info(TAG, `Using cached ${title} (${value.length}${counted === null ? '' : ` ${counted}`})`)
    return value
  }

  /** Another tab may have changed the list in the cloud, and read it anew. */
  private async forgetWhatWasReplaced() {
    const { held } = this
    if (!held?.isKept || (await ContentCacheStore.isFrom(this.options.cacheKey, held.timestamp))) return
    if (held === this.held) this.held = null
  }

  getCached = async (): Promise<T[] | null> => (await this.readKept()).value

  private async readKept() {
    const { value, meta } = await ContentCacheStore.read(this.options.cacheKey)
    return { value: keptRecords<T>(this.options.collection, value), timestamp: meta?.timestamp ?? 0 }
  }

  private forget() {
    this.clearCount++
    this.pending = null
    this.held = null
    this.leaveOff()
  }

  clear = async () => {
    const { noun, title = noun, cacheKey } = this.options
    Logger.info(TAG, `${capital(title)} cache cleared`)
    this.forget()
    const isRemoved = await ContentCacheStore.remove(cacheKey)
    await StorageService.set(this.changeKey, Date.now())
    return isRemoved
  }
}
