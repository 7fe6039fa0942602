import { takeTurns } from '@/platform/clock'
import { EventBus } from '../events/EventBus'
import { keepAsking } from '../keepAsking'
import { Store } from '../Store'
import { type RecentOptions, RecentRecord } from './RecentRecord'
import { StorageService, type StoredValue } from './StorageService'
import type { Shape } from './shapes'

interface Options<T> {
  key: string
  /** Holds while nothing that can be used is stored. */
  initial: T
  shape: Shape<T>
  /** Where the stored form is another than that in memory. */
  toStored?: (value: T) => unknown
  /** For a record that grows for years: what `addLater` adds is written to a short one beside it. */
  recent?: RecentOptions<T>
}

interface Change<T> {
  make: (before: T) => T
  /** Whether it stays in memory, for the next save, when it cannot be written. */
  stays: boolean
  /** Whether it does the same to a recent record. */
  adds: boolean
  isSaved: boolean
}

const withChanges = <T>(value: T, changes: readonly Change<T>[]): T =>
  changes.reduce((before, { make }) => make(before), value)

/** Of a record in "part", or none of it ("unusable"), counts; it is copied aside. "failed": the device refused. */
export type Found = 'whole' | 'part' | 'unusable' | 'nothing' | 'failed'

/**
 * A record on the device that all open tabs share. A change is a function of what stood there before, and is
 * applied to what is stored when it is written: no tab takes back what another has written. Listeners hear of each
 * change at once, from this tab or another.
 */
export class DeviceRecord<T> extends Store<T> {
  private stored: T
  /** What `stored` was written as, when this tab has written it. */
  private form: unknown
  private readonly recent: RecentRecord<T> | null = null
  private unsaved: readonly Change<T>[] = []
  private readonly inTurn = takeTurns()
  private readonly patient = new Set<(value: T) => void>()

  constructor(private readonly options: Options<T>) {
    super(`[${options.key}]`, options.initial)
    this.stored = options.initial
    StorageService.follow(options.key, () => void this.load())
    if (options.recent) {
      const { key, shape, recent } = options
      this.recent = new RecentRecord({ ...recent, key: `${key}.recent`, shape, toStored: this.formOf })
      StorageService.follow(this.recent.key, () => void this.loadRecent())
    }
    EventBus.on('STORAGE_CLEARED', () => {
      this.stored = options.initial
      this.form = undefined
      this.recent?.forget()
      this.unsaved = []
      this.setState(options.initial)
    })
  }

  /** Reads what is stored. Changes that were made before are applied to it. */
  load(): Promise<Found> {
    return this.inTurn(async () => {
      const found = this.take(await StorageService.read(this.options.key))
      if (this.recent) this.recent.take(await StorageService.read(this.recent.key))
      this.setState(this.withUnsaved())
      return found
    })
  }

  /** Holds at once. Resolves to whether it is safe on the device. */
  async update(make: (before: T) => T, { stays = true } = {}): Promise<boolean> {
    const change = this.hold({ make, stays, adds: false })
    await this.save()
    return change.isSaved
  }

  /** Holds at once and is written with the next save. */
  updateLater(make: (before: T) => T): void {
    this.hold({ make, stays: true, adds: false })
  }

  /** As `updateLater`, for what only adds to the record. */
  addLater(make: (before: T) => T): void {
    this.hold({ make, stays: true, adds: true })
  }

  /** Resolves to whether everything is safe on the device. */
  save(): Promise<boolean> {
    return this.inTurn(async () => {
      const { recent, unsaved } = this
      if (unsaved.length === 0) return true // an earlier turn has written it
      if (!recent) return this.saveWhole()
      const isShort = recent.isWorthIt(this.stored) && unsaved.every(({ adds }) => adds)
      if (isShort && (await this.saveRecent(recent))) return true
      return StorageService.inTurn(async () => {
        this.takeRecent(await StorageService.read(recent.key))
        return this.saveWhole()
      })
    })
  }

  /** Like `subscribe`, but tells of this tab's changes only once they are safe on the device. */
  subscribeToSaved = (listener: (value: T) => void): (() => void) => {
    this.patient.add(listener)
    const unsubscribe = this.subscribe(listener)
    return () => {
      this.patient.delete(listener)
      unsubscribe()
    }
  }

  private async saveWhole(): Promise<boolean> {
    let next = this.stored
    let form: unknown
    let changes = this.unsaved
    const isSaved = await StorageService.update(this.options.key, found => {
      this.take(found)
      changes = this.unsaved
      next = this.withUnsaved()
      form = this.formOf(next)
      return form
    })
    if (isSaved) Object.assign(this, { stored: next, form })
    const leaving = isSaved && this.recent?.leaveTo(next)
    this.settle(changes, isSaved)
    this.state = this.withUnsaved()
    if (isSaved || changes.some(({ stays }) => !stays)) this.tell()
    await leaving
    return isSaved
  }

  private async saveRecent(recent: RecentRecord<T>): Promise<boolean> {
    const changes = this.unsaved
    const isSaved = await recent.update(
      before => withChanges(before, changes),
      () => {
        this.state = this.withUnsaved()
      },
    )
    this.settle(changes, isSaved)
    if (isSaved) this.tell()
    return isSaved
  }

  private settle(changes: readonly Change<T>[], isSaved: boolean) {
    for (const change of changes) change.isSaved = isSaved
    this.unsaved = this.unsaved.filter(change => !changes.includes(change) || (!isSaved && change.stays))
    if (!isSaved && this.unsaved.length > 0) keepAsking(this.saveAgain, { hasFailed: true })
  }

  /** The device may have room again. */
  private readonly saveAgain = async () => {
    if (!(await this.save())) throw new Error('Still refused')
  }

  private formOf = (value: T): unknown => (this.options.toStored ? this.options.toStored(value) : value)

  private hold(made: Omit<Change<T>, 'isSaved'>): Change<T> {
    const change = { ...made, isSaved: false }
    this.state = change.make(this.state)
    this.unsaved = [...this.unsaved, change]
    for (const listener of this.listeners) if (!this.patient.has(listener)) this.call(listener, this.state)
    return change
  }

  private withUnsaved(): T {
    return withChanges(this.recent ? this.recent.addTo(this.stored) : this.stored, this.unsaved)
  }

  private take(found: StoredValue<unknown>): Found {
    if (found.kind === 'failed') return 'failed'
    if (found.kind === 'value' && found.value === this.form) return 'whole' // no other tab has changed it
    this.form = undefined
    let isWhole = true
    const value =
      found.kind === 'value'
        ? this.options.shape(found.value, () => {
            isWhole = false
          })
        : undefined
    this.stored = value === undefined ? this.options.initial : value
    if (found.kind === 'nothing') return 'nothing'
    if (value !== undefined && isWhole) return 'whole'
    StorageService.keepAside(this.options.key)
    return value === undefined ? 'unusable' : 'part'
  }

  private loadRecent(): Promise<void> {
    return this.inTurn(async () => {
      if (this.recent) this.takeRecent(await StorageService.read(this.recent.key))
      this.tell()
    })
  }

  private takeRecent(found: StoredValue<unknown>) {
    if (this.recent?.take(found)) this.state = this.withUnsaved()
  }
}
