import { useIsFocused } from '@react-navigation/native'
import { useEffect, useRef, useState } from 'react'
import { PlaybackState, playbackActions, usePlayback } from '@/components/playback'
import type { BeatRecord } from '@/core'
import { clock } from '@/platform/clock'
import { BeatPlayerOrchestrator, PlaybackManager } from '@/playback'
import { createLoopGuard } from './loopGuard'
import { startTutorialBeat } from './startTutorialBeat'

const GUARD_EVERY_MS = 100

/** Keeps the beat within the bars of the tutorial's grid. Returns the function that ends this. */
function guard(beat: BeatRecord): () => void {
  const mustJump = createLoopGuard(beat)
  return clock.every(GUARD_EVERY_MS, () => {
    const isOurs = PlaybackManager.getCurrentTrack()?.beatId === beat.beatId
    const isLeftAlone = !isOurs || BeatPlayerOrchestrator.isGameMode()
    if (!mustJump(PlaybackManager.getPositionMs(), clock.now(), isLeftAlone)) return
    PlaybackManager.seek(beat.beatDropMs ?? 0).catch(() => {}) // the next round tries again
  })
}

/** The tutorial runs over a beat of its own, unless one plays already. Null stands for a step without sound. */
export function useTutorialBeat(stepId: string | null): void {
  const isFocused = useIsFocused()
  const isInitialized = usePlayback(state => state.isInitialized)
  const hasTried = useRef(false)
  const [beat, setBeat] = useState<BeatRecord | null>(null)
  const isWanted = stepId !== null && isFocused && isInitialized

  useEffect(() => {
    if (!isWanted || hasTried.current) return
    if (PlaybackState.getState().isPlaying) {
      hasTried.current = true
      return
    }
    let isStillWanted = true
    startTutorialBeat(() => isStillWanted)
      .then(started => {
        if (!isStillWanted) return
        hasTried.current = true
        setBeat(started)
      })
      .catch(() => {}) // the tutorial also works in silence
    return () => {
      isStillWanted = false
    }
  }, [isWanted])

  // A browser refuses sound until the first touch: the next step then has it.
  // biome-ignore lint/correctness/useExhaustiveDependencies: once for every step
  useEffect(() => {
    const { isPlaying, currentTrack } = PlaybackState.getState()
    if (beat && isFocused && !isPlaying && currentTrack?.beatId === beat.beatId) void playbackActions.play()
  }, [stepId])

  useEffect(() => (beat && isFocused ? guard(beat) : undefined), [beat, isFocused])
}
