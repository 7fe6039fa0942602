import { useRef, useState } from 'react'
import type { GestureResponderEvent } from 'react-native'
import { Logger } from '@/core'
import { clock } from '@/platform/clock'
import { measured, readBpm, stepped, type Tempo, tapped } from './tempo'

interface Settings {
  /** Tempos are multiples of this. */
  precision: number
  initialBpm?: number | null
  /** Of a screen whose tempos go into the log. */
  tag?: string
}

const timeOf = (press?: GestureResponderEvent) =>
  press?.nativeEvent.timestamp ?? press?.timeStamp ?? clock.monotonicMs()

/** The tempo that the player taps, steps or types. */
export function useTapTempo({ precision, initialBpm = null, tag }: Settings) {
  const [tempo, setTempo] = useState<Tempo>({ bpm: initialBpm, lastTapAt: null })
  const { bpm } = tempo
  const tapCount = useRef(0)
  /** Ends the measurement: the next tap starts anew. */
  const set = (next: number | null) => {
    tapCount.current = 0
    setTempo({ bpm: next, lastTapAt: null })
  }
  return {
    bpm,
    /** The press tells when it was: a busy device works it off later. */
    tap(press?: GestureResponderEvent) {
      const at = timeOf(press)
      const rawBpm = measured(tempo, at, precision)
      const next = tapped(tempo, at, precision)
      if (rawBpm !== null) {
        const details = { rawBpm, averagedBpm: next.bpm, tapCount: ++tapCount.current }
        if (tag) Logger.debug(tag, 'Tap BPM updated', details)
      }
      setTempo(next)
      return next.bpm
    },
    step(by: number) {
      const next = bpm === null ? null : stepped(bpm, by, precision)
      set(next)
      return next
    },
    /** Answers null, and changes nothing, when the text is no tempo. */
    enter(text: string) {
      const next = readBpm(text, precision)
      if (next === null) return null
      if (tag) Logger.debug(tag, 'Manual BPM set', { bpm: next })
      set(next)
      return next
    },
    clear: () => set(null),
  }
}
