import { StorageService, type StoredValue } from './StorageService'
import type { Shape } from './shapes'

export interface RecentOptions<T> {
  isLong: (value: T) => boolean
  /** An empty record, not to be taken for an earlier one. */
  begin: () => T
  /** Gives the whole back as it is when it holds this recent record already. */
  sum: (whole: T, recent: T) => T
}

interface Options<T> extends RecentOptions<T> {
  key: string
  shape: Shape<T>
  toStored: (value: T) => unknown
}

/**
 * Stands beside a record that grows for years, because writing all of that would hold up a running game. It holds
 * what was only added, until the whole is written anyway.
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
  take(found: StoredValue<unknown>, whole: T): boolean {
    const form = found.kind === 'value' ? found.value : null
    if (form === this.form) return false
    const { key, shape, sum } = this.options
    const value = shape(form, () => StorageService.keepAside(key)) ?? null
    this.form = form
    this.value = value !== null && sum(whole, value) !== whole ? value : null
    return true
  }

  forget(): void {
    this.value = null
    this.form = null
  }

  /** Resolves to whether the change is safe on the device. */
  async update(make: (before: T) => T, onFound: (found: StoredValue<unknown>) => void): Promise<boolean> {
    let { value, form } = this
    const isSaved = await StorageService.update(this.key, found => {
      onFound(found)
      value = make(this.value ?? this.options.begin())
      form = this.options.toStored(value)
      return form
    })
    if (isSaved) Object.assign(this, { value, form })
    return isSaved
  }
}
