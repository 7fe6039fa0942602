import type { RoundTiming } from '@/game'
import { PlaybackManager } from '@/playback'

/** The position may still be that of before the start. */
const SETTLING_MS = 1000

/** Where a game stands in its beat; null while the beat rests or has not arrived at the game. */
export function readRound({ startPositionMs, endPositionMs, msPerBeat }: RoundTiming) {
  if (!endPositionMs || !msPerBeat) return null
  const positionMs = PlaybackManager.getPositionMs()
  if (PlaybackManager.hasEnded()) return { positionMs, isOver: true }
  if (PlaybackManager.getState() !== 'PLAYING') return null
  if (positionMs < startPositionMs + SETTLING_MS) return null
  return { positionMs, isOver: positionMs >= endPositionMs }
}
