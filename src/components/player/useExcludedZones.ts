import { useMemo } from 'react'
import { usePlayback } from '@/components/playback'
import { PreferencesManager } from '@/core'
import { useStore } from '@/design'
import { AS_WRITTEN, BEATS_PER_BAR, planBeat } from '@/playback'

/** The stretches of the loaded beat that playback leaves out, and what lies between them. */
export interface ExcludedZones {
  introEndPercent: number
  durationStartPercent: number
  msPerBar: number
  playingStartMs: number
  playingEndMs: number
}

export function useExcludedZones(): ExcludedZones {
  const durationMs = usePlayback(state => state.durationMs)
  const bpm = usePlayback(state => state.bpm)
  const track = usePlayback(state => state.currentTrack)
  const settings = useStore(PreferencesManager, () => PreferencesManager.preferences.playback)

  return useMemo(() => {
    const beatDropMs = track?.metadata?.beatDropMs ?? Number(track?.beatDropMs ?? 0)
    // The clock's tempo has pace and half-time in it already.
    const plan = planBeat({ bpm, beatDropMs }, { ...settings, ...AS_WRITTEN })
    const playingEndMs = Math.min(plan.fade?.startMs ?? durationMs, durationMs)
    const percent = (ms: number) => (durationMs > 0 ? (ms / durationMs) * 100 : 0)
    return {
      introEndPercent: Math.min(100, percent(plan.startMs)),
      durationStartPercent: plan.fade && durationMs > 0 ? percent(playingEndMs) : 100,
      msPerBar: bpm ? (BEATS_PER_BAR * 60_000) / bpm : 0,
      playingStartMs: plan.startMs,
      playingEndMs,
    }
  }, [durationMs, bpm, track, settings])
}
