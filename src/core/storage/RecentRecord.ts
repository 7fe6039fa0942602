import { StorageService, type StoredValue } from './StorageService'
import type { Shape } from './shapes'

export interface RecentOptions<T> {
  isLong: (value: T) => boolean
  /** An empty record, not to be taken for an earlier one. */
  begin: () => T
  /** Adds what the whole does not hold yet of the recent record, and gives it back as it is when that is nothing. */
  sum: (whole: T, recent: T) => T
}

interface Options<T> extends RecentOptions<T> {
  key: string
  shape: Shape<T>
  toStored: (value: T) => unknown
}

/**
 * Stands beside a record that grows for years, because writing all of that would hold up a running game. It holds
 * what was only added, and goes on when the whole has taken that over: a tab that has not heard of it loses nothing.
 */
export class RecentRecord<T> {
  private value: T | null = null
  /** What `value` is stored as. */
  private form: unknown = null

  constructor(private readonly options: Options<T>) {}

  get key() {
    return this.options.key
  }

  isWorthIt(whole: T): boolean {
    const { isLong } = this.options
    return isLong(whole) && (this.value === null || !isLong(this.value))
  }

  addTo(whole: T): T {
    return this.value === null ? whole : this.options.sum(whole, this.value)
  }

  /** Answers whether another tab has changed it. */
  take(found: StoredValue<unknown>): boolean {
    if (found.kind === 'failed') return false
    const form = found.kind === 'value' ? found.value : null
    if (form === this.form) return false
    const { key, shape } = this.options
    const keepAside = () => StorageService.keepAside(key)
    const value = form === null ? null : shape(form, keepAside)
    if (value === undefined) keepAside()
    this.form = form
    this.value = value ?? null
    return true
  }

  forget(): void {
    this.value = null
    this.form = null
  }

  /** The whole has been written. It needs no recent record while it is short, and a new one after a long one. */
  async leaveTo(whole: T): Promise<void> {
    const { isLong, key } = this.options
    if (this.value === null || (isLong(whole) && !isLong(this.value))) return
    this.forget()
    await StorageService.set(key, null)
  }

  /** Resolves to whether the change is safe on the device. */
  async update(make: (before: T) => T, onOthersChange: () => void): Promise<boolean> {
    let { value, form } = this
    const isSaved = await StorageService.update(this.key, found => {
      if (this.take(found)) onOthersChange()
      value = make(this.value ?? this.options.begin())
      form = this.options.toStored(value)
      return form
    })
    if (isSaved) Object.assign(this, { value, form })
    return isSaved
  }
}
