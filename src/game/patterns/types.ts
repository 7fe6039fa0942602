import type { PatternTemplateConfig } from './templates'

/** One word position of a rhyme pattern; groups and beats count from 1. */
export interface RhymePatternBeat {
  group: number
  beat: number
}

/** A pattern that the player can choose: on which beats words fall, and which of them rhyme. */
export interface RhymePattern {
  id: string
  name: string
  /** In beats, always whole bars. */
  duration: number
  difficulty?: number
  sortOrder: number
  beats: readonly RhymePatternBeat[]
  isFirebase: boolean
}

/** One word position of a game. Beats without a slot are empty. */
export interface PatternSlot {
  /** Bar within the pattern, from 0. */
  barIndex: number
  /** Beat within the bar, 0 to 3. */
  beatIndex: number
  /** Bar of the game: bar 1 begins at the beat drop. */
  absoluteBar: number
  wordType?: 'keyword' | 'rhyme' | null
  /** "A" to "Z". */
  rhymeGroup: string | null
  word: string | null
  /** Meant to stay without a word. */
  isEmpty?: true
  /** Stands for a position that has no words yet. */
  isPlaceholder?: true
  isFlare?: true
}

/** The words of one game, one preview or one chunk of tap play. */
export interface GamePattern {
  templateId?: string
  patternId?: string
  template?: PatternTemplateConfig
  startBar: number
  /** The last bar that belongs to it. */
  endBar: number
  slots: readonly PatternSlot[]
  /** Each rhyme group's keyword. */
  groupWords: Readonly<Record<string, string>>
  theme?: string | null
  generatedAt: number
}
