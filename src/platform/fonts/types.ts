import type { FONT_FILES } from './files'

export type FontName = keyof typeof FONT_FILES

export interface Fonts {
  /** Rejects when a face cannot be loaded. */
  load(names: readonly FontName[]): Promise<void>
  /** Gives emoji a face where the system has none. */
  completeEmoji(): void
}
