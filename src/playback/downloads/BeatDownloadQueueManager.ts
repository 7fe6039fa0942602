import { type BeatRecord, EventBus, Logger, messageOf, Store } from '@/core'
import { FileTooLarge, isStorageFull } from '@/platform/files'
import { BeatSounds } from '../beats/BeatSounds'
import { DownloadedBeatsManager } from '../beats/DownloadedBeatsManager'
import { BeatBusyStore } from './BeatBusyStore'

const TAG = '[BeatDownloadQueueManager]'
/** More at once would only make each of them slower. */
const CAPACITY = 2

/** The counters run from the first accepted beat until nothing is left to do. */
export interface DownloadQueueSnapshot {
  pendingCount: number
  inFlightCount: number
  completedCount: number
  failedCount: number
  totalCount: number
  isActive: boolean
}

interface Waiting {
  promise: Promise<void>
  resolve(): void
  reject(error: unknown): void
}

const IDLE: DownloadQueueSnapshot = {
  pendingCount: 0,
  inFlightCount: 0,
  completedCount: 0,
  failedCount: 0,
  totalCount: 0,
  isActive: false,
}

function waitingFor(): Waiting {
  const waiting = {} as Waiting
  waiting.promise = new Promise<void>((resolve, reject) => Object.assign(waiting, { resolve, reject }))
  waiting.promise.catch(() => {}) // whoever waits hears of it; nobody may be waiting any more
  return waiting
}

/** Fetches beats onto the device, two at a time, and never twice. */
class Manager extends Store<DownloadQueueSnapshot> {
  private pending: BeatRecord[] = []
  private readonly inFlight = new Map<string, AbortController>()
  /** Pending or in flight, and still wanted. */
  private readonly queued = new Set<string>()
  /** Somebody waits for them: one after another, each has the line to itself. */
  private hurried = new Set<string>()
  private readonly awaited = new Map<string, Waiting>()

  constructor() {
    super(TAG, IDLE)
  }

  /** Answers how many were accepted. */
  enqueue(items: readonly BeatRecord[] = []): number {
    return this.accept(items, accepted => {
      this.pending.push(...accepted)
    })
  }

  /** Goes before all that wait, also when it waits already. Answers whether it is new. */
  enqueueOne(item: BeatRecord): boolean {
    const waiting = this.pending.find(({ beatId }) => beatId === item.beatId)
    if (waiting) this.pending = [waiting, ...this.pending.filter(other => other !== waiting)]
    const accepted = this.accept([item], items => {
      this.pending.unshift(...items)
    })
    return accepted === 1
  }

  /**
   * Somebody waits for this beat, and on a slow line others would hold it up: they break off and begin anew later. Only
   * one that is to sound also goes before those that were hurried earlier.
   */
  hurry(beatId: string, isToSound: boolean): void {
    if (!this.queued.has(beatId)) return
    this.hurried = new Set(isToSound ? [beatId, ...this.hurried] : [...this.hurried, beatId])
    const [first] = this.hurried
    for (const [running, download] of this.inFlight) if (running !== first) download.abort()
    this.pump()
  }

  /** Resolves once the beat is on the device; rejects when its download fails or is dropped. */
  awaitBeat(beatId: string): Promise<void> {
    if (!beatId) return Promise.reject(new Error('awaitBeat: missing beatId'))
    if (DownloadedBeatsManager.isDownloaded(beatId)) return Promise.resolve()
    if (!this.queued.has(beatId)) return Promise.reject(new Error(`awaitBeat: ${beatId} is not queued`))
    const waiting = this.awaited.get(beatId) ?? waitingFor()
    this.awaited.set(beatId, waiting)
    return waiting.promise
  }

  /** Drops what waits, or some of it. Running downloads go on. */
  clear(isDropped: (beatId: string) => boolean = () => true): void {
    const dropped = this.pending.filter(({ beatId }) => isDropped(beatId))
    if (dropped.length === 0) return
    this.pending = this.pending.filter(item => !dropped.includes(item))
    this.forget(dropped)
    EventBus.emit('BEAT_QUEUE_CLEARED', { count: dropped.length })
    this.refresh()
  }

