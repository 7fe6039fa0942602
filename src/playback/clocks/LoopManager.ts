/*
 * Keeps playback within a chosen stretch by checking the position on a timer and seeking back when
 * jumpBack names a place to go to. A range given in bars is turned into beats, then into
 * milliseconds, and setLoopRangeMs is where it takes effect. The range calls that count in beats
 * do nothing before initialize has handed over the managers or while the tempo is unknown.
 */
import { callSafely, Logger, unawaited } from '@/core'
import { clock } from '@/platform/clock'
import type { PlaybackManager } from '../PlaybackManager'
import { type LoopState, POLLING_INTERVALS } from '../types'
import type { BPMTracker } from './BPMTracker'
import { jumpBack } from './jumpBack'

const TAG = '[LoopManager]'

type Listener = (event: 'subscribed' | 'loop_changed', state: LoopState) => void

interface Managers {
  playbackManager: typeof PlaybackManager
  bpmTracker: typeof BPMTracker
}

const OFF: LoopState = { loopEnabled: false, loopStartMs: null, loopEndMs: null }

/** Plays one stretch of the beat again and again. */
class Loop {
  private state = OFF
  private managers: Managers | null = null
  private stopWatching: (() => void) | null = null
  private readonly listeners = new Set<Listener>()

  initialize(managers: Managers): void {
    this.managers = managers
  }

  destroy(): void {
    // Comes before the listeners are cleared, so that they still hear that the loop is off.
    this.disableLoop()
    this.listeners.clear()
    this.managers = null
  }

  subscribe(listener: Listener): () => void {
    this.listeners.add(listener)
    listener('subscribed', this.state)
    return () => {
      this.listeners.delete(listener)
    }
  }

  setOneButtonLoopCurrentBar(): void {
    const beats = this.managers?.bpmTracker.getState()
    if (typeof beats?.currentBeat !== 'number') return
    // Rounds down to the start of the bar: beat 9.5 with four beats to a bar gives the range 8 to
    // 12.
    const start = Math.floor(beats.currentBeat / beats.barLength) * beats.barLength
    this.setLoopRangeBeats(start, start + beats.barLength)
  }

  /** In beats since the drop. */
  setLoopRangeBeats(startBeat: number, endBeat: number): void {
    const beats = this.managers?.bpmTracker.getState()
    if (!beats?.msPerBeat) return
    // At 500 ms per beat and a drop at 1000 ms, beats 8 to 12 become 5000 to 7000 ms.
    const at = (beat: number) => beats.beatDropMs + beat * (beats.msPerBeat ?? 0)
    this.setLoopRangeMs(at(startBeat), at(endBeat))
  }

  setLoopRangeMs(startMs: number, endMs: number): void {
    // Written as a negation so that NaN is turned away too, as is a range without length.
    if (!(endMs > startMs)) {
      Logger.warn(TAG, 'A loop must end after it starts', { startMs, endMs })
      return
    }
    this.change({ loopEnabled: true, loopStartMs: Math.max(0, startMs), loopEndMs: endMs })
    // A new range keeps the running timer, as watch reads the range from the state on each tick.
    this.stopWatching ??= clock.every(POLLING_INTERVALS.loopManager, () => this.watch())
  }

  disableLoop(): void {
    this.stopWatching?.()
    this.stopWatching = null
    this.change(OFF)
  }

  private watch() {
    const { loopStartMs, loopEndMs } = this.state
    const playback = this.managers?.playbackManager
    if (!playback || loopStartMs === null || loopEndMs === null) return
    // A paused beat stays where it is, even beyond the end of the loop.
    if (playback.getState() !== 'PLAYING') return
    const next = jumpBack(playback.getPositionMs(), loopStartMs, loopEndMs)
    if (next !== null) unawaited(playback.seek(next))
  }

  private change(state: LoopState) {
    this.state = state
    for (const listener of this.listeners) {
      callSafely(listener, error => Logger.error(TAG, 'Error in listener:', error), 'loop_changed', state)
    }
  }
}

export const LoopManager = new Loop()
