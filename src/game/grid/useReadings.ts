import { useCallback, useEffect, useRef, useState } from 'react'
import { EventBus } from '@/core'
import { clock } from '@/platform/clock'
import { BPMTracker, TapModeBPMTracker } from '@/playback'
import type { GamePattern } from '../patterns/types'
import { BEATS_PER_BAR, rowOfBar } from './bars'
import { drawing, type Held, useHeld } from './drawing'
import type { Reading } from './followClock'

const READ_EVERY_MS = 50
/** A reading that took longer, because the device is busy, is not worth its error: the next one comes soon. */
const MOST_READING_MS = 1
const USUAL_BEAT_MS = 500

/** After these the beat has been moved, not reached. */
const JUMPS = ['AUDIO_SEEKED', 'BPM_CHANGED'] as const
const TAP_JUMPS = ['TAP_MODE_SEEKED', 'TAP_MODE_BPM_CHANGED', 'TAP_MODE_RESET', 'TAP_MODE_RESYNC'] as const

interface Playing {
  isPlaying: boolean
  isTapMode: boolean
  currentBarInt: number | null
  pattern: GamePattern | null
  /** Called when the frames have to learn of something else than time going by. */
  onNews: () => void
}

/** Keeps frames informed of the beat that is heard. `readBeat` answers for everybody else. */
export function useReadings({ isPlaying, isTapMode, currentBarInt, pattern, onNews }: Playing) {
  // Frames may live on another thread, which answers slowly: what was written is remembered here.
  const last = useRef<Reading>({
    beat: rowOfBar(currentBarInt ?? 1) * BEATS_PER_BAR,
    atMs: 0,
    msPerBeat: USUAL_BEAT_MS,
    isPlaying: false,
    jumps: 0,
    starts: 0,
  })
  const reading: Held<Reading> = useHeld(last.current)
  const readBeat = useCallback(() => last.current.beat, [])

  const read = useCallback(
    (news?: Partial<Reading>) => {
      const isNews = news !== undefined
      const source = isTapMode ? TapModeBPMTracker : BPMTracker
      const startedAt = drawing.now()
      const beat = source.readBeat()
      const atMs = drawing.now()
      const isHeldUp = atMs - startedAt > MOST_READING_MS
      if (beat !== null && (news || !isHeldUp)) news = { beat, atMs, ...news }
      const msPerBeat = source.getState().msPerBeat || last.current.msPerBeat
      last.current = { ...last.current, msPerBeat, ...news }
      reading.value = last.current
      if (isNews) onNews()
    },
    [isTapMode, reading, onNews],
  )
  const [jumps, setJumps] = useState(0)
  const jump = useCallback(() => {
    read({ jumps: last.current.jumps + 1 })
    setJumps(last.current.jumps)
  }, [read])

  useEffect(() => {
    const stops = (isTapMode ? TAP_JUMPS : JUMPS).map(event => EventBus.on(event, jump))
    return () => {
      for (const stop of stops) stop()
    }
  }, [isTapMode, jump])

  useEffect(() => {
    read({ isPlaying })
    return isPlaying ? clock.every(READ_EVERY_MS, () => read()) : undefined
  }, [isPlaying, read])

  // While nothing plays, another bar means that somebody went there.
  const barAtRest = isPlaying ? null : currentBarInt
  // biome-ignore lint/correctness/useExhaustiveDependencies: the change itself is what matters
  useEffect(jump, [barAtRest, jump])

  // Tap play gets new words all the time, and its ball comes in only once.
  const words = isTapMode ? null : pattern
  // biome-ignore lint/correctness/useExhaustiveDependencies: the change itself is what matters
  useEffect(() => read({ starts: last.current.starts + 1 }), [words, read])

  return { reading, readBeat, jumps }
}
