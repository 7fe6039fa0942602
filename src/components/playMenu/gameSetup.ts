import type { Preferences, TrackTiming } from '@/core'
import { type FillMode, type GameMode, NO_RHYMES } from '@/game'
import { MetadataService, planBeat, type Track } from '@/playback'

/** What the player has chosen, as a game needs it. */
export interface GameSetup {
  patternId: string
  fillMode: FillMode
  /** Left out where no words are to be shown. */
  packId?: string
}

const USUAL_BPM = 90
/** Stands in until the sound's length is known. */
const USUAL_DURATION_MS = 180_000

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

/** With the tempo that the beat will have in the game, whether it is loaded yet or not. */
export function timingOf(track: Track, durationMs: number, playback: Preferences['playback']): TrackTiming {
  const metadata = MetadataService.getMetadata(track)
  const { bpm, beatDropMs } = planBeat(metadata, playback)
  return {
    bpm: bpm ?? USUAL_BPM,
    beatDropMs,
    beatEndMs: metadata.beatEndMs ?? 0,
    durationMs: durationMs || USUAL_DURATION_MS,
  }
}

export const gameModeOf = (name: string | undefined): GameMode =>
  name === 'tap' || name === 'endless' ? name : 'classic'
