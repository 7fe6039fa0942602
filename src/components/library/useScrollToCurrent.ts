import { useIsFocused } from '@react-navigation/native'
import { useEffect, useRef } from 'react'
import { usePlayback } from '@/components/playback'
import type { BeatRecord } from '@/core'
import type { LongListHandle } from '@/design'

/** Brings the beat that plays into the middle of the list, once each time the screen comes to the front. */
export function useScrollToCurrent(beats: readonly BeatRecord[]) {
  const list = useRef<LongListHandle>(null)
  const isDone = useRef(false)
  const isFocused = useIsFocused()
  const beatId = usePlayback(state => state.currentTrack?.beatId)
  useEffect(() => {
    isDone.current &&= isFocused
    if (!isFocused || isDone.current) return
    const index = beats.findIndex(beat => beat.beatId === beatId)
    if (index < 0) return
    const frame = requestAnimationFrame(() => {
      isDone.current = true
      list.current?.scrollToIndex({ index, viewPosition: 0.5 })
    })
    return () => cancelAnimationFrame(frame)
  }, [beats, beatId, isFocused])
  return list
}
