/*
 * Runs a silent beat counter from the monotonic clock and a given tempo. The place is kept as
 * elapsed time, not as a count of ticks: while running it is measured from startedAt, while paused
 * it rests in elapsedBeforePause, and the beat and bar are worked out from it. Late or missed
 * ticks therefore lose no beats. A tempo has to be set before start or a seek has any effect.
 */
import { EventBus, Logger, Store } from '@/core'
import { appState } from '@/platform/appState'
import { clock } from '@/platform/clock'
import type { TapClockState } from '../types'
import { BEATS_PER_BAR, barOfBeat, beatInBar } from './bars'

const TAG = '[TapModeBPMTracker]'
const TICK_MS = 16
/** How many bars a seek may go back. */
const LOOKBACK_BARS = 16

const INITIAL: TapClockState = {
  bpm: null,
  msPerBeat: null,
  msPerBar: null,
  barLength: BEATS_PER_BAR,
  currentBeat: 0,
  currentBeatInt: 1,
  currentBarInt: 1,
  isActive: false,
  isPaused: false,
  minSeekBar: 1,
}

/** Counts beats at a tapped tempo, without any sound. */
class TapClock extends Store<TapClockState> {
  /** When the first beat was, while the clock runs. */
  private startedAt: number | null = null
  /**
   * Milliseconds up to the last pause or seek. While the clock runs, startedAt is what counts.
   */
  private elapsedBeforePause = 0
  private stopTicking: (() => void) | null = null
  private readonly stopFollowingApp: () => void

  constructor() {
    super(TAG, INITIAL, { later: 'Listener error' })
    this.stopFollowingApp = appState.subscribe(state => {
      if (state !== 'active' || this.startedAt === null) return
      Logger.debug(TAG, 'App returned to foreground, resyncing')
      // Catches up at once instead of at the next tick; a paused clock has nothing to catch up
      // with.
      this.tick()
      EventBus.emit('TAP_MODE_RESYNC')
    })
  }

  setBPM(bpm: number | null): void {
    // 120 BPM gives 500 ms; null and 0 give null. The elapsed time stays as it is, so at 4000 ms a
    // change from 120 to 60 BPM moves the count from beat 8 to beat 4.
    const msPerBeat = bpm ? 60_000 / bpm : null
    Logger.debug(TAG, 'BPM set', { bpm, msPerBeat })
    this.change({ bpm, msPerBeat, msPerBar: msPerBeat && msPerBeat * BEATS_PER_BAR })
    EventBus.emit('TAP_MODE_BPM_CHANGED', { bpm, msPerBeat })
  }

  start(): void {
    if (this.startedAt !== null) return
    if (!this.isReady()) {
      Logger.warn(TAG, 'Cannot start without BPM set')
      return
    }
    // Dates the start back by the time already counted: resumed at 10000 after 3000 ms, the clock
    // has started at 7000 and goes on from 3000.
    this.startedAt = clock.monotonicMs() - this.elapsedBeforePause
    this.stopTicking = clock.every(TICK_MS, () => this.tick())
    Logger.debug(TAG, 'Started', { bpm: this.state.bpm })
    this.change({ isActive: true, isPaused: false })
    EventBus.emit('TAP_MODE_STARTED')
  }

  pause(): void {
    if (this.startedAt === null) return
    // Must be read before startedAt is cleared, since getElapsedMs then returns the stored value
    // instead.
    this.elapsedBeforePause = this.getElapsedMs()
    this.startedAt = null
    this.stopTicking?.()
    const { currentBarInt: bar, currentBeatInt: beat } = this.state
    Logger.debug(TAG, 'Paused', { elapsed: this.elapsedBeforePause, bar, beat })
    this.change({ isActive: false, isPaused: this.elapsedBeforePause > 0 })
    EventBus.emit('TAP_MODE_PAUSED')
  }

