import { createStore, get, type UseStore } from 'idb-keyval'
import { withTimeLimit } from '@/platform/clock'

const SILENCE = 'The database does not answer'
/** A slow phone may need a second or two; those who wait for content give up after five. */
let patienceMs = 4000
/** Where one database was silent, another hardly answers. */
const LAST_PATIENCE_MS = 500
/** Large files take a while to be written, and whoever reads waits for them. */
const WORK_LIMIT_MS = 5000

/**
 * One of the browser's databases. Where it is missing, refuses or falls silent, its place is taken by memory until the
 * page is closed, also should it answer later, so that nothing lies half here and half there.
 */
export class Database<Half> {
  private tellLost = () => {}
  /** Resolves when memory takes over. */
  readonly lost = new Promise<void>(resolve => {
    this.tellLost = resolve
  })
  private half: Promise<Half>

  constructor(
    private readonly name: string,
    private readonly inDatabase: (store: UseStore) => Half,
    private readonly inMemory: Half,
  ) {
    this.half = this.open()
  }

  lasts = async (): Promise<boolean> => (await this.half) !== this.inMemory

  async ask<Answer>(work: (half: Half) => Promise<Answer>): Promise<Answer> {
    const { half } = this
    try {
      return await withTimeLimit(work(await half), WORK_LIMIT_MS, SILENCE)
    } catch (error) {
      const isFull = (error as Error | null)?.name === 'QuotaExceededError'
      if (isFull || (await half) === this.inMemory) throw error
      // Browsers drop a connection now and then, and a new one answers.
      if (this.half === half) this.half = this.open()
      return withTimeLimit(work(await this.half), WORK_LIMIT_MS, SILENCE)
    }
  }

  private async open(): Promise<Half> {
    try {
      const store = createStore(`lyrivo-${this.name}`, this.name)
      await withTimeLimit(get('', store), patienceMs, SILENCE)
      return this.inDatabase(store)
    } catch {
      patienceMs = LAST_PATIENCE_MS
      this.tellLost()
      return this.inMemory
    }
  }
}
