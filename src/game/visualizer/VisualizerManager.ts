import { EventBus, Logger, Store } from '@/core'
import { type BeatClockState, BPMTracker, type TapClockState, TapModeBPMTracker } from '@/playback'
import { DynamicPatternService } from '../patterns/DynamicPatternService'
import { PatternBuilder } from '../patterns/PatternBuilder'
import type { GamePattern, PatternSlot } from '../patterns/types'
import { barsInView } from './barsInView'

const TAG = '[VisualizerManager]'

export interface VisualizerState {
  isPlaying: boolean
  isPaused: boolean
  /** Bar 1 begins at the beat drop, the one before it is bar −1. */
  currentBarInt: number | null
  /** 1 to 4. */
  currentBeatInt: number | null
  bpm: number | null
  msPerBeat: number | null
  barLength: number
  pattern: GamePattern | null
  currentSlot: PatternSlot | null
  visibleBars: readonly number[]
  barsToShow: number
  scrollOffset: number
  isTapMode: boolean
}

const INITIAL: VisualizerState = {
  isPlaying: false,
  isPaused: false,
  currentBarInt: null,
  currentBeatInt: null,
  bpm: null,
  msPerBeat: null,
  barLength: 4,
  pattern: null,
  currentSlot: null,
  visibleBars: [],
  barsToShow: 4,
  scrollOffset: 0,
  isTapMode: false,
}

const AT_REST = { isPlaying: false, isPaused: false, currentSlot: null, scrollOffset: 0 }

type Stop = () => void

/** Joins the beat clock and the game's words into what the grid shows. Changes about once a beat. */
class Visualizer extends Store<VisualizerState> {
  private stops: Stop[] = []
  private tapStops: Stop[] = []

  constructor() {
    super(TAG, INITIAL, { atOnce: 'Error in listener during initial call', later: 'Listener error' })
  }

  initialize(): void {
    if (this.isInitialized()) {
      Logger.warn(TAG, 'Already initialized')
      return
    }
    const unlessTapping = (run: () => void) => () => {
      if (!this.state.isTapMode) run()
    }
    this.stops = [
      BPMTracker.subscribe(clock => {
        if (!this.state.isTapMode) this.followClock(clock)
      }),
      PatternBuilder.subscribe(pattern => {
        this.state = { ...this.state, pattern }
        const { currentBarInt, currentBeatInt } = this.state
        this.change({
          visibleBars: barsInView(currentBarInt, this.state.barsToShow, pattern),
          currentSlot: slotAt(PatternBuilder, currentBarInt, currentBeatInt),
        })
      }),
      EventBus.on('AUDIO_PLAYING', unlessTapping(this.play)),
      EventBus.on('AUDIO_PAUSED', unlessTapping(this.pause)),
      EventBus.on('AUDIO_STOPPED', unlessTapping(this.stop)),
    ]
    EventBus.emit('VISUALIZER_INITIALIZED')
  }

  destroy(): void {
    for (const stop of [...this.tapStops, ...this.stops]) stop()
    this.tapStops = []
    this.stops = []
    this.dropListeners()
    this.state = INITIAL
    EventBus.emit('VISUALIZER_DESTROYED')
  }

  isInitialized = (): boolean => this.stops.length > 0

  setTapMode(on: boolean): void {
    if (on === this.state.isTapMode) return
    for (const stop of this.tapStops) stop()
    this.tapStops = []
    this.change({ isTapMode: on })
    if (on) {
      this.tapStops = [
        TapModeBPMTracker.subscribe(clock => this.followClock(clock)),
        EventBus.on('TAP_MODE_STARTED', this.play),
        EventBus.on('TAP_MODE_PAUSED', this.pause),
        EventBus.on('TAP_MODE_RESET', () => this.change({ ...AT_REST, currentBarInt: 1, currentBeatInt: 1 })),
      ]
    }
    EventBus.emit('VISUALIZER_TAP_MODE_CHANGED', { enabled: on })
  }

  isTapModeActive = (): boolean => this.state.isTapMode

  setBarsToShow(barsToShow: number): void {
    if (typeof barsToShow !== 'number' || !(barsToShow >= 1)) {
      Logger.warn(TAG, 'Invalid barsToShow value', { count: barsToShow })
      return
    }
    const { currentBarInt, pattern } = this.state
    this.change({ barsToShow, visibleBars: barsInView(currentBarInt, barsToShow, pattern) })
  }

  setScrollOffset(scrollOffset: number): void {
    this.change({ scrollOffset })
  }

  getSlotsForBarAuto = (bar: number): PatternSlot[] => this.words.getSlotsForBar(bar)
  getSlotAt = (bar: number, beatIndex: number) => PatternBuilder.getSlotAt(bar, beatIndex)
  getSlotsForBar = (bar: number) => PatternBuilder.getSlotsForBar(bar)
  getWordAt = (bar: number, beatIndex: number) => PatternBuilder.getWordAt(bar, beatIndex)
  getCurrentPattern = () => this.state.pattern
  getCurrentWord = () => this.state.currentSlot?.word ?? null
  getCurrentRhymeGroup = () => this.state.currentSlot?.rhymeGroup ?? null
  isAtRhymePosition = () => this.state.currentBeatInt === 4 && Boolean(this.state.currentSlot?.word)

  getRhymeScheme(): string | null {
    if (this.state.isTapMode) return DynamicPatternService.getWindow().config.rhymeScheme
    return this.state.pattern?.template?.scheme ?? null
  }

  private get words() {
    return this.state.isTapMode ? DynamicPatternService : PatternBuilder
  }

  private followClock(clock: BeatClockState | TapClockState) {
    const { currentBarInt, currentBeatInt, bpm, msPerBeat, barLength, isActive } = clock
    const { state } = this
    const isPlaying = isActive && state.isPlaying // only a start event starts it
    const isSame =
      currentBarInt === state.currentBarInt &&
      currentBeatInt === state.currentBeatInt &&
      bpm === state.bpm &&
      isPlaying === state.isPlaying
    if (isSame) return
    const range = state.isTapMode ? DynamicPatternService.getWindow() : state.pattern
    this.change({
      isPlaying,
      currentBarInt,
      currentBeatInt,
      bpm,
      msPerBeat,
      barLength: barLength || INITIAL.barLength,
      visibleBars: barsInView(currentBarInt, state.barsToShow, range),
      currentSlot: slotAt(this.words, currentBarInt, currentBeatInt),
    })
  }

  private play = () => {
    this.change({ isPlaying: true, isPaused: false })
    EventBus.emit('VISUALIZER_PLAYING')
  }

  private pause = () => {
    this.change({ isPlaying: false, isPaused: true })
    EventBus.emit('VISUALIZER_PAUSED')
  }

  private stop = () => {
    this.change({ ...AT_REST, currentBarInt: null, currentBeatInt: null, visibleBars: [] })
    EventBus.emit('VISUALIZER_STOPPED')
  }
}

export const VisualizerManager = new Visualizer()

interface Words {
  getSlotAt(bar: number, beatIndex: number): PatternSlot | null
}

const slotAt = (words: Words, bar: number | null, beat: number | null) =>
  bar === null || beat === null ? null : words.getSlotAt(bar, beat - 1)
