import { EventBus, Logger, messageOf, StorageService, Store } from '@/core'
import { BeatFileStore } from './BeatFileStore'

const TAG = '[DownloadedBeatsManager]'
const KEY = 'downloadedBeats'

type Flags = Readonly<Record<string, boolean>>

export interface DownloadedBeatsState {
  /** True: the file is on the device. False: known to be absent. */
  downloadedBeats: Flags
  downloadedCount: number
  isInitialized: boolean
  isVerifying: boolean
}

interface StoredFlags {
  version?: number
  beats?: unknown
}

const INITIAL: DownloadedBeatsState = {
  downloadedBeats: {},
  downloadedCount: 0,
  isInitialized: false,
  isVerifying: false,
}

const countOf = (flags: Flags) => Object.values(flags).filter(Boolean).length

async function fileExists(beatId: string): Promise<boolean> {
  try {
    return await BeatFileStore.exists(BeatFileStore.getBeatPath(beatId))
  } catch (error) {
    Logger.warn(TAG, 'Error checking file', { beatId, error: messageOf(error) })
    return false
  }
}

/** Knows which beats can be played without a network. */
class Manager extends Store<DownloadedBeatsState> {
  private starting: Promise<void> | null = null

  constructor() {
    super(TAG, INITIAL)
    EventBus.on('STORAGE_CLEARED', () => this.change({ downloadedBeats: {}, downloadedCount: 0 }))
  }

  initialize(): Promise<void> {
    this.starting ??= this.load()
    return this.starting
  }

  destroy(): void {
    Logger.info(TAG, 'Destroying...')
    this.dropListeners()
    this.state = INITIAL
    this.starting = null
  }

  isDownloaded = (beatId: string | undefined): boolean =>
    beatId !== undefined &&
    Object.hasOwn(this.state.downloadedBeats, beatId) &&
    this.state.downloadedBeats[beatId] === true

  getDownloadedMap = (): Record<string, boolean> => ({ ...this.state.downloadedBeats })

  markDownloaded = (beatId: string): Promise<boolean> => this.mark(beatId, true)
  markNotDownloaded = (beatId: string): Promise<boolean> => this.mark(beatId, false)

  async clearAll(): Promise<boolean> {
    Logger.info(TAG, 'Clearing all download status')
    return this.replace({}, 'DOWNLOADED_BEATS_CLEARED', {})
  }

  /** Corrects the flags of the listed beats by looking for their files. */
  async verifyAgainstFileSystem(beatIds: readonly string[] = []): Promise<void> {
    if (this.state.isVerifying || beatIds.length === 0) {
      Logger.debug(TAG, beatIds.length ? 'Verification already in progress' : 'No beats to verify')
      return
    }
    this.change({ isVerifying: true })
    if (!this.state.isInitialized) await this.initialize()
    const startedAt = Date.now()
    const before = this.state.downloadedBeats
    const looked = await Promise.all(beatIds.map(async beatId => [beatId, await fileExists(beatId)] as const))
    // A download that ended meanwhile knows better.
    const found = looked.filter(([beatId]) => this.state.downloadedBeats[beatId] === before[beatId])
    const changed = found.some(([beatId, exists]) => exists !== this.isDownloaded(beatId))
    this.hold({ ...this.state.downloadedBeats, ...Object.fromEntries(found) })
    if (changed) await this.save()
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
    // Otherwise the stored flags would be replaced by this one.
    if (!this.state.isInitialized) await this.initialize()
    Logger.info(TAG, isThere ? 'Marking as downloaded' : 'Marking as not downloaded', { beatId })
    const flags = { ...this.state.downloadedBeats, [beatId]: isThere }
    return this.replace(flags, isThere ? 'BEAT_DOWNLOADED' : 'BEAT_REMOVED', { beatId })
  }

  private hold(downloadedBeats: Flags) {
    this.state = { ...this.state, downloadedBeats, downloadedCount: countOf(downloadedBeats) }
  }

  private async replace(flags: Flags, event: string, payload: object): Promise<boolean> {
    this.hold(flags)
    const saved = await this.save()
    if (saved) {
      EventBus.emit(event, payload)
      this.tell()
    }
    return saved
  }

  private save() {
    return StorageService.set(KEY, { version: 1, savedAt: Date.now(), beats: this.state.downloadedBeats })
  }

  private async load() {
    Logger.info(TAG, 'Initializing...')
    const stored = await StorageService.get<StoredFlags>(KEY)
    if (stored === null) Logger.info(TAG, 'No saved download status found')
    else if (stored.version !== 1) Logger.info(TAG, 'Cache version mismatch, starting fresh')
    else if (typeof stored.beats !== 'object' || stored.beats === null) {
      Logger.warn(TAG, 'Invalid data format', stored)
    } else this.hold(stored.beats as Flags)
    EventBus.emit('DOWNLOADED_BEATS_LOADED', { count: this.state.downloadedCount, fromCache: true })
    this.change({ isInitialized: true })
  }
}

export const DownloadedBeatsManager = new Manager()
