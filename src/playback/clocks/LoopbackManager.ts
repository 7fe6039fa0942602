/*
 * Sends playback back by a chosen number of bars whenever it reaches the end of the bar in which
 * the loopback was switched on. A timer runs while the loopback is off as well, more seldom or
 * more often by its own interval, to keep canActivate up to date for the listeners. Activation
 * fixes both ends in milliseconds, and from then on each tick compares them with the player's
 * position. Changes reach listeners through change, and the main ones also go out on the EventBus.
 */
import { callSafely, EventBus, Logger } from '@/core'
import { clock } from '@/platform/clock'
import type { PlaybackManager } from '../PlaybackManager'
import { LOOPBACK_VALUES, type LoopbackState, POLLING_INTERVALS } from '../types'
import type { BPMTracker } from './BPMTracker'
import { BEATS_PER_BAR } from './bars'
import { jumpBack } from './jumpBack'

const TAG = '[LoopbackManager]'

type LoopbackEvent =
  'subscribed' | 'value_changed' | 'activated' | 'deactivated' | 'loopback_triggered' | 'can_activate_changed'
type Listener = (event: LoopbackEvent, state: LoopbackState) => void

interface Managers {
  playbackManager: typeof PlaybackManager
  bpmTracker: typeof BPMTracker
}

const INITIAL: LoopbackState = {
  loopbackValue: 4,
  enabled: false,
  loopbackPointMs: null,
  destinationMs: null,
  canActivate: false,
  isMonitoring: false,
}

/** Repeats the last bars of the beat while the player practises over them. */
class Loopback {
  private state = INITIAL
  private managers: Managers | null = null
  private stopMonitor: (() => void) | null = null
  /**
   * Whether the last check found the position past the end, so that one crossing leads to one
   * seek.
   */
  private isPastEnd = false
  private readonly listeners = new Set<Listener>()

  initialize(managers: Managers): void {
    this.managers = managers
    this.monitor()
    EventBus.emit('LOOPBACK_MANAGER_INITIALIZED')
  }

  destroy(): void {
    this.stopMonitor?.()
    this.listeners.clear()
    this.managers = null
    // The chosen number of bars outlives a destroy; everything else goes back to the start.
    this.state = { ...INITIAL, loopbackValue: this.state.loopbackValue }
  }

  getState = (): LoopbackState => this.state

  subscribe(listener: Listener): () => void {
    this.listeners.add(listener)
    listener('subscribed', this.state)
    return () => {
      this.listeners.delete(listener)
    }
  }

  setLoopbackValue(bars: number): void {
    if (!(LOOPBACK_VALUES as readonly number[]).includes(bars)) {
      Logger.warn(TAG, 'Invalid loopback value:', bars)
      return
    }
    EventBus.emit('LOOPBACK_VALUE_CHANGED', { value: bars })
    // A loop that is already running keeps its two ends; the new number of bars counts from the
    // next activation.
    this.change('value_changed', { loopbackValue: bars })
    this.updateCanActivate()
  }

  cycleLoopbackValueLeft = () => this.step(-1)
  cycleLoopbackValueRight = () => this.step(1)

  toggle(): void {
    if (this.state.enabled) this.deactivate()
    else this.activate()
  }

  activate(): boolean {
    const loop = this.loopOfThisBar()
    if (!loop) {
      this.tellWhyNot()
      return false
    }
    // Has to come before monitor, which picks the timer's interval by whether the loopback is
    // enabled. The same order holds in deactivate.
    this.change('activated', { enabled: true, ...loop })
    this.monitor()
    EventBus.emit('LOOPBACK_ACTIVATED', { ...loop, loopbackValue: this.state.loopbackValue })
    return true
  }

  /**
   * Tells three cases apart: no managers yet, no tempo or bar yet, or too few bars since the drop.
   * Only the last is a mere warning, as it passes while the beat plays on.
   */
  private tellWhyNot() {
    if (!this.managers) return Logger.error(TAG, 'activate() failed: BPMTracker not available')
    const { beatDropMs, currentBarInt, msPerBeat } = this.managers.bpmTracker.getState()
    if (!msPerBeat || currentBarInt === null) {
      return Logger.error(TAG, 'activate() failed: BPM data not available')
    }
    const { loopbackValue } = this.state
    const destinationMs = beatDropMs + (currentBarInt - loopbackValue) * BEATS_PER_BAR * msPerBeat
    const details = { destinationMs, beatDropMs, loopbackValue }
    Logger.warn(TAG, 'activate() failed: destination before beat drop', details)
  }

