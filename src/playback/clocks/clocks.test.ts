/*
 * Checks the clocks that turn time into bars and beats, and the loop that jumps back over them.
 * The player's sound is a plain number, positionMs: a test moves it, lets fake time pass so that
 * the clock reads it, and asks for the place. At 120 BPM with the drop at 2000 ms a beat lasts 500
 * ms and a bar 2000 ms, and the expected numbers rest on that. The tap clock has no sound to
 * follow and runs on the fake time alone.
 */
import { EventBus, PreferencesManager } from '@/core'
import { BPMTracker } from './BPMTracker'
import { jumpBack } from './jumpBack'
import { LoopbackManager } from './LoopbackManager'
import { TapModeBPMTracker } from './TapModeBPMTracker'

let positionMs = 0
const seeks: number[] = []
const playbackManager = {
  getPositionMs: () => positionMs,
  seek: async (to: number) => {
    seeks.push(to)
    positionMs = to
  },
}

beforeEach(() => {
  jest.useFakeTimers()
  jest.spyOn(console, 'warn').mockImplementation()
  positionMs = 0
  BPMTracker.initialize({ getPositionMs: () => positionMs })
  BPMTracker.setBPM(120, 2000)
})
afterEach(() => {
  BPMTracker.destroy()
  LoopbackManager.destroy()
  jest.useRealTimers()
})

test('the player\'s "Audio Sync" shifts the games\' engine alone', async () => {
  await PreferencesManager.setPreference('playback', 'lagAlignment', 500)
  hear(2000)
  // The drop itself is beat 0, and 500 ms of alignment is one beat at this tempo, hence 1. With
  // isCalibrated answering false the same position reads 0.
  expect(BPMTracker.readBeat()).toBe(1)
  BPMTracker.destroy()
  BPMTracker.initialize({ getPositionMs: () => positionMs, isCalibrated: () => false })
  expect(BPMTracker.readBeat()).toBe(0)
  await PreferencesManager.resetToDefaults()
})

/** Moves the sound there in one go, as it would play. */
function hear(at: number) {
  positionMs = at
  jest.advanceTimersByTime(500)
}

const place = () => {
  const { currentBarInt, currentBeatInt } = BPMTracker.getState()
  return [currentBarInt, currentBeatInt]
}

// 1999 ms is beat −0.002, which floors to −1: bar −1, and ((−1 % 4) + 4) % 4 + 1 = 4. One
// millisecond later beat 0 opens bar 1.
test.each([
  [0, -1, 1],
  [1000, -1, 3],
  [1999, -1, 4],
  [2000, 1, 1],
  [3999, 1, 4],
  [4000, 2, 1],
])('%i ms lies in bar %i, beat %i', (at, bar, beat) => {
  hear(at)
  expect(place()).toEqual([bar, beat])
})

test('a game that waits for its sound stands where it will begin', () => {
  BPMTracker.waitAt(4000)
  hear(0)
  expect(place()).toEqual([2, 1])
  EventBus.emit('AUDIO_PLAYING', { position: 0, engine: 'buffer' })
  expect(place()).toEqual([-1, 1])
})

test('the bar in which a game begins is told again once it sounds', () => {
  const bars: number[] = []
  BPMTracker.waitAt(2020)
  const stop = EventBus.on('BAR_CHANGED', ({ bar }) => bars.push(bar))
  positionMs = 2020
  EventBus.emit('AUDIO_SEEKED', { toPosition: 2.02, engine: 'buffer' })
  expect(bars).toEqual([])
  // Sounding twice in the same bar must tell it once, so the second round adds nothing.
  for (let start = 0; start < 2; start++) EventBus.emit('AUDIO_PLAYING', { position: 2.02, engine: 'buffer' })
  expect(bars).toEqual([1])
  stop()
})

test('a beat that was told is taken back by a seek, not by a reading that falls just short', () => {
  hear(4001)
  positionMs = 3999
  jest.advanceTimersByTime(100)
  expect(place()).toEqual([2, 1])
  EventBus.emit('AUDIO_SEEKED', { toPosition: 3.999, engine: 'stream' })
  expect(place()).toEqual([1, 4])
})

test('a loopback goes over the chosen bars and keeps the beat', () => {
  LoopbackManager.initialize({ playbackManager, bpmTracker: BPMTracker } as never)
  // Beat (7000 − 2000) / 500 = 10 lies in bar 3, which ends at 8000; two bars back from there is
  // 4000.
  hear(7000) // bar 3
  expect(LoopbackManager.activate()).toBe(false)
  LoopbackManager.setLoopbackValue(2)
  for (const enabled of [true, false, true]) {
    LoopbackManager.toggle()
    expect(LoopbackManager.getState()).toMatchObject({ enabled })
  }
  expect(LoopbackManager.getState()).toMatchObject({ destinationMs: 4000, loopbackPointMs: 8000 })

  // The jump is due from 8000 − 90 = 7910 on; 20 ms past that, the loop goes on at 4020 instead of
  // 4000.
  positionMs = 7930
  jest.advanceTimersByTime(66)
  expect(seeks).toEqual([4020])
  LoopbackManager.onSeek(7999)
  expect(LoopbackManager.getState().enabled).toBe(true)
  LoopbackManager.onSeek(8001)
  expect(LoopbackManager.getState().enabled).toBe(false)
})

test('a jump is heard when the loop ends', () => {
  expect(jumpBack(7900, 4000, 8000)).toBeNull()
  expect(jumpBack(7910, 4000, 8000)).toBe(4000)
  expect(jumpBack(7950, 4000, 8000)).toBe(4040)
})

test('the tap clock keeps its place over a pause and goes at most 16 bars back', () => {
  TapModeBPMTracker.start()
  expect(TapModeBPMTracker.getState().isActive).toBe(false)
  TapModeBPMTracker.setBPM(120)
  TapModeBPMTracker.start()
  // 4016 ms is just past beat 8, so bar 3, beat 1. The ten paused seconds do not count, and 500 ms
  // more make beat 2.
  jest.advanceTimersByTime(4016)
  TapModeBPMTracker.pause()
  jest.advanceTimersByTime(10_000)
  TapModeBPMTracker.start()
  jest.advanceTimersByTime(500)
  expect(TapModeBPMTracker.getState()).toMatchObject({ currentBarInt: 3, currentBeatInt: 2 })

  // 100 beats would be 25 bars; the way back ends at the start of bar 20 − 16 = 4.
  TapModeBPMTracker.seekToBeat(20, 3)
  TapModeBPMTracker.seekBeats(-100)
  expect(TapModeBPMTracker.getState()).toMatchObject({ currentBarInt: 4, currentBeatInt: 1 })
  TapModeBPMTracker.reset()
  for (const bar of [2, 1]) {
    TapModeBPMTracker.seekToBeat(bar)
    expect(TapModeBPMTracker.getState().isPaused).toBe(bar > 1)
  }
  // afterEach leaves the tap clock alone, so it is put back here.
  TapModeBPMTracker.reset()
})
