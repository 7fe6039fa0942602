/*
 * Keeps one shared snapshot of the player's choices, the round's timing, the words and the phase,
 * and announces changes of choice and phase on the event bus. Choices and timing are set first,
 * `setPattern` then stores the words together with the choices behind them, and `startGame`
 * refuses to run without them. After that the phase moves to ended or back to the menu, and a
 * replay either keeps the words or drops them. State is stored before the matching event goes out,
 * so a handler that reads the manager finds the new values.
 */
import { EventBus, Logger, Store } from '@/core'
import { BEATS_PER_BAR } from '@/playback'
import { FILL_MODES, type FillMode } from '../patterns/fillModes'
import { PatternManager } from '../patterns/PatternManager'
import type { GamePattern } from '../patterns/types'

const TAG = '[GameStateManager]'

/**
 * The types below are derived from these objects, and `setGameMode` checks against their values,
 * so a mode added here is accepted there too.
 */
export const GAME_STATES = { MENU: 'menu', PLAYING: 'playing', ENDED: 'ended' } as const
export const GAME_MODES = { CLASSIC: 'classic', TAP: 'tap', ENDLESS: 'endless' } as const
type GamePhase = (typeof GAME_STATES)[keyof typeof GAME_STATES]
export type GameMode = (typeof GAME_MODES)[keyof typeof GAME_MODES]

/** When a game begins and ends in the beat's sound. */
export interface RoundTiming {
  totalBars: number
  startPositionMs: number
  /**
   * A position in the sound, not a length: a start at 8000 with 23 bars of 3428.57 ms ends at
   * 86857.
   */
  endPositionMs: number
  msPerBeat: number
  msPerBar: number
}

export interface GameStateSnapshot extends RoundTiming {
  patternId: string
  /** The chosen pattern's display name. */
  rhymeScheme: string
  fillMode: FillMode
  packId: string | null
  gameMode: GameMode
  currentPattern: GamePattern | null
  /** The choice that `currentPattern` was made from. */
  patternConfig: Pick<GameStateSnapshot, 'patternId' | 'rhymeScheme' | 'fillMode' | 'totalBars'> | null
  gameState: GamePhase
  tapBpm: number | null
}

/**
 * Names every field of the snapshot, because `reset` passes it to `change` and a field left out
 * would not be given a starting value there.
 */
const INITIAL: GameStateSnapshot = {
  patternId: 'aabb',
  rhymeScheme: 'AABB',
  fillMode: 'setup-punchline',
  packId: null,
  gameMode: GAME_MODES.CLASSIC,
  currentPattern: null,
  patternConfig: null,
  gameState: GAME_STATES.MENU,
  totalBars: 16,
  startPositionMs: 0,
  endPositionMs: 0,
  msPerBeat: 0,
  msPerBar: 0,
  tapBpm: null,
}

/** The game that is being set up or played. */
class Manager extends Store<GameStateSnapshot> {
  private autoPlayRequested = false

  constructor() {
    super(TAG, INITIAL, { later: 'Listener error' })
  }

  /**
   * An id that `PatternManager` does not know is still stored; its name is then the id in
   * capitals, "aabb" giving "AABB".
   */
  setSelectedPattern(patternId: string): void {
    const rhymeScheme = PatternManager.getPattern(patternId)?.name || patternId.toUpperCase()
    this.change({ patternId, rhymeScheme })
    EventBus.emit('GAME_PATTERN_SELECTED', { patternId })
  }

  getAvailablePatterns() {
    const patterns = PatternManager.getPatterns().map(({ id, name, difficulty }) => ({
      id,
      name,
      difficulty,
    }))
    // With no patterns at hand the list still offers one entry, the same id that the initial state
    // has selected.
    return patterns.length ? patterns : [{ id: 'aabb', name: 'AABB', difficulty: 1 }]
  }

  /**
   * Null as long as the selected id is not among the loaded patterns, which can be so for the
   * initial one.
   */
  getSelectedFirebasePattern() {
    return PatternManager.getPattern(this.state.patternId) ?? null
  }

  setRhymeScheme(rhymeScheme: string): void {
    this.change({ rhymeScheme })
    EventBus.emit('GAME_RHYME_SCHEME_CHANGED', { scheme: rhymeScheme })
  }

  setFillMode(mode: string): void {
    // Widened to plain strings so that `includes` takes any input; passing this check is what
    // justifies the cast below.
    const valid: readonly string[] = Object.values(FILL_MODES)
    if (!valid.includes(mode)) {
      Logger.warn(TAG, 'Invalid fill mode', { mode, valid })
      return
    }
    this.change({ fillMode: mode as FillMode })
    EventBus.emit('GAME_FILL_MODE_CHANGED', { mode })
  }