  reset(): void {
    this.pause()
    // Follows pause, which would otherwise store the time just counted. The tempo is kept.
    this.elapsedBeforePause = 0
    const { bpm, msPerBeat, msPerBar } = this.state
    Logger.debug(TAG, 'Reset')
    this.change({ ...INITIAL, bpm, msPerBeat, msPerBar })
    EventBus.emit('TAP_MODE_RESET')
  }

  removeListener(listener: (state: TapClockState) => void): void {
    this.listeners.delete(listener)
  }

  dispose(): void {
    this.stopFollowingApp()
    // Listeners still hear this pause, as they are dropped only afterwards.
    this.pause()
    this.dropListeners()
    this.elapsedBeforePause = 0
    this.state = INITIAL
    Logger.debug(TAG, 'Disposed')
  }

  seekToBeat(bar: number, beat = 1): void {
    const { msPerBeat } = this.state
    if (!msPerBeat) return
    // Bars and beats count from 1, the total from 0: bar 3, beat 2 with four beats to a bar is 9,
    // or 4500 ms at 120 BPM.
    const total = (bar - 1) * BEATS_PER_BAR + (beat - 1)
    this.elapsedBeforePause = total * msPerBeat
    // A running clock goes on from the new place without a stop; a paused one just keeps the
    // stored time for its next start.
    if (this.startedAt !== null) this.startedAt = clock.monotonicMs() - this.elapsedBeforePause
    Logger.debug(TAG, 'Seeked', { bar, beat })
    this.change({ ...this.at(total), isPaused: this.startedAt === null && total > 0 })
    EventBus.emit('TAP_MODE_SEEKED', { bar, beat })
  }

  seekBars(count: number): void {
    // Lands on the first beat of the bar, whichever beat was playing.
    this.seekToBeat(Math.max(this.state.minSeekBar, this.state.currentBarInt + count))
  }

  seekBeats(count: number): void {
    const { currentBarInt, currentBeatInt, minSeekBar } = this.state
    // Counts from the whole beat, so the fraction already played is dropped.
    const wanted = (currentBarInt - 1) * BEATS_PER_BAR + (currentBeatInt - 1) + count
    const total = Math.max((minSeekBar - 1) * BEATS_PER_BAR, wanted)
    this.seekToBeat(barOfBeat(total), beatInBar(total))
  }

  getMinSeekBar = (): number => this.state.minSeekBar
  getBPM = (): number | null => this.state.bpm
  isReady = (): boolean => Boolean(this.state.bpm)
  getElapsedMs = (): number =>
    this.startedAt === null ? this.elapsedBeforePause : clock.monotonicMs() - this.startedAt

  /** Beats since the start with their fraction, at this moment. */
  readBeat(): number | null {
    const { msPerBeat } = this.state
    // A place that was reached by multiplying is not to fall just short of its beat by dividing.
    return msPerBeat && Math.round((this.getElapsedMs() / msPerBeat) * 1e6) / 1e6
  }

  private at(total: number): Partial<TapClockState> {
    const bar = barOfBeat(total)
    return {
      currentBeat: total,
      currentBeatInt: beatInBar(total),
      currentBarInt: bar,
      minSeekBar: Math.max(1, bar - LOOKBACK_BARS),
    }
  }

  private tick() {
    const beat = this.readBeat()
    if (beat === null) return
    const { bpm, currentBeatInt, currentBarInt } = this.state
    const next = this.at(beat)
    // The fraction is stored on each tick without telling anyone; listeners hear only of a new
    // whole beat or bar.
    this.state = { ...this.state, currentBeat: beat }
    const moment = { beat: beatInBar(beat), bar: barOfBeat(beat), bpm }
    // The bar is compared too, because after a long gap the same beat number may belong to a later
    // bar.
    if (moment.beat === currentBeatInt && moment.bar === currentBarInt) return
    this.change(next)
    if (moment.beat !== currentBeatInt) EventBus.emit('BEAT_CHANGED', moment)
    if (moment.bar !== currentBarInt) EventBus.emit('TAP_MODE_BAR_CHANGED', moment)
  }
}

export const TapModeBPMTracker = new TapClock()
