import type { RoundTiming } from '@/game'
import { PlaybackManager } from '@/playback'

/** The position may still be that of before the start. */
const SETTLING_MS = 1000
/** A file that has stopped by itself may report a position just short of its length. */
const STOPPED_MARGIN_MS = 50

/** Where a game stands in its beat; null while the beat rests or has not arrived at the game. */
export function readRound({ startPositionMs, endPositionMs, msPerBeat }: RoundTiming) {
  if (!endPositionMs || !msPerBeat) return null
  const positionMs = PlaybackManager.getPositionMs()
  const durationMs = PlaybackManager.getDurationMs()
  if (PlaybackManager.getState() !== 'PLAYING') {
    const hasBeatEnded = durationMs > 0 && positionMs >= durationMs - STOPPED_MARGIN_MS
    return hasBeatEnded ? { positionMs, isOver: true } : null
  }
  if (positionMs < startPositionMs + SETTLING_MS) return null
  return { positionMs, isOver: positionMs >= endPositionMs }
}
