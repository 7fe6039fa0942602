import { useIsFocused } from '@react-navigation/native'
import { useEffect, useRef } from 'react'
import {
  joinOnArrival,
  PlaybackState,
  playbackActions,
  useIsDownloaded,
  usePlayback,
} from '@/components/playback'
import { Store, unawaited } from '@/core'
import { useStore } from '@/design'
import type { OnboardingStepId } from '@/game'
import { clock } from '@/platform/clock'
import {
  BeatPlayerOrchestrator,
  BUNDLED_BEAT_IDS,
  giveSoundBack,
  MetadataService,
  PlaybackManager,
  RepeatMode,
  type Track,
} from '@/playback'
import { createLoopGuard } from './loopGuard'
import { startTutorialBeat } from './startTutorialBeat'

const GUARD_EVERY_MS = 100

/** Keeps the beat within the bars of the tutorial's grid. Returns the function that ends this. */
function guard(beat: Track): () => void {
  // The catalogue may tell the timing of a newer sound.
  const { bpm, beatDropMs } = MetadataService.getMetadata(beat)
  const mustJump = createLoopGuard({ beatBpm: bpm, beatDropMs })
  return clock.every(GUARD_EVERY_MS, () => {
    const isOurs = PlaybackManager.getCurrentTrack()?.beatId === beat.beatId
    const isLeftAlone = !isOurs || BeatPlayerOrchestrator.isGameMode()
    if (!mustJump(PlaybackManager.getPositionMs(), clock.monotonicMs(), isLeftAlone)) return
    PlaybackManager.seek(beatDropMs ?? 0).catch(() => {}) // the next round tries again
  })
}

interface Arrival {
  isOnItsWay: boolean
  /** Null also when there is none, or another plays already. */
  beat: Track | null
}

class TutorialSound extends Store<Arrival> {
  constructor() {
    super('[TutorialBeat]', { isOnItsWay: false, beat: null })
  }

  async bring(isWanted: () => boolean, isReplay: boolean): Promise<void> {
    this.change({ isOnItsWay: true, beat: null })
    // The tutorial also works in silence.
    const beat = await startTutorialBeat({ isWanted, isGuest: isReplay }).catch(() => null)
    if (isWanted()) this.change({ isOnItsWay: false, beat })
  }

  /** Whoever leaves before the end hears on as after it: no more repeating, and the other beats follow. */
  release = () => {
    const { beat } = this.state
    this.forget()
    if (!beat) return
    playbackActions.setRepeatMode(RepeatMode.OFF)
    joinOnArrival()
  }

  /** After a replay everything is as it was. */
  giveBack = () => {
    this.forget()
    unawaited(giveSoundBack('tutorial'))
  }

  private forget() {
    this.change({ isOnItsWay: false, beat: null })
  }
}

const sound = new TutorialSound()

const useArrival = () => useStore(sound)

export const useIsBeatOnItsWay = () => useArrival().isOnItsWay

/** The tutorial runs over a beat of its own, unless one plays already. */
export function TutorialBeat({ stepId, isReplay }: { stepId: OnboardingStepId; isReplay: boolean }) {
  const isFocused = useIsFocused()
  const isInitialized = usePlayback(state => state.isInitialized)
  const hasTried = useRef(false)
  const { beat } = useArrival()
  const isWanted = isFocused && isInitialized
  const isThere = useIsDownloaded(BUNDLED_BEAT_IDS[0])

  useEffect(() => {
    if (!isWanted || hasTried.current) return
    if (PlaybackState.getState().isPlaying) {
      hasTried.current = true
      return
    }
    let isStillWanted = true
    void sound
      .bring(() => isStillWanted, isReplay)
      .then(() => {
        hasTried.current = isStillWanted && isThere
      })
    return () => {
      isStillWanted = false
    }
  }, [isWanted, isThere, isReplay])

  // A browser refuses sound until the first touch: the next step then has it.
  // biome-ignore lint/correctness/useExhaustiveDependencies: once for every step
  useEffect(() => {
    const { isPlaying, currentTrack } = PlaybackState.getState()
    if (beat && isFocused && !isPlaying && currentTrack?.beatId === beat.beatId) void playbackActions.play()
  }, [stepId])

  useEffect(() => (beat && isFocused ? guard(beat) : undefined), [beat, isFocused])
  useEffect(() => (isReplay ? undefined : sound.release), [isReplay])
  useEffect(() => {
    if (!isReplay || !isFocused) return
    return () => {
      sound.giveBack()
      hasTried.current = false // another page may only cover this one
    }
  }, [isReplay, isFocused])
  return null
}
