import { beginChoice, playbackActions } from '@/components/playback'
import { AnalyticsManager, Logger } from '@/core'
import { DynamicPatternService, type GameMode, GamePatternService, GameStateManager, planRound } from '@/game'
import { BeatPlayerOrchestrator, PlaybackManager, QueueManager, TapModeBPMTracker } from '@/playback'
import { type GameSetup, holdSetup } from './gameSetup'

export const TAG = '[PlayMenuScreen]'
/** Words that are there before tap play opens. */
const FIRST_TAP_BARS = 16

interface Start extends GameSetup {
  gameMode: GameMode
  /** Of tap play. */
  bpm: number | null
  /** False once the player has gone elsewhere: the game is then not theirs any more. */
  isWanted: () => boolean
}

/** Hands the chosen game over to its screen. Answers whether that screen can open. */
export async function startGame({ gameMode, bpm, isWanted, ...setup }: Start): Promise<boolean> {
  const { patternId, fillMode } = setup
  beginChoice() // a beat that is still on its way comes too late
  AnalyticsManager.track('game_session_started', {
    game_mode: gameMode,
    pattern_id: patternId,
    fill_mode: fillMode,
  })
  holdSetup(gameMode, setup)
  return gameMode === 'tap' ? startTapPlay(setup, bpm, isWanted) : startOnBeat(gameMode, setup, isWanted)
}

async function startTapPlay(setup: GameSetup, bpm: number | null, isWanted: Start['isWanted']) {
  DynamicPatternService.configure(setup)
  if (bpm !== null) {
    TapModeBPMTracker.setBPM(bpm)
    await DynamicPatternService.preGenerateInitialBars(FIRST_TAP_BARS)
  }
  Logger.info(TAG, 'Starting Tap Mode', { bpm: bpm ?? 'not set', ...setup })
  return isWanted()
}

async function startOnBeat(
  gameMode: GameMode,
  setup: GameSetup,
  isWanted: Start['isWanted'],
): Promise<boolean> {
  const track = QueueManager.getCurrentTrack()
  if (!track) {
    Logger.warn(TAG, 'No beat selected')
    return false
  }
  if (!(await playbackActions.bringCurrentBeat())) return false
  // The player may have pressed play right after choosing another beat.
  if (!(await BeatPlayerOrchestrator.loadCurrentTrack())) throw new Error('The beat cannot be loaded')
  const round = planRound(track, PlaybackManager.getDurationMs())
  const pattern = await GamePatternService.buildGamePattern({ ...setup, totalBars: round.totalBars })
  if (!isWanted()) return false
  // The beat has come to its end meanwhile: the game is to fit the one that sounds now.
  if (QueueManager.getCurrentTrack() !== track) return startOnBeat(gameMode, setup, isWanted)

  GameStateManager.setBeatInfo(round)
  GameStateManager.setPattern(pattern)
  const { totalBars, startPositionMs, endPositionMs } = round
  const details = { totalBars, startPositionMs, endPositionMs }
  if (gameMode === 'classic') {
    const { patternId, fillMode } = setup
    Logger.info(TAG, 'Starting Classic game', { patternId, fillMode, ...details })
  } else {
    const slots = pattern.slots.length
    Logger.info(TAG, 'Pre-generated Endless pattern', { totalBars, slots, endPositionMs })
    Logger.info(TAG, 'Starting Endless Mode (pattern pre-generated)', { slots, ...details })
  }
  await playbackActions.seekMs(round.startPositionMs)
  return isWanted()
}
