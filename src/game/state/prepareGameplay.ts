import { Logger } from '@/core'
import { clock } from '@/platform/clock'
import { dialogs } from '@/platform/dialogs'
import { transition } from '@/platform/transition'
import { BPMTracker, LoopbackManager, LoopManager, PlaybackManager, QueueManager } from '@/playback'
import { PatternBuilder } from '../patterns/PatternBuilder'
import { VisualizerManager } from '../visualizer/VisualizerManager'
import { type GameMode, GameStateManager, type GameStateSnapshot } from './GameStateManager'
import { whySilent } from './whySilent'

const READY_LIMIT_MS = 10_000
/** Lets the first frames pass before the sound starts. */
const SETTLE_MS = 500
const START_OFFSET_MS = 20

interface GameStart {
  mode: GameMode
  /** Tap play has no beat and leaves them out. */
  actions?: { pause(): Promise<void>; playAtPosition(positionMs: number): Promise<void> }
  gameState: Pick<GameStateSnapshot, 'startPositionMs' | 'currentPattern'>
  visualizerReadyPromise: Promise<unknown>
  /** True as soon as the screen has gone. */
  unmountedRef?: { readonly current: boolean }
  onAbort?: () => void
  onShowBall?: (isShown: boolean) => void
}

/** Starts a game in time with its beat, once the grid can draw. Answers whether the game is on. */
export async function prepareGameplay({
  mode,
  actions,
  gameState,
  visualizerReadyPromise,
  unmountedRef,
  onAbort,
  onShowBall,
}: GameStart): Promise<boolean> {
  const tag = `[GameStartup:${mode}]`
  const isGone = () => {
    if (unmountedRef?.current) Logger.warn(tag, 'Aborted — component unmounted during startup')
    return unmountedRef?.current ?? false
  }
  const beat = mode === 'tap' ? undefined : actions
  const startMs = (gameState.startPositionMs || 0) + START_OFFSET_MS

  if (beat) {
    BPMTracker.waitAt(startMs)
    await beat.pause()
    if (isGone()) return false
    // One that was left on would never let the game end.
    LoopbackManager.deactivate('game_started')
    LoopManager.disableLoop()
    if (gameState.currentPattern) PatternBuilder.setPattern(gameState.currentPattern)
  }
  if (!VisualizerManager.isInitialized()) VisualizerManager.initialize()

  await transition.finished()
  if (isGone()) return false
  const isReady = await Promise.race([
    visualizerReadyPromise.then(() => true),
    clock.sleep(READY_LIMIT_MS).then(() => false),
  ])
  if (isGone()) return false
  if (!isReady) {
    Logger.error(tag, 'Visualizer did not become ready within 10s — aborting')
    onAbort?.()
    return false
  }
  await clock.sleep(SETTLE_MS)
  if (isGone()) return false

  if (beat) {
    const start = beat.playAtPosition(startMs)
    const hasSound = await start.then(
      () => true,
      () => false, // logged by the player
    )
    if (isGone()) return false
    if (!hasSound || !isBeatLoaded()) {
      Logger.error(tag, 'The beat cannot be heard — aborting')
      await beat.pause()
      void whySilent().then(dialogs.ask)
      onAbort?.()
      return false
    }
  }
  onShowBall?.(true)
  if (beat) GameStateManager.startGame()
  return true
}

/** The player skips a beat whose file is missing, and says nothing. */
function isBeatLoaded(): boolean {
  const loaded = PlaybackManager.getCurrentTrack()
  return loaded !== null && loaded.beatId === QueueManager.getCurrentTrack()?.beatId
}
