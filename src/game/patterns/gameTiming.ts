import type { TrackTiming } from '@/core'

/** Four beats at one beat per minute. */
const BAR_MS_AT_ONE_BPM = 240_000
/** The file's very end is silence or a fade: no bar ends in it. */
const END_MARGIN_MS = 1000
/** What is heard before the drop when the intro is skipped. */
const LEAD_IN_BEATS = 8

export const barMs = ({ bpm }: TrackTiming) => BAR_MS_AT_ONE_BPM / bpm

/** How many bars a game lasts: as many as the player chose ("full" is all), and as fit into the beat. */
export function calculateTotalBars(beatDuration: string, timing: TrackTiming): number {
  const { durationMs, beatDropMs, beatEndMs } = timing
  const fileEnd = durationMs - END_MARGIN_MS
  const limit = beatEndMs > beatDropMs ? Math.min(beatEndMs, fileEnd) : fileEnd
  const fitting = Math.floor((limit - beatDropMs) / barMs(timing))
  const chosen = Number.parseInt(beatDuration, 10) || Infinity
  return Math.max(1, Math.min(fitting, chosen))
}

export function calculateTimingInfo(timing: TrackTiming, totalBars: number, skipIntro: boolean) {
  const msPerBar = barMs(timing)
  const msPerBeat = msPerBar / 4
  const leadIn = Math.floor(timing.beatDropMs - LEAD_IN_BEATS * msPerBeat)
  return {
    startPositionMs: skipIntro ? Math.max(0, leadIn) : 0,
    endPositionMs: timing.beatDropMs + totalBars * msPerBar,
    msPerBeat,
    msPerBar,
  }
}
