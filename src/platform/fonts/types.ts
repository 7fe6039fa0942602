import type { FONT_FILES } from './files'

export type FontName = keyof typeof FONT_FILES

export interface Fonts {
  /** A newcomer's first page can be drawn then, but not yet what people write. Rejects as `load` does. */
  loadFirstPage(): Promise<void>
  /** Rejects when a face cannot be loaded. */
  load(names: readonly FontName[]): Promise<void>
  /** Hands over what fetches all faces that could not be loaded anew: the same function at each failure. */
  onFailure(listener: (loadMissing: () => Promise<void>) => void): void
  /** Gives emoji a face where the system has none. */
  completeEmoji(): void
}
