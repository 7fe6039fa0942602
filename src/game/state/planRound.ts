import { PreferencesManager } from '@/core'
import { MetadataService, planBeat, type Track } from '@/playback'
import { calculateTimingInfo, calculateTotalBars } from '../patterns/gameTiming'
import type { RoundTiming } from './GameStateManager'

const USUAL_BPM = 90
/** Stands in where neither the sound nor the catalogue tells a length. */
const USUAL_DURATION_MS = 180_000

/** A game over this beat by the player's settings, with the tempo that the beat clock counts. */
export function planRound(track: Track, durationMs: number): RoundTiming {
  const { game, playback } = PreferencesManager.preferences
  const metadata = MetadataService.getMetadata(track)
  const { bpm, beatDropMs } = planBeat(metadata, playback)
  const beatEndMs = metadata.beatEndMs ?? 0
  const knownMs = beatEndMs > beatDropMs ? Number.POSITIVE_INFINITY : USUAL_DURATION_MS
  const timing = { bpm: bpm ?? USUAL_BPM, beatDropMs, beatEndMs, durationMs: durationMs || knownMs }
  const totalBars = calculateTotalBars(game.beatDuration, timing)
  return { totalBars, ...calculateTimingInfo(timing, totalBars, playback.skipIntro) }
}
