import { useCallback, useEffect, useRef, useState } from 'react'
import { clock } from '@/platform/clock'

/** Time for a change to reach the frames, which may live on another thread. */
const AWAKE_MS = 250

/** Frames are wanted while the beat plays, and for a moment after each `wake()`. */
export function useFrames(isPlaying: boolean) {
  const [isMoving, setMoving] = useState(true)
  const plays = useRef(isPlaying)
  const cancelRest = useRef(() => {})

  const wake = useCallback(() => {
    if (plays.current) return
    setMoving(true)
    cancelRest.current()
    cancelRest.current = clock.after(AWAKE_MS, () => setMoving(false))
  }, [])

  useEffect(() => {
    plays.current = isPlaying
    if (!isPlaying) return wake()
    cancelRest.current()
    setMoving(true)
  }, [isPlaying, wake])
  useEffect(() => () => cancelRest.current(), [])

  return { isMoving, wake }
}
