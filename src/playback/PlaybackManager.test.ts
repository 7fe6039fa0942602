/*
 * Runs the one shared playback manager against a hand-written engine whose fields the tests read
 * and set directly. Before each test the remembered track is forgotten and the manager gets the
 * fake engine under fake timers; afterwards destroy() ends its event subscriptions and its poll.
 * The two volumes outlive a test, so the volume test sets both itself.
 */
import { EventBus } from '@/core'
import { PlaybackManager } from './PlaybackManager'
import type { AudioEngine, PlaybackUpdate } from './types'

const loads: string[] = []
let failure: Error | null = null
const engine = {
  _engineName: 'stream',
  state: { isPlaying: false, duration: 100, position: 0 },
  volume: 1,
  async load(uri: string) {
    // Noted before the failure is thrown, so a failed attempt counts as a load too.
    loads.push(uri)
    if (failure) throw failure
  },
  async play() {
    engine.state.isPlaying = true
    EventBus.emit('AUDIO_PLAYING', { position: 0, engine: 'stream' })
  },
  async pause() {},
  async seekTo(seconds: number) {
    engine.state.position = seconds
  },
  async setVolume(volume: number) {
    engine.volume = volume
  },
}

beforeEach(() => {
  jest.useFakeTimers()
  jest.spyOn(console, 'error').mockImplementation()
  loads.length = 0
  failure = null
  engine.state.isPlaying = false
  // Without this, 'a' from the test before would still be held and would not reach the engine
  // again.
  PlaybackManager.forgetCurrentTrack()
  PlaybackManager.initialize({ current: engine as unknown as AudioEngine })
})
afterEach(() => {
  PlaybackManager.destroy()
  jest.useRealTimers()
})

test('a file is loaded once, and again after it could not be loaded', async () => {
  // The second call finds 'a' still on its way and waits for the same promise.
  await Promise.all([PlaybackManager.loadTrack({ uri: 'a' }), PlaybackManager.loadTrack({ localPath: 'a' })])
  await PlaybackManager.loadTrack({ uri: 'a' })
  expect(loads).toEqual(['a'])

  failure = new Error('gone')
  await expect(PlaybackManager.loadTrack({ uri: 'b' })).rejects.toThrow('gone')
  failure = null
  await PlaybackManager.loadTrack({ uri: 'b' })
  expect(loads).toEqual(['a', 'b', 'b'])
})

test('the state follows the engine, also when media keys move it', async () => {
  await PlaybackManager.loadTrack({ uri: 'a' })
  expect(PlaybackManager.getState()).toBe('STOPPED')
  await PlaybackManager.pause()
  expect(PlaybackManager.getState()).toBe('PAUSED')
  await PlaybackManager.seek(2500)
  expect([PlaybackManager.getState(), PlaybackManager.getPositionMs()]).toEqual(['PAUSED', 2500])
  await PlaybackManager.play()
  expect(PlaybackManager.getState()).toBe('PLAYING')
  EventBus.emit('AUDIO_PAUSED', { position: 3, engine: 'buffer' }) // the one that does not play
  expect(PlaybackManager.getState()).toBe('PLAYING')
  EventBus.emit('AUDIO_PAUSED', { position: 3, engine: 'stream' })
  expect(PlaybackManager.getState()).toBe('PAUSED')
})

test('listeners hear of the position when it has moved', () => {
  const heard: number[] = []
  PlaybackManager.subscribe(({ positionMs }: PlaybackUpdate) => heard.push(positionMs))
  // 1.049 s is less than 50 ms away from the 1000 ms told last, 1.05 s is exactly 50.
  for (const position of [1, 1.049, 1.05]) {
    engine.state.position = position
    jest.advanceTimersByTime(500)
  }
  expect(heard.slice(1)).toEqual([1000, 1050])
})

test('the volume of a track is scaled by the master volume', async () => {
  PlaybackManager.setMasterVolume(0.8)
  await PlaybackManager.setVolume(0.5)
  // 0.8 * 0.5. Below, 3 is cut to 1 and -1 to 0 before they are multiplied.
  expect(engine.volume).toBe(0.4)
  await PlaybackManager.setVolume(3)
  expect(engine.volume).toBe(0.8)
  PlaybackManager.setMasterVolume(-1)
  expect(engine.volume).toBe(0)
})
