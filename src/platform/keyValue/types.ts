/** Small texts that outlive the app. Every operation rejects when the device refuses. */
export interface KeyValue {
  /** False where the device keeps nothing at all: then they are gone with the visit. */
  readonly lasts: boolean
  get(key: string): Promise<string | null>
  set(key: string, text: string): Promise<void>
  keys(): Promise<readonly string[]>
  removeMany(keys: readonly string[]): Promise<void>
  /** Runs work that reads and then writes while no other tab does the same. */
  inTurn<T>(work: () => Promise<T>): Promise<T>
  /** Tells which key another tab has written or removed; null stands for any. */
  watch(tell: (key: string | null) => void): void
}
