import type { RoundTiming } from '@/game'
import { PlaybackManager } from '@/playback'

/** The position may still be that of before the start. */
const SETTLING_MS = 1000
/** A file that has stopped by itself may report a position just short of its length. */
const STOPPED_MARGIN_MS = 50

/** Where a game stands in its beat; null while the beat rests or has not arrived at the game. */
export function readRound({ startPositionMs, endPositionMs, msPerBeat }: RoundTiming) {
  const positionMs = PlaybackManager.getPositionMs()
  const durationMs = PlaybackManager.getDurationMs()
  if (!endPositionMs || !msPerBeat || positionMs < startPositionMs + SETTLING_MS) return null
  const isPlaying = PlaybackManager.getState() === 'PLAYING'
  const hasBeatEnded = !isPlaying && durationMs > 0 && positionMs >= durationMs - STOPPED_MARGIN_MS
  if (!isPlaying && !hasBeatEnded) return null
  return { positionMs, isOver: hasBeatEnded || positionMs >= endPositionMs }
}
