import { holdSetup, readSetup, replaceLostList } from '@/components/playMenu'
import { Logger, messageOf, unawaited } from '@/core'
import { DynamicPatternService, GameStateManager, preparePatterns, VisualizerManager } from '@/game'
import { BEATS_PER_BAR, barOfBeat, giveSoundBack, TapModeBPMTracker, takeSound } from '@/playback'
import { prepareWords } from '@/words'

const TAG = '[TapModeScreen]'
/** Up to here words are made before anybody plays, and some way on. */
const FIRST_BARS = 8

/** One visit to tap play: the tapped clock, and words that keep ahead of it. */
export class TapSession {
  private bpm: number | null = null
  /** Coming back to the screen lets the clock run on from then on. */
  private isPrimed = false
  private isInFront = false
  private isOver = false
  private setUp: Promise<void> = Promise.resolve()
  private stopFollowing = () => {}

  /** With a tempo the clock rests on the very first beat until somebody presses play. */
  open(bpm: number | null): void {
    unawaited(takeSound('tapPlay'))
    if (!VisualizerManager.isInitialized()) VisualizerManager.initialize()
    VisualizerManager.setTapMode(true)
    DynamicPatternService.setTapMode(true)
    this.setUp = this.prepare()
    this.stopFollowing = TapModeBPMTracker.subscribe(({ isActive, currentBarInt }) => {
      if (isActive) void this.reachPast(currentBarInt)
    })
    Logger.info(TAG, 'Initialized', { bpmFromParams: bpm })
    if (!bpm) return
    Logger.info(TAG, 'Entering paused at 1/1 with BPM from PlayMenu', { bpm })
    TapModeBPMTracker.reset()
    this.takeTempo(bpm)
    void this.reachPast(FIRST_BARS)
  }

  close(): void {
    this.isOver = true
    unawaited(giveSoundBack('tapPlay'))
    this.stopFollowing()
    TapModeBPMTracker.pause()
    VisualizerManager.setTapMode(false)
    DynamicPatternService.setTapMode(false)
    DynamicPatternService.reset()
  }

  comeToFront(): void {
    this.isInFront = true
    if (!this.isPrimed || this.bpm === null) return
    Logger.debug(TAG, 'Resuming tracker on focus')
    TapModeBPMTracker.start()
  }

  leaveFront(): void {
    this.isInFront = false
    TapModeBPMTracker.pause()
  }

  /** Null takes the tempo away. */
  setTempo(bpm: number | null): void {
    if (bpm === null) {
      this.bpm = null
      TapModeBPMTracker.pause()
      return
    }
    this.takeTempo(bpm)
    if (this.isPrimed) return
    this.isPrimed = true
    void this.reachPast(TapModeBPMTracker.getState().currentBarInt)
  }

  async play(): Promise<void> {
    if (!this.isPrimed) await this.reachPast(TapModeBPMTracker.getState().currentBarInt)
    if (this.isOver || !this.isInFront || this.bpm === null) return
    this.isPrimed = true
    TapModeBPMTracker.start()
  }

  /** Playing goes on from the first beat of this bar. */
  pause(): void {
    TapModeBPMTracker.pause()
    TapModeBPMTracker.seekToBeat(TapModeBPMTracker.getState().currentBarInt)
  }

  async takeNewWords(): Promise<void> {
    TapModeBPMTracker.reset()
    DynamicPatternService.reset()
    replaceLostList()
    configureWords()
    await this.reachPast(FIRST_BARS, 'Failed to regenerate words')
  }

  /** The player's settings are the menu's choices too, so it is the same game from wherever this was opened. */
  private async prepare() {
    await Promise.all([prepareWords(), preparePatterns()])
    if (this.isOver) return
    holdSetup('tap', readSetup())
    configureWords()
  }

  private async reachPast(bar: number, failure = 'Failed to ensure bars') {
    try {
      await this.setUp
      if (!this.isOver) await DynamicPatternService.ensureBarsAvailable(bar)
    } catch (error) {
      Logger.error(TAG, failure, { error: messageOf(error) })
    }
  }

  /** Another tempo moves nobody to another bar. */
  private takeTempo(bpm: number) {
    this.bpm = bpm
    const beat = TapModeBPMTracker.readBeat() ?? 0
    const bar = barOfBeat(beat)
    TapModeBPMTracker.setBPM(bpm)
    TapModeBPMTracker.seekToBeat(bar, 1 + beat - (bar - 1) * BEATS_PER_BAR)
    GameStateManager.setTapBpm(bpm)
  }
}

function configureWords() {
  const { patternId, fillMode, packId } = GameStateManager.getState()
  DynamicPatternService.configure({ patternId, fillMode, packId: packId ?? undefined })
}
