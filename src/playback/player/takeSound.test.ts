/*
 * Drives the real player, queue and sound holder over two mock engines, to check what a page finds
 * when it takes the sound and what comes back afterwards. Player, queue and takers outlive a
 * single test, so every test gives back what it took, and the shared setup puts beat `a` at 61
 * seconds, playing.
 */
import { EventBus, Logger, PreferencesManager } from '@/core'
import { BPMTracker } from '../clocks/BPMTracker'
import { engineSlot } from '../engines/engineSlot'
import { PlaybackManager } from '../PlaybackManager'
import { QueueManager } from '../queue/QueueManager'
import { SoundHolder } from '../SoundHolder'
import type { AudioEngine, Track } from '../types'
import { BeatPlayerOrchestrator } from './BeatPlayerOrchestrator'
import { giveSoundBack, takeSound } from './takeSound'

/** Loads at once and stands still. */
function mockEngine(name: string) {
  return {
    _engineName: name,
    state: { uri: '', isPlaying: false, position: 0, duration: 200 },
    loops: false,
    // A load goes back to 0 and silence, so a later place or sound must come from a seek or play
    // that followed it.
    async load(uri: string, _index: unknown, loops: boolean) {
      this.loops = loops
      Object.assign(this.state, { uri, isPlaying: false, position: 0 })
    },
    async play() {
      this.state.isPlaying = true
    },
    async pause() {
      this.state.isPlaying = false
    },
    async seekTo(position: number) {
      this.state.position = position
    },
    async releaseAll() {
      this.state.uri = ''
    },
    setVolume: async () => {},
    setLockScreenEnabled() {},
    primeFromCache: () => false,
    closeContext() {},
  }
}
// Jest lifts these calls above the imports; their factories may use `mockEngine` because its name
// begins with `mock` and function declarations are hoisted.
jest.mock('../engines/StreamEngine', () => ({ streamEngine: mockEngine('stream') }))
jest.mock('../engines/BufferEngine', () => ({ bufferEngine: mockEngine('buffer') }))
jest.mock('../engines/AudioEngineModeConfig', () => ({
  AudioEngineModeConfig: { getMode: () => 'hybrid' },
}))

const { streamEngine } = jest.requireMock('../engines/StreamEngine')
/**
 * At 120 BPM a beat lasts 500 ms, so skipping the intro starts it at 10,000 - 8 × 500 = 6,000 ms.
 */
const beat = (beatId: string): Track => ({
  beatId,
  uri: `https://host/${beatId}.mp3`,
  beatBpm: 120,
  beatDropMs: 10_000,
})
const clap: Track = {
  beatId: 'clap',
  uri: 'https://host/clap.mp3',
  beatBpm: 100,
  loop: true,
  keepsTempo: true,
}

/** The beat, where it stands in seconds, and whether it sounds. */
const heard = () => {
  const { uri, position, isPlaying } = engineSlot.current?.state ?? {}
  return [uri?.slice('https://host/'.length, -'.mp3'.length), position, isPlaying]
}

beforeAll(() => {
  Logger.disableConsole()
  engineSlot.current = streamEngine as AudioEngine
  PlaybackManager.initialize(engineSlot)
  BeatPlayerOrchestrator.initialize()
})
beforeEach(async () => {
  await BeatPlayerOrchestrator.loadQueue([beat('a'), beat('b')], { autoPlay: true })
  await BeatPlayerOrchestrator.seek(61_000)
})

test('a page that plays something finds silence and leaves everything as it was', async () => {
  const queue = QueueManager.getState()
  await takeSound('audioSync', clap)
  await BeatPlayerOrchestrator.play()
  expect([...heard(), engineSlot.current?._engineName]).toEqual(['clap', 0, true, 'buffer'])
  await giveSoundBack('audioSync')
  expect(heard()).toEqual(['a', 61, true])
  expect([QueueManager.getState(), SoundHolder.getState()]).toEqual([queue, 'player'])
})

// Without a guest, or when paused before, the beat is only moved to its old place and stays
// silent. A game moves it to 0, not to the end of the intro.
test.each([
  ['a paused beat rests where it was', 'tutorial', () => BeatPlayerOrchestrator.pause(), ['a', 61, false]],
  ['after tap play it rests there too', 'tapPlay', async () => {}, ['a', 61, false]],
  ['after a game it begins anew', 'game', async () => {}, ['a', 0, false]],
] as const)('%s', async (_, page, prepare, expected) => {
  // Must come before `takeSound`, which notes there whether the beat is on.
  await prepare()
  await takeSound(page, page === 'tutorial' ? { ...beat('a'), loop: true } : null)
  expect([heard()[2], BeatPlayerOrchestrator.isGameMode()]).toEqual([false, page === 'game'])
  // Moves away from 61 seconds, so the old place cannot merely be left over.
  await BeatPlayerOrchestrator.playAtPosition(90_000)
  expect(streamEngine.loops).toBe(page === 'tutorial')
  if (page === 'tapPlay') await BeatPlayerOrchestrator.pause()
  await giveSoundBack(page)
  expect(heard()).toEqual(expected)
  expect(streamEngine.loops).toBe(false)
})

// A threshold of 100 halves 120 to 60. The clap, at exactly 100, would reach it too and fall to 50
// if it did not keep its tempo.
test.each([
  ['beatSpeed', 'double', 240],
  ['beatSpeed', 'half', 60],
  ['autoHalfTimeThreshold', 100, 60],
] as const)(
  'with %s %s the clap keeps its tempo, and the beat after it has its own',
  async (key, value, bpm) => {
    await PreferencesManager.setPreference('playback', key, value)
    const tempos = [BPMTracker.getState().bpm]
    await takeSound('audioSync', clap)
    await BeatPlayerOrchestrator.play()
    tempos.push(BPMTracker.getState().bpm)
    await giveSoundBack('audioSync')
    tempos.push(BPMTracker.getState().bpm)
    // Comes before the expectation, so that a failure leaves no changed setting to later tests.
    await PreferencesManager.resetToDefaults()
    expect(tempos).toEqual([bpm, 100, bpm])
  },
)

// The current track is no longer the one found, so its noted 61 seconds are dropped and `b` starts
// at 6.
test('another beat that was chosen beneath a page begins at its start', async () => {
  await takeSound('audioSync', clap)
  QueueManager.setQueue([beat('b')])
  await giveSoundBack('audioSync')
  expect(heard()).toEqual(['b', 6, true])
})

test('a page that opens over a game hands the sound back to it, or to the player once the game has gone', async () => {
  await takeSound('game')
  await BeatPlayerOrchestrator.playAtPosition(30_000)
  // In the second round the game leaves from beneath the clap and passes on what it had found: `a`
  // at 61 seconds, playing. So the clap's page restores that, not the game's 30 seconds.
  for (const isGameOver of [false, true]) {
    await takeSound('audioSync', clap)
    if (isGameOver) await giveSoundBack('game')
    await giveSoundBack('audioSync')
  }
  expect([SoundHolder.getState(), BeatPlayerOrchestrator.isGameMode()]).toEqual(['player', false])
  expect(heard()).toEqual(['a', 61, true])
  expect(EventBus.getHistory().map(({ eventName }) => eventName)).toContain('ORCHESTRATOR_GAME_MODE_CHANGED')
})
