/*
 * Watches a started classic game and brings it to its end. A timer asks the watch for the
 * position, the watch sends the outro's events on the way, and once the end is reached a few more
 * beats pass before the review replaces the game.
 */
import { useNavigation } from '@react-navigation/native'
import { useEffect } from 'react'
import { AnalyticsManager, EventBus, Logger } from '@/core'
import type { ScreenProps } from '@/design'
import {
  GAME_OUTRO_FADE_IN,
  GAME_OUTRO_FADE_OUT,
  GameStateManager,
  OUTRO_CENTER_FADE_BEATS,
  OUTRO_CENTER_LEAD_BEATS,
  OUTRO_INPLACE_FADE_BEATS,
  OUTRO_INPLACE_LEAD_BEATS,
} from '@/game'
import { clock } from '@/platform/clock'
import { PlaybackManager } from '@/playback'
import { readRound } from './readRound'
import { TAGS, useBeatGame } from './useBeatGame'

const WATCH_MS = 100
const BEATS_AFTER_END = 4
/** How fast the grid looks as usual again for a player who goes back. */
const BACK_MS = 200

/** Sends the outro's events as the game reaches them, or goes back, and answers whether it is over. */
function createWatch() {
  const game = GameStateManager.getState()
  const cues = [
    { name: GAME_OUTRO_FADE_OUT, lead: OUTRO_INPLACE_LEAD_BEATS, fade: OUTRO_INPLACE_FADE_BEATS },
    { name: GAME_OUTRO_FADE_IN, lead: OUTRO_CENTER_LEAD_BEATS, fade: OUTRO_CENTER_FADE_BEATS },
  ] as const
  // How many cues, counted from the front, are out. This needs them in the order in which they
  // fall due.
  let sent = 0
  return (): boolean => {
    const isDue = ({ lead }: (typeof cues)[number], positionMs: number) =>
      positionMs >= game.endPositionMs - lead * game.msPerBeat
    // Takes cues back from the last to the first. The position is read directly, because readRound
    // gives null while the beat rests, and that is when a player drags back.
    for (const cue of cues.slice(0, sent).reverse()) {
      if (isDue(cue, PlaybackManager.getPositionMs())) break
      sent--
      EventBus.emit(cue.name, { durationMs: BACK_MS, isTakenBack: true })
    }
    const round = readRound(game)
    if (!round) return false
    // With the end at 60000 ms and 500 ms per beat, a lead of 8 beats would be due at 56000 ms.
    for (const cue of cues.slice(sent)) {
      if (!isDue(cue, round.positionMs)) break
      sent++
      EventBus.emit(cue.name, { durationMs: cue.fade * game.msPerBeat })
    }
    return round.isOver
  }
}

/** Plays one game over one beat, from its first bar to the review. */
export function useClassicGame() {
  const navigation = useNavigation<ScreenProps<'LyrivoPlay'>['navigation']>()
  const game = useBeatGame('classic')
  const { isStarted, showBall } = game

  useEffect(() => {
    if (!isStarted) return
    const isOver = createWatch()
    let cancelEnd: (() => void) | null = null
    const stopWatching = clock.every(WATCH_MS, () => {
      // The watch is asked first because asking also sends the cues. A set cancelEnd keeps the end
      // from being planned twice.
      if (!isOver() || cancelEnd) return
      showBall(false)
      const { endPositionMs } = GameStateManager.getState()
      const place = { currentPositionMs: PlaybackManager.getPositionMs(), endPositionMs }
      Logger.info(TAGS.classic, 'Game end reached', place)
      // At 500 ms per beat this waits 2000 ms.
      cancelEnd = clock.after(BEATS_AFTER_END * GameStateManager.getMsPerBeat(), () => {
        const { totalBars } = GameStateManager.getState()
        AnalyticsManager.track('game_session_ended', { total_bars: totalBars, from_onboarding: false })
        GameStateManager.endGame()
        Logger.info(TAGS.classic, 'Game ended, navigating to end screen (beat continues playing)')
        // A replace, which useBeatGame's listener passes over, so the sound is not handed back
        // here.
        navigation.replace('GameEnd')
      })
    })
    // Leaving during the last beats also cancels the planned end, and with it the step to the
    // review.
    return () => {
      stopWatching()
      cancelEnd?.()
    }
  }, [isStarted, showBall, navigation])

  return game
}
