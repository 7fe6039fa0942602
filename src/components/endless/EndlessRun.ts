import { readRound } from '@/components/game'
import { playbackActions } from '@/components/playback'
import { replaceLostList } from '@/components/playMenu'
import { Logger, messageOf } from '@/core'
import { GamePatternService, GameStateManager, PatternBuilder, planRound, type RoundTiming } from '@/game'
import { clock, painted } from '@/platform/clock'
import {
  BeatPlayerOrchestrator,
  engineSlot,
  MetadataService,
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

/** What the log says of a beat that follows by itself, and of one that the player has chosen. */
const LOGGED = {
  next: {
    metadata: 'New beat metadata',
    timing: 'New beat timing calculated',
    pattern: 'New pattern generated',
    complete: 'Beat transition complete',
  },
  chosen: {
    metadata: 'External track metadata',
    timing: 'External track timing calculated',
    pattern: 'External track pattern generated',
    complete: 'External track change complete',
  },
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
  ) {
    const { startPositionMs, endPositionMs } = GameStateManager.getState()
    Logger.info(TAG, 'Game started', { startPositionMs, endPositionMs, trackId: beatId })
    decodeNext()
  }

  stop(): void {
    this.isStopped = true
    this.stopWatching()
    this.cancelEnd?.()
  }

  private watch() {
    if (this.isChanging) return
    if (currentBeat() !== this.beatId) {
      Logger.info(TAG, 'Track changed externally', { oldId: this.beatId, newId: currentBeat() })
      return void this.change(() => this.follow(), 'External track change error')
    }
    const round = this.cancelEnd ? null : readRound(GameStateManager.getState())
    if (!round) return
    this.stage.showBall(!round.isOver)
    if (!round.isOver) return
    const { endPositionMs } = GameStateManager.getState()
    Logger.info(TAG, 'Beat end reached', { currentPositionMs: round.positionMs, endPositionMs })
    decodeNext() // the queue may have changed
    this.cancelEnd = clock.after(GameStateManager.getMsPerBeat(), () => this.end())
  }

  /** The last beat has been heard, unless the player has paused, gone back in it or changed the beat. */
  private end() {
    this.cancelEnd = null
    if (currentBeat() !== this.beatId) return
    if (!readRound(GameStateManager.getState())?.isOver) return
    Logger.info(TAG, 'Beat ending - transitioning to next beat')
    void this.change(() => this.moveOn(), 'Beat transition error')
  }

  private async change(run: () => Promise<void>, failure: string) {
    this.isChanging = true
    this.stage.setChanging(true)
    this.cancelEnd?.()
    this.cancelEnd = null
    this.stage.showBall(false)
    try {
      await run()
    } catch (error) {
      Logger.error(TAG, failure, { error: messageOf(error) })
    } finally {
      this.isChanging = false
      this.stage.setChanging(false)
      if (!this.isStopped) decodeNext()
    }
  }

  /** Beats that cannot be loaded are passed over; after the last one comes the first. */
  private async moveOn() {
    await playbackActions.pause()
    Logger.info(TAG, 'Starting transition', { oldDurationMs: PlaybackManager.getDurationMs() })
    // The beat that has just played may stand in front of the queue.
    for (let left = QueueManager.getState().queue.length + 1; left > 0 && !this.isStopped; left--) {
      const track = QueueManager.next()
      if (!track) {
        Logger.error(TAG, 'No track after next() - exiting')
        break
      }
      const isLoaded = await BeatPlayerOrchestrator.reloadCurrentTrack().catch(() => false) // logged there
      if (this.isStopped || !isCurrent(track)) return
      if (!isLoaded) continue
      Logger.info(TAG, 'Transitioned to next beat', { beatId: track.beatId, title: track.beatTitle })
      return this.playGameOn(track)
    }
    if (this.isStopped) return
    this.stop()
    this.stage.onSilence()
  }

  private async playGameOn(track: Track) {
    const play = async () => {
      if (!this.isStopped && isCurrent(track)) await playbackActions.play()
    }
    try {
      const round = await this.makeGame(track, LOGGED.next)
      if (round) {
        await playbackActions.seekMs(round.startPositionMs)
        await painted() // drawing all new words would hold up the ball
      }
    } catch (error) {
      await play().catch(() => Logger.warn(TAG, 'Failed to resume after transition error'))
      throw error
    }
    await play()
  }

  /** The player has changed the beat, which goes on from where it is. */
  private async follow() {
    const track = QueueManager.getCurrentTrack()
    Logger.info(TAG, 'External track change detected - regenerating pattern', {
      newTrackId: track?.beatId,
      title: track?.beatTitle,
    })
    const isLoaded = await BeatPlayerOrchestrator.loadCurrentTrack().catch(() => false) // logged there
    if (this.isStopped || !track || !isCurrent(track)) return
    if (isLoaded) await this.makeGame(track, LOGGED.chosen)
    else await this.moveOn()
  }

  /** Answers null when the game is not wanted any more. */
  private async makeGame(track: Track, logged: (typeof LOGGED)['next']): Promise<RoundTiming | null> {
    this.beatId = track.beatId
    Logger.info(TAG, logged.metadata, MetadataService.getMetadata(track))
    const round = planRound(track, PlaybackManager.getDurationMs())
    const { totalBars, startPositionMs, endPositionMs } = round
    Logger.info(TAG, logged.timing, { totalBars, startPositionMs, endPositionMs })
    replaceLostList()
    const { patternId, fillMode, packId } = GameStateManager.getState()
    const request = { patternId, fillMode, packId: packId ?? undefined, totalBars: round.totalBars }
    const pattern = await GamePatternService.buildGamePattern(request)
    if (this.isStopped || !isCurrent(track)) return null
    Logger.info(TAG, logged.pattern, { slots: pattern.slots.length })
    GameStateManager.setBeatInfo(round)
    GameStateManager.setPattern(pattern)
    PatternBuilder.setPattern(pattern)
    this.stage.showBall(true)
    Logger.info(TAG, logged.complete, { trackId: track.beatId })
    return round
  }
}

/** While a game lasts, so that the player hears the next beat at once, and may skip this one. */
function decodeNext() {
  const address = trackAddress(QueueManager.peekNext())
  if (address) void engineSlot.current?.preloadNext?.(address)
}
