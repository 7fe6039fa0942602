import type { Preferences } from '@/core'
import { type FillMode, type GameMode, NO_RHYMES } from '@/game'

/** What the player has chosen, as a game needs it. */
export interface GameSetup {
  patternId: string
  fillMode: FillMode
  /** Left out where no words are to be shown. */
  packId?: string
}

type GameSettings = Pick<Preferences['game'], 'rhymePatternEnabled' | 'wordListEnabled'>
interface Choice {
  patternId: string
  fillMode: string
  packId: string
}

/** Applies the switches of the scheme and of the words to the choice. */
export function setupOf(chosen: Choice, { rhymePatternEnabled, wordListEnabled }: GameSettings): GameSetup {
  const hasPack = rhymePatternEnabled && wordListEnabled && chosen.patternId !== NO_RHYMES
  return {
    patternId: rhymePatternEnabled ? chosen.patternId : NO_RHYMES,
    fillMode: wordListEnabled ? (chosen.fillMode as FillMode) : 'blank',
    packId: hasPack ? chosen.packId : undefined,
  }
}

export const gameModeOf = (name: string | undefined): GameMode =>
  name === 'tap' || name === 'endless' ? name : 'classic'