  /** Also when it is on its way. */
  cancel(beatId: string): void {
    this.clear(waiting => waiting === beatId)
    if (this.queued.has(beatId)) this.forget([{ beatId }])
    this.inFlight.get(beatId)?.abort()
  }

  /** The catalogue has changed: what waits is fetched as it stands there now, or not at all. */
  revise(catalogue: ReadonlyMap<string, BeatRecord>): void {
    this.clear(beatId => !catalogue.has(beatId))
    this.pending = this.pending.map(item => catalogue.get(item.beatId) ?? item)
  }

  private forget(beats: readonly BeatRecord[]) {
    for (const { beatId } of beats) {
      this.queued.delete(beatId)
      this.hurried.delete(beatId)
      this.settle(beatId, new Error('QueueCleared'))
    }
    BeatBusyStore.clearBusy(...beats.map(({ beatId }) => beatId))
  }

  private accept(items: readonly BeatRecord[], place: (accepted: BeatRecord[]) => void): number {
    const accepted: BeatRecord[] = []
    for (const item of items) {
      const { beatId, url } = item
      const isThere = DownloadedBeatsManager.isDownloaded(beatId) && !BeatSounds.isReplaced(item)
      if (!beatId || !url || this.queued.has(beatId) || isThere) continue
      this.queued.add(beatId)
      accepted.push(item)
    }
    if (accepted.length === 0) return 0
    place(accepted)
    BeatBusyStore.setBusy(...accepted.map(({ beatId }) => beatId))
    EventBus.emit('BEAT_QUEUE_ENQUEUED', { count: accepted.length })
    this.refresh({ totalCount: this.state.totalCount + accepted.length })
    this.pump()
    return accepted.length
  }

  private pump() {
    const [first] = this.hurried
    while (this.inFlight.size < CAPACITY) {
      const item = this.pending.find(({ beatId }) => beatId === (first ?? beatId))
      if (!item) break
      this.pending = this.pending.filter(other => other !== item)
      const download = new AbortController()
      this.inFlight.set(item.beatId, download)
      void this.download(item, download.signal)
    }
    this.refresh()
  }

  private async download(beat: BeatRecord, signal: AbortSignal) {
    const { beatId } = beat
    let outcome: 'completedCount' | 'failedCount' = 'completedCount'
    try {
      await BeatSounds.fetch(beat, signal)
      await DownloadedBeatsManager.markDownloaded(beatId)
      this.settle(beatId)
      EventBus.emit('BEAT_QUEUE_ITEM_DONE', { beatId })
    } catch (error) {
      if (signal.aborted && this.queued.has(beatId)) return this.postpone(beat)
      outcome = 'failedCount'
      Logger.warn(TAG, 'Download failed', { beatId, error: messageOf(error) })
      EventBus.emit('BEAT_QUEUE_ITEM_FAILED', {
        beatId,
        error: messageOf(error),
        isStorageFull: isStorageFull(error),
        isTooLarge: error instanceof FileTooLarge,
      })
      this.settle(beatId, error)
    }
    this.inFlight.delete(beatId)
    this.queued.delete(beatId)
    this.hurried.delete(beatId)
    BeatBusyStore.clearBusy(beatId)
    this.state = { ...this.state, [outcome]: this.state[outcome] + 1 }
    this.pump()
  }

  private postpone(beat: BeatRecord) {
    this.inFlight.delete(beat.beatId)
    this.pending.unshift(beat)
    this.pump()
  }

  private settle(beatId: string, error?: unknown) {
    const waiting = this.awaited.get(beatId)
    this.awaited.delete(beatId)
    if (error === undefined) waiting?.resolve()
    else waiting?.reject(error)
  }

  private refresh(next: Partial<DownloadQueueSnapshot> = {}) {
    const [pendingCount, inFlightCount] = [this.pending.length, this.inFlight.size]
    const isActive = pendingCount + inFlightCount > 0
    if (!isActive && this.state.isActive) EventBus.emit('BEAT_QUEUE_DRAINED', {})
    this.change(isActive ? { ...next, pendingCount, inFlightCount, isActive } : IDLE)
  }
}

export const BeatDownloadQueueManager = new Manager()
