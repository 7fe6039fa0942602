import { useNavigation } from '@react-navigation/native'
import { useEffect, useState } from 'react'
import { playbackActions } from '@/components/playback'
import { AnalyticsManager, EventBus, Logger, messageOf } from '@/core'
import type { ScreenProps } from '@/design'
import {
  GAME_OUTRO_FADE_IN,
  GAME_OUTRO_FADE_OUT,
  GameStateManager,
  OUTRO_CENTER_FADE_BEATS,
  OUTRO_CENTER_LEAD_BEATS,
  OUTRO_INPLACE_FADE_BEATS,
  OUTRO_INPLACE_LEAD_BEATS,
  prepareGameplay,
} from '@/game'
import { clock } from '@/platform/clock'
import { BeatPlayerOrchestrator, PlaybackManager } from '@/playback'

const TAG = '[LyrivoPlayScreen]'
const WATCH_MS = 100
/** The position may still be that of before the start. */
const SETTLING_MS = 1000
const BEATS_AFTER_END = 4
const STOPPED_MARGIN_MS = 50

type Navigation = ScreenProps<'LyrivoPlay'>['navigation']

/** Leaving by "back" gives the beat back to the menu. */
function leaveGame() {
  Logger.info(TAG, 'User backed out - resetting beat to start and disabling game mode')
  BeatPlayerOrchestrator.setGameMode(false)
  void playbackActions
    .pause()
    .then(() => playbackActions.seekMs(0))
    .catch(() => {}) // logged by the player; the menu starts the beat anew
  GameStateManager.requestMenuAutoPlay()
  GameStateManager.returnToMenu()
}

/** Sends the outro's events once each and answers whether the game is over. */
function createWatch() {
  const { startPositionMs, endPositionMs, msPerBeat } = GameStateManager.getState()
  const cues = [
    { name: GAME_OUTRO_FADE_OUT, lead: OUTRO_INPLACE_LEAD_BEATS, fade: OUTRO_INPLACE_FADE_BEATS },
    { name: GAME_OUTRO_FADE_IN, lead: OUTRO_CENTER_LEAD_BEATS, fade: OUTRO_CENTER_FADE_BEATS },
  ] as const
  let sent = 0
  return (): boolean => {
    const position = PlaybackManager.getPositionMs()
    const duration = PlaybackManager.getDurationMs()
    const isPlaying = PlaybackManager.getState() === 'PLAYING'
    if (!endPositionMs || !msPerBeat || position < startPositionMs + SETTLING_MS) return false
    const hasBeatEnded = !isPlaying && duration > 0 && position >= duration - STOPPED_MARGIN_MS
    if (!isPlaying && !hasBeatEnded) return false
    for (const cue of cues.slice(sent)) {
      if (position < endPositionMs - cue.lead * msPerBeat) break
      sent++
      EventBus.emit(cue.name, { durationMs: cue.fade * msPerBeat })
    }
    return hasBeatEnded || position >= endPositionMs
  }
}

/** Plays the game that the menu has prepared, from its first beat to the review. */
export function useClassicGame() {
  const navigation = useNavigation<Navigation>()
  const [isBallShown, showBall] = useState(true)
  const [isStarted, setStarted] = useState(false)
  const [grid] = useState(() => {
    let onReady = () => {}
    const ready = new Promise<void>(resolve => {
      onReady = resolve
    })
    return { ready, onReady }
  })

  useEffect(() => {
    const unmountedRef = { current: false }
    BeatPlayerOrchestrator.setGameMode(true)
    Logger.info(TAG, 'Game mode enabled')
    const stopListening = navigation.addListener('beforeRemove', ({ data: { action } }) => {
      if (action.type === 'GO_BACK' || action.type === 'POP') leaveGame()
    })
    const gameState = GameStateManager.getState()
    if (gameState.currentPattern) {
      prepareGameplay({
        mode: 'classic',
        actions: playbackActions,
        gameState,
        visualizerReadyPromise: grid.ready,
        unmountedRef,
        onAbort: navigation.goBack,
        onShowBall: showBall,
      }).then(setStarted, error => Logger.error(TAG, 'startGame failed', { error: messageOf(error) }))
    } else {
      Logger.error(TAG, 'No pattern set in GameStateManager')
      navigation.goBack()
    }
    return () => {
      unmountedRef.current = true
      stopListening()
    }
  }, [navigation, grid])

  useEffect(() => {
    if (!isStarted) return
    const isOver = createWatch()
    let cancelEnd: (() => void) | null = null
    const stopWatching = clock.every(WATCH_MS, () => {
      if (!isOver() || cancelEnd) return
      showBall(false)
      Logger.info(TAG, 'Game end reached')
      cancelEnd = clock.after(BEATS_AFTER_END * GameStateManager.getMsPerBeat(), () => {
        const { totalBars } = GameStateManager.getState()
        AnalyticsManager.track('game_session_ended', { total_bars: totalBars, from_onboarding: false })
        GameStateManager.endGame()
        navigation.replace('GameEnd')
      })
    })
    return () => {
      stopWatching()
      cancelEnd?.()
    }
  }, [isStarted, navigation])

  return { isBallShown, onReady: grid.onReady, leave: navigation.goBack }
}
