/*
 * Joins the pieces of tap play for its screen: the tempo reader, the session that owns clock and
 * words, and navigation. A tap, step or typed text goes to the tempo reader first, and the tempo
 * it returns goes on to the session. Whether the game runs is read from the clock itself. The
 * session opens on mount and closes on unmount, while focus starts and stops it in between.
 */
import { useFocusEffect } from '@react-navigation/native'
import { useCallback, useEffect, useState } from 'react'
import type { GestureResponderEvent } from 'react-native'
import { useGridSignal } from '@/components/game'
import { useTapTempo } from '@/components/tapTempo'
import type { ScreenProps } from '@/design'
import { useStore } from '@/design'
import { GameStateManager, prepareGameplay } from '@/game'
import { TapModeBPMTracker } from '@/playback'
import { TapSession } from './TapSession'

/** Taps and steps are read to the half. */
const PRECISION = 0.5

export type TapPlay = ReturnType<typeof useTapPlay>

const readIsRunning = () => TapModeBPMTracker.getState().isActive

/** Words without end at a tempo that the player sets. */
export function useTapPlay({ navigation, route }: ScreenProps<'TapMode'>) {
  // Read once, so later changes of the route don't restart the visit. A missing tempo and 0 both
  // become null.
  const [given] = useState(() => route.params?.bpm || null)
  const [session] = useState(() => new TapSession())
  const tempo = useTapTempo({ precision: PRECISION, initialBpm: given })
  const isRunning = useStore(TapModeBPMTracker, readIsRunning)
  const [hasRun, setHasRun] = useState(false)
  // Setting state while rendering makes React render again at once; the check on hasRun prevents a
  // loop. It is never set back, so the ball stays through a pause.
  if (isRunning && !hasRun) setHasRun(true)
  const { ready, onReady } = useGridSignal()

  useEffect(() => {
    // Lets prepareGameplay, which may still be busy, see that the screen has gone.
    const unmountedRef = { current: false }
    session.open(given)
    if (given) {
      void prepareGameplay({
        mode: 'tap',
        gameState: GameStateManager.getState(),
        visualizerReadyPromise: ready,
        unmountedRef,
        onAbort: navigation.goBack,
      })
    }
    return () => {
      unmountedRef.current = true
      session.close()
    }
  }, [session, given, ready, navigation])

  useFocusEffect(
    useCallback(() => {
      // This effect stands after the one that opens the session, so on mount open() comes first.
      session.comeToFront()
      return () => session.leaveFront()
    }, [session]),
  )

  const use = (bpm: number | null) => {
    // Null means that the input gave no tempo, for which the session's null, taking the tempo
    // away, would be wrong. An unchanged tempo needs no seek.
    if (bpm !== null && bpm !== tempo.bpm) session.setTempo(bpm)
  }
  return {
    bpm: tempo.bpm,
    isRunning,
    isBallShown: hasRun,
    onReady,
    tap: (press: GestureResponderEvent) => use(tempo.tap(press)),
    step: (by: number) => use(tempo.step(by)),
    enter: (text: string) => use(tempo.enter(text)),
    // Calls the session directly, since use() drops null.
    clear() {
      tempo.clear()
      session.setTempo(null)
    },
    playOrPause: () => (isRunning ? session.pause() : void session.play()),
    restart: () => TapModeBPMTracker.reset(),
    takeNewWords: () => void session.takeNewWords(),
    leave() {
      GameStateManager.returnToMenu()
      navigation.goBack()
    },
  }
}
