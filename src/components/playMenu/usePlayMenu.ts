/*
 * Joins the parts of the play menu into one object for the screen: choices, preview, tempo, beat
 * and the start of the game. Choices and preview become active once the managers are ready and the
 * screen has focus. A press on play waits for the newest preview, lets the game be prepared and
 * only then navigates, while a ref keeps a second start or a reset out.
 */
import { useIsFocused } from '@react-navigation/native'
import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { typing } from '@/components/editor'
import { startManagers } from '@/components/playback'
import { useTapTempo } from '@/components/tapTempo'
import { Logger, messageOf, PreferencesManager } from '@/core'
import { type ScreenProps, useDesignTokens, usePreference } from '@/design'
import { consumeBeatLibraryEntryRoute, type GameMode, PatternManager, preparePatterns } from '@/game'
import { clock } from '@/platform/clock'
import { dialogs } from '@/platform/dialogs'
import { TapModeBPMTracker } from '@/playback'
import { awaitWords, KeywordManager, RhymeManager } from '@/words'
import { gameModeOf } from './gameSetup'
import { resetChoices } from './resetChoices'
import { startGame, TAG } from './startGame'
import { useGameChoices } from './useGameChoices'
import { useMenuBeat } from './useMenuBeat'
import { usePreview } from './usePreview'

const FAILURES: Record<GameMode, string> = {
  classic: 'Failed to start game',
  tap: 'Failed to start tap mode',
  endless: 'Failed to start endless mode',
}

/** The game is usually there sooner, and the button would only flicker. */
const SLOW_MS = 500

/**
 * Read for the first render, so a menu that opens again with everything loaded is ready at once.
 */
const arePrepared = () =>
  [KeywordManager, RhymeManager, PatternManager].every(manager => manager.getState().isInitialized)

/** True once there are words and patterns, or no hope for them. */
function useWords(): boolean {
  const [isReady, setReady] = useState(arePrepared)
  useEffect(() => {
    Logger.info(TAG, 'Initializing managers...')
    // A failure is only logged and the menu still becomes ready, since waiting on would leave it
    // blocked for good.
    Promise.all([startManagers(), awaitWords(), preparePatterns()])
      .then(() =>
        Logger.info(TAG, 'Managers initialized', {
          patterns: PatternManager.getPatterns().map(({ name }) => name),
          wordLists: KeywordManager.getAvailablePacks().map(({ name }) => name),
        }),
      )
      .catch(error => Logger.error(TAG, 'Failed to initialize managers', { error: messageOf(error) }))
      .finally(() => setReady(true))
  }, [])
  return isReady
}

/** A word list that another screen asks for. Its words are wanted, whatever the last game went without. */
function usePreselection({ navigation, route }: ScreenProps<'PlayMenu'>, showWords: () => void) {
  const { preselectWordListId: id, preselectWordListSource: source } = route.params ?? {}
  // The callback is new at each render; as an effect event it stays current without being a
  // dependency that would run the effect again.
  const showItsWords = useEffectEvent(showWords)
  useEffect(() => {
    if (!id) return
    showItsWords()
    void PreferencesManager.setPreference('game', 'customListsMode', source === 'local')
    void PreferencesManager.setPreference('game', 'wordList', id)
    // Clearing the params makes the request count once. The effect runs again with no id and
    // returns, so a later choice by the player is not overwritten.
    navigation.setParams({ preselectWordListId: undefined, preselectWordListSource: undefined })
  }, [id, source, navigation])
}

export type PlayMenu = ReturnType<typeof usePlayMenu>

/** What the player has set up for the next game, and the way into it. */
export function usePlayMenu(screen: ScreenProps<'PlayMenu'>) {
  const { navigation, route } = screen
  const gameMode = gameModeOf(route.params?.gameMode)
  const isFocused = useIsFocused()
  const isReady = useWords()
  const isActive = isReady && isFocused
  const choices = useGameChoices(isActive)
  // Turning words on also resets the fill mode, so it is done only if words or scheme are off.
  usePreselection(screen, () => choices.areWordsOff && choices.turnWordsOn())
  const preview = usePreview(choices.setup, isActive)
  const precision = usePreference('playback', 'bpmRounding') === '0.5' ? 0.5 : 1
  const tempo = useTapTempo({ precision, tag: TAG })
  const { hasBeat } = useMenuBeat(gameMode)
  // A ref changes at once, whereas state would still read false for a second press before the next
  // render.
  const isStarting = useRef(false)
  const [isOpening, setOpening] = useState(false)
  const [isLoading, setLoading] = useState(false)
  const isV2 = useDesignTokens().name === 'v2'

  const open: Record<GameMode, () => void> = {
    classic: () => navigation.navigate('LyrivoPlay'),
    endless: () => navigation.navigate('EndlessPlay'),
    tap: () => navigation.navigate('TapMode', { bpm: tempo.bpm ?? undefined }),
  }

  async function play() {
    if (isStarting.current) return
    isStarting.current = true
    setOpening(true)
    const cancelNotice = clock.after(SLOW_MS, () => setLoading(true))
    typing.report()
    // Asked anew at each use, as the player may leave during any of the waits.
    const isWanted = () => navigation.isFocused()
    try {
      // Waits for the words of the latest choice, because the gap on screen may still belong to
      // the one before. A partial gap does not stop the game; only one with no words at all does.
      if ((await preview.findGap())?.isWhole) return
      // Choices, mode and tempo are those of the render in which play was pressed, so later
      // changes do not reach this game.
      const canOpen = await startGame({ ...choices.setup, gameMode, bpm: tempo.bpm, isWanted })
      if (canOpen) open[gameMode]()
    } catch (error) {
      Logger.error(TAG, FAILURES[gameMode], { error: messageOf(error) })
      const message = 'Try again, or choose another beat or word list.'
      if (isWanted()) void dialogs.tell('The game could not start', message)
    } finally {
      // Runs after the early return and after errors too; without it the menu would stay locked.
      // Cancelling the notice before clearing the flag keeps a quick start from showing it late.
      isStarting.current = false
      setOpening(false)
      cancelNotice()
      setLoading(false)
    }
  }

  return {
    ...choices,
    gameMode,
    setGameMode: (mode: GameMode) => navigation.setParams({ gameMode: mode }),
    isReady,
    isFocused,
    preview,
    tempo: {
      ...tempo,
      clear() {
        // The tempo is held in two places, the hook and the tracker, and both have to be cleared.
        tempo.clear()
        TapModeBPMTracker.reset()
        Logger.debug(TAG, 'BPM reset')
      },
    },
    openLibrary() {
      const library = isV2 ? consumeBeatLibraryEntryRoute() : 'ChooseYourVibe'
      navigation.navigate(library, { fromPlayMenu: true })
    },
    canPlay: (gameMode === 'tap' || hasBeat) && !preview.gap?.isWhole,
    // A gap without a way does nothing here. Turning words off keeps the fill mode stored, while
    // the other ways lead to the screen where the cause can be changed.
    mendGap() {
      const way = preview.gap?.way
      if (way === 'turn-words-off') choices.setFillMode(null)
      else if (way) navigation.navigate(way === 'open-filter' ? 'ContentFilterSettings' : 'MyContent')
    },
    play: () => void play(),
    /** The game is the one that stood there at "Play": nothing of it can be changed any more. */
    isOpening,
    /** It takes longer than a moment: its beat has to be fetched first, say. */
    isLoading,
    async reset() {
      // A reset during a start would change the settings under a game that is already being built.
      if (isStarting.current) return
      if (await resetChoices()) navigation.setParams({ gameMode: 'classic' })
    },
  }
}
