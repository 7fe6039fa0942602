/*
 * Keeps a flag for each known beat, so that whether its file is on the device can be answered from
 * memory at once. The flags come from a stored record; mark() sets them one by one, and
 * verifyAgainstFileSystem() corrects them by looking at the files. Changes are made with
 * record.update(), and the record's subscription carries them into the state together with their
 * count. Load first, by initialize() or whenLoaded(), or each beat seems absent.
 */
import { DeviceRecord, EventBus, Logger, messageOf, Store, shapes } from '@/core'
import { BeatFileStore } from './BeatFileStore'

const TAG = '[DownloadedBeatsManager]'

type Flags = Readonly<Record<string, boolean>>

interface DownloadedBeatsState {
  /** True: the file is on the device. False: known to be absent. */
  downloadedBeats: Flags
  /**
   * Counts the true flags only: { a: true, b: false } gives 1.
   */
  downloadedCount: number
  isInitialized: boolean
  isVerifying: boolean
}

const { fieldsOf, flag, mapOf, ofVersion } = shapes
/**
 * The version must be the one that toStored writes, or the flags would be refused at the next
 * start.
 */
const storedShape = ofVersion(1, fieldsOf<{ beats: Flags }>({ beats: {} }, { beats: mapOf(flag) }))

const INITIAL: DownloadedBeatsState = {
  downloadedBeats: {},
  downloadedCount: 0,
  isInitialized: false,
  isVerifying: false,
}

const countOf = (flags: Flags) => Object.values(flags).filter(Boolean).length

/**
 * Builds a new object and leaves the given one alone. Ids that are not in it are passed over: { a,
 * b } without [b, c] gives { a }.
 */
const without = <Value>(entries: Readonly<Record<string, Value>>, beatIds: readonly string[]) =>
  Object.fromEntries(Object.entries(entries).filter(([beatId]) => !beatIds.includes(beatId)))

/** Null when the device could not tell. */
async function lookForFiles(beatIds: readonly string[]): Promise<ReadonlySet<string> | null> {
  try {
    return await BeatFileStore.whichExist(beatIds)
  } catch (error) {
    Logger.warn(TAG, 'Error checking file', { error: messageOf(error) })
    // An empty set would say that all listed files are gone, and one failed look would turn their
    // flags to false.
    return null
  }
}

/** Knows which beats can be played without a network. */
class Manager extends Store<DownloadedBeatsState> {
  private readonly record = new DeviceRecord<Flags>({
    key: 'downloadedBeats',
    initial: {},
    shape: (stored, onDamage) => storedShape(stored, onDamage)?.beats,
    toStored: beats => ({ version: 1, savedAt: Date.now(), beats }),
  })
  private starting: Promise<void> | null = null

  constructor() {
    super(TAG, INITIAL)
    // Both go into one change, so no listener sees a count that does not fit the flags.
    this.record.subscribe(flags => this.change({ downloadedBeats: flags, downloadedCount: countOf(flags) }))
  }

  initialize(): Promise<void> {
    if (this.starting !== null) {
      Logger.warn(TAG, this.state.isInitialized ? 'Already initialized' : 'Already loading...')
    }
    return this.whenLoaded()
  }

  /** For whoever may come before the start has loaded the record. */
  whenLoaded(): Promise<void> {
    // Set before anything is awaited, so callers at the same moment share one load. Unlike
    // initialize(), this may be called again without a warning.
    this.starting ??= this.load()
    return this.starting
  }

  destroy(): void {
    Logger.info(TAG, 'Destroying...')
    this.dropListeners()
    this.state = INITIAL
    this.starting = null
  }

  /**
   * False for an unknown beat as well as for one known to be absent. Object.hasOwn keeps out names
   * that every object inherits.
   */
  isDownloaded = (beatId: string | undefined): boolean =>
    beatId !== undefined &&
    Object.hasOwn(this.state.downloadedBeats, beatId) &&
    this.state.downloadedBeats[beatId] === true

  /**
   * A copy, so the caller may change it without touching the state.
   */
  getDownloadedMap = (): Record<string, boolean> => ({ ...this.state.downloadedBeats })

  markDownloaded = (beatId: string): Promise<boolean> => this.mark(beatId, true)
  markNotDownloaded = (beatId: string): Promise<boolean> => this.mark(beatId, false)

