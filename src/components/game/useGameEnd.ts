/*
 * Runs what happens once a game is over: it counts the game when the screen mounts, halts the beat
 * close to its end, and hands the screen a snapshot of the game with three ways out. Both replays
 * end in `playAgain`, which rewinds the beat before it replaces the screen; the way back gives the
 * beat up first and then resets to the menu. Two refs tie these paths to the `beforeRemove`
 * listener: `isLeaving` blocks further presses, and `hasGoneBack` marks that the sound is already
 * given back, so the listener does not do it twice.
 */
import { type NavigationAction, useNavigation } from '@react-navigation/native'
import { useEffect, useRef, useState } from 'react'
import { playbackActions } from '@/components/playback'
import { replaceLostList } from '@/components/playMenu'
import { EventBus, Logger, messageOf } from '@/core'
import { getEffectiveDesignVersion, type ScreenProps } from '@/design'
import { GamePatternService, GameStateManager, type GameStateSnapshot, StatsManager } from '@/game'
import { safekeeping } from '@/platform/safekeeping'
import { storeReview } from '@/platform/storeReview'
import { giveSoundBack, PlaybackManager } from '@/playback'
import { leaveGame } from './leaveGame'

const TAGS = { v1: '[GameEndScreen]', v2: '[GameEndScreenV2]' }
const tag = () => TAGS[getEffectiveDesignVersion()]
const GAMES_BEFORE_REVIEW = 5
const END_MARGIN_MS = 500

type Navigation = ScreenProps<'GameEnd'>['navigation']

/** A beat that will not pause or move must not keep the player here. */
async function quietly(action: () => Promise<void>) {
  try {
    await action()
  } catch (error) {
    Logger.warn(tag(), 'The beat did not follow', { error: messageOf(error) })
  }
}

async function seekToStart() {
  await quietly(playbackActions.pause)
  // The start position is read when this step runs, after the pause and after `playAgain` has
  // prepared the replay.
  await quietly(() => playbackActions.seekMs(GameStateManager.getState().startPositionMs))
}

async function askForReview() {
  const { gamesCompleted, hasShownReviewPrompt } = StatsManager.getState()
  // With 4 games completed this returns; from 5 on it goes on, unless the prompt has been shown
  // before.
  if (gamesCompleted < GAMES_BEFORE_REVIEW || hasShownReviewPrompt) return
  if (!(await storeReview.isAvailable().catch(() => false))) return
  // Stored before the popup is asked for, so a failed write means no popup. An unavailable store
  // returns above this line and leaves the flag unset, so a later game can try again.
  await StatsManager.setHasShownReviewPrompt(true)
  EventBus.emit('SHOW_REVIEW_POPUP')
}

/** The beat may take a while, and nobody waits for it. */
async function giveBeatBack(action?: NavigationAction) {
  void quietly(() => leaveGame(action))
  await askForReview() // later it could cover the next game
  Logger.info(tag(), 'Returning to menu - beat restarted from beginning, game mode disabled')
}

export function lengthOfGame({
  totalBars,
  msPerBar,
  startPositionMs,
  endPositionMs,
}: GameStateSnapshot): number {
  // 16 bars of 2000 ms give 32000. A product of 0 is falsy, so the span between the two positions
  // counts instead, held at 0 should the end lie before the start.
  return totalBars * msPerBar || Math.max(0, endPositionMs - startPositionMs)
}

/** Counts the game, and leads on: the same words, new words, or the menu. */
export function useGameEnd() {
  const navigation = useNavigation<Navigation>()
  // The getter is passed as an initialiser and runs once, so the screen keeps the finished game's
  // values even when a replay changes the manager's state.
  const [game] = useState(GameStateManager.getState)
  const isLeaving = useRef(false)
  const hasGoneBack = useRef(false)

  useEffect(() => {
    void StatsManager.incrementGamesCompleted().then(safekeeping.ask)
    let hasEnded = false
    // It may have run out before this screen came.
    const stopWatching = PlaybackManager.subscribe(({ positionMs, durationMs }) => {
      // At 180000 ms the position 179500 still returns, while 179501 counts as the end. A duration
      // of 0 means nothing to measure; without that check 0 - 0 would pass for an end.
      if (hasEnded || !durationMs || durationMs - positionMs >= END_MARGIN_MS) return
      hasEnded = true
      const place = { positionMs, durationMs }
      Logger.info(tag(), 'Beat reached natural end, stopping and seeking to position 0', place)
      void quietly(playbackActions.pause).then(() => quietly(() => playbackActions.seekMs(0)))
    })
    const stopListening = navigation.addListener('beforeRemove', ({ data: { action } }) => {
      if (action.type === 'REPLACE') return // the next round
      if (!hasGoneBack.current) void giveBeatBack(action)
      isLeaving.current = true
      hasGoneBack.current = true
    })
    return () => {
      stopWatching()
      stopListening()
    }
  }, [navigation])

  const toMenu = () => {
    if (navigation.isFocused()) {
      // The reset removes this screen and so fires `beforeRemove`; callers set `hasGoneBack`
      // beforehand to keep the listener from giving the beat back again.
      navigation.reset({ index: 1, routes: [{ name: 'HomeMenu' }, { name: 'PlayMenu' }] })
    } else isLeaving.current = hasGoneBack.current = false // the player looks at something else by now
  }

  /** A second press while the first is on its way does nothing. */
  const once = (leave: () => Promise<void>) => () => {
    if (isLeaving.current) return
    isLeaving.current = true
    void leave()
  }

  const playAgain = async () => {
    GameStateManager.prepareReplaySameWords()
    await seekToStart()
    if (navigation.isFocused()) navigation.replace('LyrivoPlay')
    else isLeaving.current = hasGoneBack.current // the player looks at something else first
  }

  const replaySameWords = once(() => {
    Logger.info(tag(), 'Replay with same words - navigating to fresh game')
    return playAgain()
  })

  const replayNewWords = once(async () => {
    const { rhymeScheme, fillMode, totalBars } = GameStateManager.getState()
    try {
      replaceLostList()
      const pattern = await GamePatternService.buildGamePattern({
        rhymeScheme,
        fillMode,
        totalBars,
        startBar: 1,
      })
      // Building the pattern takes time, and the player may have left meanwhile. Going on would
      // write a pattern into a game that is already given up.
      if (hasGoneBack.current) return
      GameStateManager.setPattern(pattern)
      const details = { rhymeScheme, fillMode, totalBars }
      Logger.info(tag(), 'Replay with new words - navigating to fresh game', details)
      await playAgain()
    } catch (error) {
      Logger.error(tag(), 'Failed to replay with new words', { error: messageOf(error) })
      if (hasGoneBack.current) return
      GameStateManager.prepareReplayNewWords()
      hasGoneBack.current = true
      void quietly(() => giveSoundBack('game'))
      toMenu()
    }
  })

  const backToMenu = once(async () => {
    hasGoneBack.current = true
    await giveBeatBack()
    toMenu()
  })

  return { game, replaySameWords, replayNewWords, backToMenu }
}