  setPackId(packId: string | null = null): void {
    this.change({ packId })
    EventBus.emit('GAME_PACK_ID_CHANGED', { packId })
  }

  /**
   * An unknown mode leaves the state as it was and sends no event, only a warning.
   */
  setGameMode(mode: string): void {
    const valid: readonly string[] = Object.values(GAME_MODES)
    if (!valid.includes(mode)) {
      Logger.warn(TAG, 'Invalid game mode', { mode, valid })
      return
    }
    this.change({ gameMode: mode as GameMode })
    EventBus.emit('GAME_MODE_CHANGED', { mode })
  }

  /**
   * Arrow properties keep their `this`, so these getters can be handed on as bare functions.
   */
  getGameMode = (): GameMode => this.state.gameMode
  /**
   * True for tap play as well as for endless: whatever is not classic.
   */
  isEndlessMode = (): boolean => this.state.gameMode !== GAME_MODES.CLASSIC

  /**
   * A tempo of 120 gives 500 ms per beat and 2000 per bar. Null or 0 sets both to 0 instead of
   * dividing by zero. It overwrites the same two fields as `setBeatInfo`, so the later call wins.
   */
  setTapBpm(tapBpm: number | null): void {
    const msPerBeat = tapBpm ? 60_000 / tapBpm : 0
    this.change({ tapBpm, msPerBeat, msPerBar: BEATS_PER_BAR * msPerBeat })
  }

  setBeatInfo({ totalBars, startPositionMs, endPositionMs, msPerBeat, msPerBar }: RoundTiming): void {
    this.change({ totalBars, startPositionMs, endPositionMs, msPerBeat, msPerBar })
  }

  setPattern(currentPattern: GamePattern): void {
    // The choices are copied as they stand now, so set them before the words. A later change of
    // choice leaves this copy alone, which lets the two be compared.
    const { patternId, rhymeScheme, fillMode, totalBars } = this.state
    this.change({ currentPattern, patternConfig: { patternId, rhymeScheme, fillMode, totalBars } })
    EventBus.emit('GAME_PATTERN_SET', { pattern: currentPattern })
  }

  clearPattern(): void {
    this.change({ currentPattern: null, patternConfig: null })
  }

  startGame(): boolean {
    if (!this.state.currentPattern) {
      Logger.error(TAG, 'Cannot start game without pattern')
      return false
    }
    this.change({ gameState: GAME_STATES.PLAYING })
    EventBus.emit('GAME_STARTED', { scheme: this.state.rhymeScheme, fillMode: this.state.fillMode })
    return true
  }

  endGame(): void {
    this.change({ gameState: GAME_STATES.ENDED })
    EventBus.emit('GAME_ENDED')
  }

  /**
   * The words stay in place, so a new start is possible without laying them out again.
   */
  returnToMenu(): void {
    this.change({ gameState: GAME_STATES.MENU })
    EventBus.emit('GAME_RETURNED_TO_MENU')
  }

  /** Asks the play menu to let the beat play on when it is shown again. */
  requestMenuAutoPlay(): void {
    this.autoPlayRequested = true
  }

  /**
   * Reading clears the request, so one request is answered with true once. It lives outside the
   * snapshot, and `reset` does not touch it.
   */
  consumeMenuAutoPlayRequest(): boolean {
    const wasRequested = this.autoPlayRequested
    this.autoPlayRequested = false
    return wasRequested
  }

  isPlaying = (): boolean => this.state.gameState === GAME_STATES.PLAYING
  hasEnded = (): boolean => this.state.gameState === GAME_STATES.ENDED

  prepareReplaySameWords(): void {
    this.change({ gameState: GAME_STATES.MENU })
    EventBus.emit('GAME_REPLAY_PREPARED', { type: 'same-words' })
  }

  /**
   * `startGame` returns false after this until `setPattern` has supplied new words.
   */
  prepareReplayNewWords(): void {
    this.change({ gameState: GAME_STATES.MENU, currentPattern: null })
    EventBus.emit('GAME_REPLAY_PREPARED', { type: 'new-words' })
  }

  getEndPositionMs = (): number => this.state.endPositionMs
  getMsPerBeat = (): number => this.state.msPerBeat

  reset(): void {
    this.change(INITIAL)
  }
}

export const GameStateManager = new Manager()