  /**
   * Takes the entries out altogether, where markNotDownloaded() leaves a false one, and emits no
   * event.
   */
  forget = (beatIds: readonly string[]): Promise<boolean> =>
    this.record.update(flags => without(flags, beatIds))

  async clearAll(): Promise<boolean> {
    Logger.info(TAG, 'Clearing all download status')
    const isSaved = await this.record.update(() => ({}))
    if (isSaved) EventBus.emit('DOWNLOADED_BEATS_CLEARED', {})
    return isSaved
  }

  /** Corrects the flags of the listed beats by looking for their files. */
  async verifyAgainstFileSystem(beatIds: readonly string[] = []): Promise<void> {
    // A call during a running check is dropped and not queued; its beats are not looked at.
    if (this.state.isVerifying || beatIds.length === 0) {
      Logger.debug(TAG, beatIds.length ? 'Verification already in progress' : 'No beats to verify')
      return
    }
    // Set before the first await, so that a second call finds it.
    this.change({ isVerifying: true })
    if (!this.state.isInitialized) await this.whenLoaded()
    Logger.info(TAG, 'Starting parallel file verification', { beatCount: beatIds.length })
    const startedAt = Date.now()
    // Taken after the load and before the look at the files; what differs from it later was
    // changed in between.
    const before = this.state.downloadedBeats
    const there = await lookForFiles(beatIds)
    // A download that ended meanwhile knows better.
    const isUntouched = (beatId: string) => this.state.downloadedBeats[beatId] === before[beatId]
    // If a was false, a download sets it to true and the look still missed the file, a is left out
    // here and stays true.
    const found = there ? beatIds.filter(isUntouched).map(beatId => [beatId, there.has(beatId)] as const) : []
    // An unknown beat without a file is no change, as isDownloaded() already says false. Once one
    // flag differs, all that was found is written, including such a false.
    const changed = found.some(([beatId, exists]) => exists !== this.isDownloaded(beatId))
    // Beats that were not listed keep their flags.
    if (changed) await this.record.update(flags => ({ ...flags, ...(Object.fromEntries(found) as Flags) }))
    const count = this.state.downloadedCount
    const durationMs = Date.now() - startedAt
    Logger.info(TAG, 'File verification complete', {
      beatCount: beatIds.length,
      downloadedCount: count,
      durationMs,
      changed,
    })
    EventBus.emit('DOWNLOADED_BEATS_VERIFIED', { count, durationMs })
    this.change({ isVerifying: false })
  }

  private async mark(beatId: string, isThere: boolean): Promise<boolean> {
    if (!beatId) {
      Logger.warn(TAG, 'Invalid beatId')
      return false
    }
    Logger.info(TAG, isThere ? 'Marking as downloaded' : 'Marking as not downloaded', { beatId })
    // Saved and announced even when the flag had this value already, since a file can be replaced
    // by another.
    const isSaved = await this.record.update(flags => ({ ...flags, [beatId]: isThere }))
    if (isSaved)
      Logger.debug(TAG, 'Saved to storage', { count: Object.keys(this.state.downloadedBeats).length })
    else Logger.error(TAG, 'Error saving to storage')
    // The event waits for the save; if that fails, the caller gets false and nothing is announced.
    if (isSaved) EventBus.emit(isThere ? 'BEAT_DOWNLOADED' : 'BEAT_REMOVED', { beatId })
    return isSaved
  }

  private async load() {
    Logger.info(TAG, 'Initializing...')
    const found = await this.record.load()
    // Read after the load, when the record's subscription has brought the stored flags into the
    // state.
    const { downloadedCount } = this.state
    if (found === 'nothing') Logger.info(TAG, 'No saved download status found')
    else if (found === 'failed') Logger.error(TAG, 'Error loading from storage')
    else if (found === 'unusable') Logger.info(TAG, 'Cache version mismatch, starting fresh')
    else {
      if (found === 'part') Logger.warn(TAG, 'Invalid data format')
      const count = Object.keys(this.state.downloadedBeats).length
      Logger.info(TAG, 'Loaded from storage', { count, downloadedCount })
    }
    Logger.info(TAG, 'Initialized with cached state', { found, downloadedCount })
    EventBus.emit('DOWNLOADED_BEATS_LOADED', { count: downloadedCount, fromCache: true })
    // Comes after each outcome, a failed load included, so nobody waits for a record that cannot
    // be read.
    this.change({ isInitialized: true })
  }
}

export const DownloadedBeatsManager = new Manager()
