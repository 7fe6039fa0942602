import { EventBus, Logger, PreferencesManager, Store } from '@/core'
import { appState } from '@/platform/appState'
import { clock } from '@/platform/clock'
import { type BeatClockState, POLLING_INTERVALS } from '../types'
import { barOfBeat, beatInBar } from './bars'

const TAG = '[BPMTracker]'

interface Options {
  /** What is heard now. */
  getPositionMs: () => number
  /** Whether the player's "Audio Sync" holds: it is found with the games' engine, and each has a delay of its own. */
  isCalibrated?: () => boolean
}

const INITIAL: BeatClockState = {
  bpm: null,
  barLength: 4,
  beatDropMs: 0,
  msPerBeat: null,
  currentBeat: null,
  currentBar: null,
  currentBeatInt: null,
  currentBarInt: null,
  isActive: false,
}

const NO_BEAT = { currentBeat: null, currentBar: null, currentBeatInt: null, currentBarInt: null }

/** Counts the beats and bars of the playing beat, from what is heard. */
class BeatClock extends Store<BeatClockState> {
  private getPositionMs: (() => number) | null = null
  private isCalibrated = () => true
  private stopTicking: (() => void) | null = null
  private stops: (() => void)[] = []
  /** The last whole beat, until the beat is moved on purpose. */
  private lastBeat: number | null = null
  /** Where a game will begin, until its sound does. */
  private waitsAtMs: number | null = null
  private isBeforeSound = false

  constructor() {
    super(TAG, INITIAL, {
      atOnce: 'Error in listener during initial notification',
      later: 'Error in listener:',
    })
  }

  initialize({ getPositionMs, isCalibrated = () => true }: Options): void {
    this.getPositionMs = getPositionMs
    this.isCalibrated = isCalibrated
    this.stops = [
      EventBus.on('AUDIO_PLAYING', () => {
        // The bar in which a game begins counts from its sound on.
        if (this.isBeforeSound) this.state = { ...this.state, currentBarInt: null, currentBeatInt: null }
        this.isBeforeSound = false
        this.waitAt(null)
      }),
      EventBus.on('AUDIO_SEEKED', () => this.waitAt(null)),
      appState.subscribe(state => {
        if (!this.state.isActive) return
        if (state !== 'active') {
          if (this.stopTicking) Logger.debug(TAG, 'Backgrounded — suspended beat polling')
          return this.rest()
        }
        Logger.info(TAG, 'App returned to foreground, resyncing to audio')
        this.run()
        this.jump()
        EventBus.emit('BPM_RESYNC')
      }),
    ]
    this.start()
    const { bpm, barLength, beatDropMs, msPerBeat } = this.state
    EventBus.emit('BPM_TRACKER_INITIALIZED', { bpm, barLength, beatDropMs, msPerBeat })
  }

  destroy(): void {
    this.stop()
    for (const stop of this.stops) stop()
    this.stops = []
    this.getPositionMs = null
    this.dropListeners()
    EventBus.emit('BPM_TRACKER_DESTROYED')
  }

  setBPM(bpm: number | null, beatDropMs = 0): void {
    const msPerBeat = bpm && bpm > 0 ? 60_000 / bpm : null
    this.change({ bpm, beatDropMs, msPerBeat })
    EventBus.emit('BPM_CHANGED', { bpm, beatDropMs, msPerBeat })
    this.jump()
  }

  /** Beats in a bar. */
  setBarLength(barLength: number): void {
    this.change({ barLength })
    EventBus.emit('BAR_LENGTH_CHANGED', { barLength })
    this.tick()
  }

  /** Stands there until the beat plays or is moved: the engine may have to load it first. */
  waitAt(positionMs: number | null): void {
    this.waitsAtMs = positionMs
    if (positionMs !== null) this.isBeforeSound = true
    this.jump()
  }

  start(): void {
    if (this.state.isActive) return
    this.state = { ...this.state, isActive: true }
    this.run()
    EventBus.emit('BPM_TRACKING_STARTED', { pollingInterval: POLLING_INTERVALS.bpmTracker })
    this.tick()
  }

  stop(): void {
    if (!this.state.isActive) return
    this.state = { ...this.state, isActive: false }
    this.rest()
    EventBus.emit('BPM_TRACKING_STOPPED')
  }

  /** Beats since the drop with their fraction, as heard at this moment by this player. */
  readBeat(): number | null {
    const { msPerBeat, beatDropMs } = this.state
    if (!this.getPositionMs || !msPerBeat) return null
    const lagMs = this.isCalibrated() ? PreferencesManager.preferences.playback.lagAlignment || 0 : 0
    return (this.positionMs() + lagMs - beatDropMs) / msPerBeat
  }

  private positionMs = () => this.waitsAtMs ?? this.getPositionMs?.() ?? 0

  private run() {
    this.stopTicking ??= clock.every(POLLING_INTERVALS.bpmTracker, () => this.tick())
  }

  private rest() {
    this.stopTicking?.()
    this.stopTicking = null
  }

  private jump() {
    this.lastBeat = null
    this.tick()
  }

  private tick() {
    const currentBeat = this.readBeat()
    if (currentBeat === null) {
      if (this.state.currentBeat !== null) this.change(NO_BEAT)
      return
    }
    // A beat that was told is not taken back because the next reading falls just short of it.
    const whole = Math.floor(currentBeat)
    if (this.lastBeat !== null && whole === this.lastBeat - 1) return
    this.lastBeat = whole

    const { barLength, bpm, currentBeatInt, currentBarInt } = this.state
    const bar = barOfBeat(currentBeat, barLength)
    const beat = beatInBar(currentBeat, barLength)
    this.state = { ...this.state, currentBeat, currentBar: bar }
    if (bar === currentBarInt && beat === currentBeatInt) return
    this.state = { ...this.state, currentBeatInt: beat, currentBarInt: bar }
    const moment = { bar, beat, bpm, positionMs: Math.round(this.positionMs()) }
    if (bar !== currentBarInt) EventBus.emit('BAR_CHANGED', moment)
    if (beat !== currentBeatInt) EventBus.emit('BEAT_CHANGED', moment)
    this.tell()
  }
}

export const BPMTracker = new BeatClock()
