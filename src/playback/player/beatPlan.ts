import type { Preferences } from '@/core'
import { BEATS_PER_BAR } from '../clocks/bars'
import type { TrackMetadata } from '../types'

type Settings = Preferences['playback']
type Timing = Pick<TrackMetadata, 'bpm' | 'beatDropMs'>

/** Where a beat starts and ends for the player, all in milliseconds of its sound. */
export interface BeatPlan {
  bpm: number | null
  beatDropMs: number
  startMs: number
  /** The chosen length ends here and fades out over one more bar; null plays the whole beat. */
  fade: { startMs: number; endMs: number } | null
}

const INTRO_BEATS = 8
/** Stands in for a threshold of 0, which would halve everything. */
const USUAL_HALF_TIME_THRESHOLD = 140

/** Leaves the tempo alone. */
export const AS_WRITTEN = { beatSpeed: 'normal', autoHalfTime: false } as const

/** The tempo that is rapped to, after pace and half-time. */
function effectiveBpm(bpm: number, settings: Settings): number {
  if (settings.beatSpeed === 'double') return bpm * 2
  if (settings.beatSpeed === 'half') return bpm / 2
  const threshold = settings.autoHalfTimeThreshold || USUAL_HALF_TIME_THRESHOLD
  return settings.autoHalfTime && bpm >= threshold ? bpm / 2 : bpm
}

/** Where a beat starts whose intro is skipped. */
export const introEndMs = (beatDropMs: number, msPerBeat: number): number =>
  Math.max(0, Math.floor(beatDropMs - INTRO_BEATS * msPerBeat))

export function planBeat({ bpm: written, beatDropMs }: Timing, settings: Settings): BeatPlan {
  const drop = beatDropMs ?? 0
  const bpm = written && written > 0 ? effectiveBpm(written, settings) : null
  if (!bpm || drop <= 0) return { bpm, beatDropMs: drop, startMs: 0, fade: null }

  const msPerBeat = 60_000 / bpm
  const startMs = settings.skipIntro ? introEndMs(drop, msPerBeat) : 0
  const bars = settings.beatDuration === 'full' ? 0 : Number.parseInt(settings.beatDuration, 10)
  if (!(bars > 0)) return { bpm, beatDropMs: drop, startMs, fade: null }

  const msPerBar = BEATS_PER_BAR * msPerBeat
  const end = drop + bars * msPerBar
  const fade = { startMs: Math.floor(end), endMs: Math.floor(end + msPerBar) }
  return { bpm, beatDropMs: drop, startMs, fade }
}
