import { readRound } from '@/components/game'
import { playbackActions } from '@/components/playback'
import { Logger, messageOf } from '@/core'
import { GamePatternService, GameStateManager, PatternBuilder, planRound, type RoundTiming } from '@/game'
import { clock } from '@/platform/clock'
import {
  BeatPlayerOrchestrator,
  engineSlot,
  PlaybackManager,
  QueueManager,
  type Track,
  trackAddress,
} from '@/playback'

const TAG = '[EndlessPlayScreen]'
const WATCH_MS = 100

interface Stage {
  showBall(isShown: boolean): void
  /** The next beat is on its way. */
  setChanging(isChanging: boolean): void
  /** None of the queue's beats can be played. */
  onSilence(): void
}

const currentBeat = () => QueueManager.getCurrentTrack()?.beatId
const isCurrent = (track: Track) => QueueManager.getCurrentTrack() === track

/** Leads from game to game: a new one begins when a beat's game is over, and when the player changes the beat. */
export class EndlessRun {
  private isStopped = false
  private isChanging = false
  private cancelEnd: (() => void) | null = null
  private readonly stopWatching = clock.every(WATCH_MS, () => this.watch())

  constructor(
    private readonly stage: Stage,
    /** For which the game was made. */
    private beatId = currentBeat(),
  ) {}

  stop(): void {
    this.isStopped = true
    this.stopWatching()
    this.cancelEnd?.()
  }

  private watch() {
    if (this.isChanging) return
    if (currentBeat() !== this.beatId) return void this.change(() => this.follow())
    const round = this.cancelEnd ? null : readRound(GameStateManager.getState())
    if (!round) return
    this.stage.showBall(!round.isOver)
    if (!round.isOver) return
    decodeNext()
    this.cancelEnd = clock.after(GameStateManager.getMsPerBeat(), () => this.end())
  }

  /** The last beat has been heard, unless the player has paused, gone back in it or changed the beat. */
  private end() {
    this.cancelEnd = null
    if (currentBeat() !== this.beatId) return
    if (readRound(GameStateManager.getState())?.isOver) void this.change(() => this.moveOn())
  }

  private async change(run: () => Promise<void>) {
    this.isChanging = true
    this.stage.setChanging(true)
    this.cancelEnd?.()
    this.cancelEnd = null
    this.stage.showBall(false)
    try {
      await run()
    } catch (error) {
      Logger.error(TAG, 'Beat transition error', { error: messageOf(error) })
    } finally {
      this.isChanging = false
      this.stage.setChanging(false)
    }
  }

  /** Beats that cannot be loaded are passed over; after the last one comes the first. */
  private async moveOn() {
    await playbackActions.pause()
    for (let left = QueueManager.getState().queue.length; left > 0 && !this.isStopped; left--) {
      const track = QueueManager.next()
      if (!track) break
      const isLoaded = await BeatPlayerOrchestrator.reloadCurrentTrack().catch(() => false) // logged there
      if (this.isStopped || !isCurrent(track)) return
      if (isLoaded) return this.playGameOn(track)
    }
    if (this.isStopped) return
    this.stop()
    this.stage.onSilence()
  }

  private async playGameOn(track: Track) {
    try {
      const round = await this.makeGame(track)
      if (round) await playbackActions.seekMs(round.startPositionMs)
    } finally {
      if (!this.isStopped && isCurrent(track)) await playbackActions.play()
    }
  }

  /** The player has changed the beat, which goes on from where it is. */
  private async follow() {
    const track = QueueManager.getCurrentTrack()
    const isLoaded = await BeatPlayerOrchestrator.loadCurrentTrack().catch(() => false) // logged there
    if (this.isStopped || !track || !isCurrent(track)) return
    if (isLoaded) await this.makeGame(track)
    else await this.moveOn()
  }

  /** Answers null when the game is not wanted any more. */
  private async makeGame(track: Track): Promise<RoundTiming | null> {
    this.beatId = track.beatId
    const round = planRound(track, PlaybackManager.getDurationMs())
    const { patternId, fillMode, packId } = GameStateManager.getState()
    const request = { patternId, fillMode, packId: packId ?? undefined, totalBars: round.totalBars }
    const pattern = await GamePatternService.buildGamePattern(request)
    if (this.isStopped || !isCurrent(track)) return null
    GameStateManager.setBeatInfo(round)
    GameStateManager.setPattern(pattern)
    PatternBuilder.setPattern(pattern)
    this.stage.showBall(true)
    Logger.info(TAG, 'Beat transition complete', { beatId: track.beatId, ...round })
    return round
  }
}

/** Decoding holds the page up for a moment, so it waits until the rows and the ball have come to rest. */
function decodeNext() {
  const address = trackAddress(QueueManager.peekNext())
  if (address) void engineSlot.current?.preloadNext?.(address)
}
