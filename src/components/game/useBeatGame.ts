/*
 * Runs the part of a game that depends on its beat: it takes the sound, prepares the start once
 * the grid is ready, and hands everything back when the player leaves. Leaving goes through the
 * navigation's beforeRemove event, so every way back ends in the same place.
 */
import { useNavigation } from '@react-navigation/native'
import { useEffect, useState } from 'react'
import { playbackActions } from '@/components/playback'
import { Logger, messageOf, unawaited } from '@/core'
import type { ScreenProps } from '@/design'
import { GameStateManager, prepareGameplay } from '@/game'
import { takeSound } from '@/playback'
import { leaveGame } from './leaveGame'
import { useGridSignal } from './useGridSignal'

export const TAGS = { classic: '[LyrivoPlayScreen]', endless: '[EndlessPlayScreen]' }

type BeatMode = keyof typeof TAGS
type Navigation = ScreenProps<'LyrivoPlay' | 'EndlessPlay'>['navigation']

export type BeatGame = ReturnType<typeof useBeatGame>

/** Starts the game that the menu has prepared on its beat, as soon as the grid can draw. */
export function useBeatGame(mode: BeatMode) {
  const navigation = useNavigation<Navigation>()
  // In an endless game the ball stays hidden until showBall is called.
  const [isBallShown, showBall] = useState(mode === 'classic')
  const [isStarted, setStarted] = useState(false)
  const { ready, onReady } = useGridSignal()

  useEffect(() => {
    const tag = TAGS[mode]
    // An object, so that the preparation, which may still be waiting, sees the change made on
    // unmount.
    const unmountedRef = { current: false }
    unawaited(takeSound('game'))
    Logger.info(tag, 'Game mode enabled')
    const stops = [
      navigation.addListener('beforeRemove', ({ data: { action } }) => {
        if (action.type === 'REPLACE') return // its end screen follows
        Logger.info(tag, 'User backed out - resetting beat to start and disabling game mode')
        unawaited(leaveGame(action))
      }),
      // Under another page it waits for the player.
      navigation.addListener('blur', () => unawaited(playbackActions.pause())),
    ]
    // Read after the listeners are in place: going back for want of a pattern then hands the sound
    // back too.
    const gameState = GameStateManager.getState()
    if (gameState.currentPattern) {
      prepareGameplay({
        mode,
        actions: playbackActions,
        gameState,
        visualizerReadyPromise: ready,
        unmountedRef,
        onAbort: navigation.goBack,
        onShowBall: showBall,
      }).then(setStarted, error => Logger.error(tag, 'startGame failed', { error: messageOf(error) }))
    } else {
      Logger.error(tag, 'No pattern set in GameStateManager')
      navigation.goBack()
    }
    return () => {
      unmountedRef.current = true
      for (const stop of stops) stop()
    }
  }, [mode, navigation, ready])

  // Leaving is no more than going back. The listener above does the rest.
  return { isBallShown, showBall, isStarted, onReady, leave: navigation.goBack }
}