  deactivate(reason = 'user'): void {
    if (!this.state.enabled) return
    this.change('deactivated', { enabled: false, loopbackPointMs: null, destinationMs: null })
    this.monitor()
    EventBus.emit('LOOPBACK_DEACTIVATED', { reason })
  }

  /**
   * The ends are milliseconds in the old beat and mean nothing in another.
   */
  onTrackChanged = () => this.deactivate('track_changed')

  onSeek(positionMs: number): void {
    const { loopbackPointMs } = this.state
    // Landing exactly on the end keeps the loop, and so does any seek backwards.
    if (loopbackPointMs !== null && positionMs > loopbackPointMs) this.deactivate('seek_past_loopback')
  }

  canActivate = (): boolean => this.state.canActivate

  startMonitoring(): void {
    if (!this.state.isMonitoring) this.monitor()
  }

  /**
   * An active loopback stays enabled but no longer jumps until monitoring starts again. Listeners
   * are not told.
   */
  stopMonitoring(): void {
    this.stopMonitor?.()
    this.stopMonitor = null
    this.state = { ...this.state, isMonitoring: false }
  }

  private step(direction: number) {
    const { length } = LOOPBACK_VALUES
    const index = (LOOPBACK_VALUES as readonly number[]).indexOf(this.state.loopbackValue)
    // Adding the length keeps the index from going negative, so a step left from the first value
    // leads to the last.
    this.setLoopbackValue(LOOPBACK_VALUES[(index + direction + length) % length] ?? INITIAL.loopbackValue)
  }

  /** The playing bar and those before it; null when they would begin before the drop. */
  private loopOfThisBar() {
    const beats = this.managers?.bpmTracker.getState()
    if (!beats?.msPerBeat || beats.currentBarInt === null) return null
    const msPerBar = BEATS_PER_BAR * beats.msPerBeat
    // Bars count from 1, so this is the end of the playing bar, not its start. With a drop at 1000
    // ms and bars of 2000 ms, bar 10 ends at 21000; four bars back is 13000, the start of bar 7.
    const loopbackPointMs = beats.beatDropMs + beats.currentBarInt * msPerBar
    const destinationMs = loopbackPointMs - this.state.loopbackValue * msPerBar
    // In bar 3 a loopback of four bars would begin one bar before the drop, so there is none; from
    // bar 4 on there is.
    return beats.currentBarInt >= this.state.loopbackValue ? { loopbackPointMs, destinationMs } : null
  }

  private monitor() {
    // The old timer goes first, or two would run side by side after each change of interval.
    this.stopMonitor?.()
    const period = this.state.enabled ? POLLING_INTERVALS.loopbackActive : POLLING_INTERVALS.loopbackIdle
    this.stopMonitor = clock.every(period, () => this.tick())
    this.state = { ...this.state, isMonitoring: true }
    this.updateCanActivate()
  }

  private tick() {
    const { loopbackPointMs, destinationMs } = this.state
    const playback = this.managers?.playbackManager
    // Both ends are null while the loopback is off, so an idle tick only refreshes canActivate.
    if (playback && loopbackPointMs !== null && destinationMs !== null) {
      const next = jumpBack(playback.getPositionMs(), destinationMs, loopbackPointMs)
      // Only the crossing counts: a seek that is still under way must not be made twice.
      if (next !== null && !this.isPastEnd) {
        playback.seek(next).catch(() => {}) // logged there; the next crossing tries again
        // Nothing in the state changes here; the call only lets listeners know of the jump.
        this.change('loopback_triggered', {})
      }
      // Turns false again once a reading lies before the end, which arms the next crossing.
      this.isPastEnd = next !== null
    }
    this.updateCanActivate()
  }

  private updateCanActivate() {
    const canActivate = this.loopOfThisBar() !== null
    // Told only when the answer flips, as this runs on every tick.
    if (canActivate !== this.state.canActivate) this.change('can_activate_changed', { canActivate })
  }

  private change(event: LoopbackEvent, next: Partial<LoopbackState>) {
    this.state = { ...this.state, ...next }
    for (const listener of this.listeners) {
      callSafely(listener, error => Logger.error(TAG, 'Error in listener:', error), event, this.state)
    }
  }
}

export const LoopbackManager = new Loopback()
