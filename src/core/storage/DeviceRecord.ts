import { EventBus } from '../events/EventBus'
import { Store } from '../Store'
import { StorageService, type StoredValue } from './StorageService'
import type { Shape } from './shapes'

interface Options<T> {
  key: string
  /** Holds while nothing that can be used is stored. */
  initial: T
  shape: Shape<T>
  /** Where the stored form is another than that in memory. */
  toStored?: (value: T) => unknown
}

interface Change<T> {
  make: (before: T) => T
  /** Whether it stays in memory, for the next save, when it cannot be written. */
  stays: boolean
  isSaved: boolean
}

/** Of a record in "part", or none of it ("unusable"), counts; it is copied aside. "failed": the device refused. */
export type Found = 'whole' | 'part' | 'unusable' | 'nothing' | 'failed'

/**
 * A record on the device that all open tabs share. A change is a function of what stood there before, and is
 * applied to what is stored when it is written: no tab takes back what another has written. Listeners hear of
 * whatever has reached the device, from this tab or another.
 */
export class DeviceRecord<T> extends Store<T> {
  private stored: T
  /** What `stored` was written as, when this tab has written it. */
  private form: unknown
  private unsaved: readonly Change<T>[] = []
  private lastTurn: Promise<unknown> = Promise.resolve()
  private readonly followers = new Set<(value: T) => void>()

  constructor(private readonly options: Options<T>) {
    super(`[${options.key}]`, options.initial)
    this.stored = options.initial
    StorageService.follow(options.key, () => void this.load())
    EventBus.on('STORAGE_CLEARED', () => {
      this.stored = options.initial
      this.form = undefined
      this.unsaved = []
      this.setState(options.initial)
    })
  }

  /** Reads what is stored. Changes that were made before are applied to it. */
  load(): Promise<Found> {
    return this.inTurn(async () => {
      const found = this.take(await StorageService.read(this.options.key))
      this.setState(this.withUnsaved())
      return found
    })
  }

  /** Holds at once. Resolves to whether it is safe on the device. */
  async update(make: (before: T) => T, { stays = true } = {}): Promise<boolean> {
    const change = this.hold(make, stays)
    await this.save()
    return change.isSaved
  }

  /** Holds at once and is written with the next save. */
  updateLater(make: (before: T) => T): void {
    this.hold(make, true)
  }

  /** Resolves to whether everything is safe on the device. */
  save(): Promise<boolean> {
    return this.inTurn(async () => {
      if (this.unsaved.length === 0) return true // an earlier turn has written it
      let next = this.stored
      let form: unknown
      let changes = this.unsaved
      const isSaved = await StorageService.update(this.options.key, found => {
        this.take(found)
        changes = this.unsaved
        next = this.withUnsaved()
        form = this.options.toStored ? this.options.toStored(next) : next
        return form
      })
      if (isSaved) Object.assign(this, { stored: next, form })
      for (const change of changes) change.isSaved = isSaved
      this.unsaved = this.unsaved.filter(change => !changes.includes(change) || (!isSaved && change.stays))
      this.state = this.withUnsaved()
      if (isSaved) this.tell()
      else if (changes.some(({ stays }) => !stays)) this.tellFollowers()
      return isSaved
    })
  }

  /** Like `subscribe`, but tells each change at once, also one that cannot be saved. */
  follow = (listener: (value: T) => void): (() => void) => {
    this.followers.add(listener)
    const unsubscribe = this.subscribe(listener)
    return () => {
      this.followers.delete(listener)
      unsubscribe()
    }
  }

  private tellFollowers() {
    for (const listener of this.followers) this.call(listener, this.state)
  }

  private hold(make: (before: T) => T, stays: boolean): Change<T> {
    const change = { make, stays, isSaved: false }
    this.state = make(this.state)
    this.unsaved = [...this.unsaved, change]
    this.tellFollowers()
    return change
  }

  private withUnsaved(): T {
    return this.unsaved.reduce((value, { make }) => make(value), this.stored)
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

  private inTurn<Result>(work: () => Promise<Result>): Promise<Result> {
    const turn = this.lastTurn.then(work)
    this.lastTurn = turn.catch(() => {}) // told to whoever asked; the next turn goes ahead
    return turn
  }
}
