import { useEffect, useState } from 'react'
import { usePlayback } from '@/components/playback'
import { useInSight } from '@/design'
import { clock } from '@/platform/clock'
import { PlaybackManager, POLLING_INTERVALS } from '@/playback'

/** The position in seconds, moving on between the reports of the playback state. */
export function useAnimatedPlayhead(): number {
  const positionMs = usePlayback(state => state.positionMs)
  const isPlaying = usePlayback(state => state.isPlaying)
  const isInSight = useInSight()
  const [readMs, setReadMs] = useState(positionMs)

  useEffect(() => {
    setReadMs(positionMs)
    if (!isPlaying || !isInSight) return
    return clock.every(POLLING_INTERVALS.animatedPlayhead, () => setReadMs(PlaybackManager.getPositionMs()))
  }, [positionMs, isPlaying, isInSight])

  return readMs / 1000
}

/** How much of the beat has been played, from 0 to 1. */
export function usePlayerProgress(): number {
  const durationMs = usePlayback(state => state.durationMs)
  const playhead = useAnimatedPlayhead()
  return durationMs > 0 ? Math.min(1, (playhead * 1000) / durationMs) : 0
}
