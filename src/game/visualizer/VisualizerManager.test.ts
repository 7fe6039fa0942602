import { EventBus } from '@/core'
import { BPMTracker } from '@/playback'
import { PatternBuilder } from '../patterns/PatternBuilder'
import type { GamePattern } from '../patterns/types'
import { VisualizerManager } from './VisualizerManager'

const BEAT_MS = 500

let positionMs = 0
const goToBar = (bar: number, beat = 1) => {
  positionMs = ((bar - 1) * 4 + beat - 1) * BEAT_MS
  EventBus.emit('AUDIO_SEEKED', { toPosition: positionMs / 1000, engine: 'stream' })
}
const sound = { position: 0, engine: 'stream' }

const pattern: GamePattern = {
  startBar: 1,
  endBar: 16,
  slots: [{ barIndex: 14, beatIndex: 3, absoluteBar: 15, rhymeGroup: 'A', word: 'flow' }],
  groupWords: {},
  generatedAt: 0,
}

beforeEach(() => {
  jest.useFakeTimers()
  BPMTracker.initialize({ getPositionMs: () => positionMs })
  BPMTracker.setBPM(120)
  VisualizerManager.initialize()
  PatternBuilder.setPattern(pattern)
})

afterEach(() => {
  VisualizerManager.destroy()
  BPMTracker.destroy()
  PatternBuilder.clearPattern()
  jest.useRealTimers()
})

test('follows the beat: bar, slot and the bars in view', () => {
  VisualizerManager.setBarsToShow(6)
  goToBar(15, 4)
  expect(VisualizerManager.getState()).toMatchObject({
    currentBarInt: 15,
    currentBeatInt: 4,
    visibleBars: [15, 16],
    currentSlot: { word: 'flow' },
  })
  expect(VisualizerManager.isAtRhymePosition()).toBe(true)
  goToBar(0) // the bar before the drop
  expect(VisualizerManager.getState()).toMatchObject({ currentBarInt: -1, visibleBars: [1, 2, 3, 4] })
})

test('only the sound starts and ends playing, never the clock', () => {
  const isPlaying = () => VisualizerManager.getState().isPlaying
  goToBar(2)
  expect(isPlaying()).toBe(false)
  EventBus.emit('AUDIO_PLAYING', sound)
  expect(isPlaying()).toBe(true)
  EventBus.emit('AUDIO_PAUSED', sound)
  goToBar(3)
  expect(VisualizerManager.getState()).toMatchObject({ isPlaying: false, isPaused: true, currentBarInt: 3 })
  EventBus.emit('AUDIO_STOPPED', sound)
  expect(VisualizerManager.getState()).toMatchObject({ isPaused: false, currentBarInt: null, pattern })
})

test('tap play has its own clock and words', () => {
  VisualizerManager.setTapMode(true)
  EventBus.emit('AUDIO_PLAYING', sound)
  goToBar(9)
  expect(VisualizerManager.getState()).toMatchObject({ isPlaying: false, currentBarInt: 1 })
  expect(VisualizerManager.getState().currentSlot).toMatchObject({ isPlaceholder: true })
  EventBus.emit('TAP_MODE_STARTED')
  expect(VisualizerManager.getState().isPlaying).toBe(true)
  EventBus.emit('TAP_MODE_RESET')
  expect(VisualizerManager.getState()).toMatchObject({ isPlaying: false, isPaused: false, currentBarInt: 1 })
})
