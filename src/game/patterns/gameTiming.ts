import type { TrackTiming } from '@/core'
import { BEATS_PER_BAR, introEndMs } from '@/playback'

/** The file's very end is silence or a fade: no bar ends in it. */
const END_MARGIN_MS = 1000

const barMs = ({ bpm }: TrackTiming) => (BEATS_PER_BAR * 60_000) / bpm

/** How many bars a game lasts: as many as the player chose ("full" is all), and as fit into the beat. */
export function calculateTotalBars(beatDuration: string, timing: TrackTiming): number {
  const { durationMs, beatDropMs, beatEndMs } = timing
  const fileEnd = durationMs - END_MARGIN_MS
  const limit = beatEndMs > beatDropMs ? Math.min(beatEndMs, fileEnd) : fileEnd
  // The last bar's last word still sounds where only a part of its beat is missing.
  const beats = Math.ceil((BEATS_PER_BAR * (limit - beatDropMs)) / barMs(timing))
  const fitting = Math.floor(beats / BEATS_PER_BAR)
  const chosen = Number.parseInt(beatDuration, 10) || Infinity
  return Math.max(1, Math.min(fitting, chosen))
}

export function calculateTimingInfo(timing: TrackTiming, totalBars: number, skipIntro: boolean) {
  const msPerBar = barMs(timing)
  const msPerBeat = msPerBar / BEATS_PER_BAR
  return {
    startPositionMs: skipIntro ? introEndMs(timing.beatDropMs, msPerBeat) : 0,
    endPositionMs: timing.beatDropMs + totalBars * msPerBar,
    msPerBeat,
    msPerBar,
  }
}
