/*
 * Runs the decoded-sound engine and the streaming engine against mocked platform modules, so no
 * real audio is touched. The mocks keep their state in two shared objects, `device` and `player`:
 * a test sets fields there, calls an engine, then compares the engine's state and the events in
 * the `EventBus` history. Sound time and timer time are separate: `device.now` moves by hand, in
 * seconds, while Jest's fake timers drive whatever the engines have scheduled. `beforeEach` resets
 * just part of the shared state, so a test that changes `isBroken`, `appState` or a preference has
 * to put it back itself.
 */
import { EventBus, PreferencesManager } from '@/core'
import type { AudioGraph } from '@/platform/audioGraph'
import type { StreamPlayer } from '@/platform/streamPlayer'
import { bufferEngine } from './BufferEngine'
import { streamEngine } from './StreamEngine'

/**
 * `decoded` logs each address handed to `decode`, and `givenUp` the sounds passed to `giveUp` or
 * as the third argument of `decode`. `touch` and `end` are placeholders until the mocks store the
 * real callbacks in them.
 */
const device = {
  now: 0,
  isAllowed: true,
  isBroken: false,
  touch: () => {},
  decoded: [] as string[],
  givenUp: [] as unknown[],
  decoding: null as Promise<void> | null,
  end: () => {},
  appState: 'active',
  appLeaves: [] as ((state: string) => void)[],
}
const player = {
  isPlaying: false,
  at: 0,
  volume: -1,
  tell: (_change: 'playing' | 'paused' | 'ended') => {},
}

// The promise stays open until a test calls `device.touch()`, which stands for the listener's
// first tap.
jest.mock('@/platform/touch', () => ({
  touch: { next: () => new Promise<void>(resolve => Object.assign(device, { touch: resolve })) },
}))
jest.mock('@/platform/appState', () => ({
  appState: {
    current: () => device.appState,
    // Listeners pile up over the whole run, since unsubscribing does nothing here. Tests therefore
    // tell them all.
    subscribe(listener: () => void) {
      device.appLeaves.push(listener)
      return () => {}
    },
  },
}))
jest.mock('@/platform/audioGraph', () => ({
  openAudioGraph: (): AudioGraph => ({
    now: () => device.now,
    async resume() {
      if (device.isBroken) throw new Error('no device')
      return device.isAllowed
    },
    // The address decides the outcome: 'broken' rejects, 'slow' waits for `device.decoding`,
    // anything else is ready at once with 10 s of sound. It is logged before it can fail, so
    // failed attempts count as well.
    async decode(uri, _isWanted, over) {
      device.decoded.push(uri)
      if (over) device.givenUp.push(over)
      if (uri === 'broken') throw new Error('no sound')
      if (uri === 'slow') await device.decoding
      return { duration: 10, uri }
    },
    suspend() {},
    giveUp: sound => void device.givenUp.push(sound),
    setGain() {},
    play(_sound, _offset, _loop, onEnded) {
      device.end = onEnded
      // Sound is heard 50 ms after it was asked for. That is why the tests add 0.05 to the seconds
      // they want to have played.
      return { startedAt: device.now + 0.05, stop() {} }
    },
    close: async () => {},
  }),
}))
jest.mock('@/platform/streamPlayer', () => ({
  streamPlayer: {
    async load(uri) {
      if (uri === 'broken') throw new Error('no sound')
      player.isPlaying = false
    },
    unload: () => void Object.assign(player, { isPlaying: false }),
    position: () => player.at,
    duration: () => 10,
    isPlaying: () => player.isPlaying,
    async play() {
      // A refused start does not throw: it answers false and leaves the player still.
      player.isPlaying = device.isAllowed
      return device.isAllowed
    },
    untilHeard: async () => {},
    pause: () => void Object.assign(player, { isPlaying: false }),
    seekTo: async at => void Object.assign(player, { at }),
    setVolume: volume => void Object.assign(player, { volume }),
    showOnLockScreen() {},
    hideFromLockScreen() {},
    giveWay() {},
    accompany() {},
    // Keeps the engine's callback, through which a test can speak as the media keys or as the end
    // of the file.
    onOwnChange: tell => void Object.assign(player, { tell }),
  } satisfies StreamPlayer,
}))

const told = () => EventBus.getHistory().map(({ eventName }) => eventName)

beforeEach(async () => {
  jest.useFakeTimers()
  jest.spyOn(console, 'error').mockImplementation()
  jest.spyOn(console, 'warn').mockImplementation()
  device.isAllowed = true
  device.decoded = []
  // Both engines outlive a test, so they are emptied first. The history is cleared last, or events
  // from this tidying would show up in the next test.
  bufferEngine.closeContext?.()
  await streamEngine.releaseAll()
  EventBus.clearHistory()
})

describe.each([
  ['buffer', bufferEngine],
  ['stream', streamEngine],
])('the %s engine', (_name, engine) => {
  test('a start that the browser refused is made up for at the first touch, and is no playing before', async () => {
    device.isAllowed = false
    await engine.load('a')
    await engine.play()
    expect(engine.state.isPlaying).toBe(false)
    expect(told()).toEqual([])

    device.isAllowed = true
    device.touch()
    // 60 ms outlast the 50 ms between a start and its sound.
    await jest.advanceTimersByTimeAsync(60)
    expect(engine.state.isPlaying).toBe(true)
    expect(told()).toEqual(['AUDIO_PLAYING'])
  })

  test('a pause takes a refused start back', async () => {
    device.isAllowed = false
    await engine.load('a')
    await engine.play()
    await engine.pause()
    device.isAllowed = true
    device.touch()
    await jest.advanceTimersByTimeAsync(60)
    expect(engine.state.isPlaying).toBe(false)
  })
})

// Traced: -5 is held at 0, then 4 s is the place. Right after the start the position is still 4000
// ms; 1.05 s later, less the 0.05 s of delay, it is 5000. A second start at that point would show
// as a jump, and the second after the pause must not count. When the sound ends, the position is
// its full length.
test('decoded sound stands still until it is heard, and a second start does not disturb it', async () => {
  await bufferEngine.load('a')
  await bufferEngine.seekTo(-5)
  expect(bufferEngine.getRawPositionMs()).toBe(0)
  await bufferEngine.seekTo(4)
  await bufferEngine.play()
  expect(bufferEngine.getRawPositionMs()).toBe(4000)
  device.now += 1.05
  await bufferEngine.play()
  expect(bufferEngine.getRawPositionMs()).toBeCloseTo(5000)
  await bufferEngine.pause()
  device.now += 1
  expect(bufferEngine.getRawPositionMs()).toBeCloseTo(5000)
  await bufferEngine.play()
  device.end()
  expect(bufferEngine.state).toMatchObject({ isPlaying: false, position: 10 })
})

test('a jump is told when it is heard; until then the old place is', async () => {
  await bufferEngine.load('a')
  await bufferEngine.play()
  device.now += 2.05
  jest.advanceTimersByTime(50)
  await bufferEngine.seekTo(6)
  expect(bufferEngine.state.position).toBe(6)
  device.now += 0.04
  expect(bufferEngine.getRawPositionMs()).toBeCloseTo(2040)
  expect(told()).toEqual(['AUDIO_PLAYING'])

  device.now += 0.02
  jest.advanceTimersByTime(50)
  expect(bufferEngine.getRawPositionMs()).toBeCloseTo(6010)
  expect(told()).toEqual(['AUDIO_PLAYING', 'AUDIO_SEEKED'])

  // A pause that comes before the jump is heard settles it: the jump is told first, then the
  // pause, and the place is exactly the new one.
  await bufferEngine.seekTo(8)
  await bufferEngine.pause()
  expect(told().slice(2)).toEqual(['AUDIO_SEEKED', 'AUDIO_PAUSED'])
  expect(bufferEngine.getRawPositionMs()).toBe(8000)
})

// The overtaken load of a broken file must resolve, or awaiting it would fail the test. Two
// requests for 'b' share one decoding. Then 'c' takes the place of 'b', whereas 'a' stays because
// it is the loaded one.
test('of two loads the last one wins; two files stay decoded', async () => {
  const overtaken = bufferEngine.load('broken')
  await bufferEngine.load('a')
  await overtaken
  expect(bufferEngine.state.uri).toBe('a')
  const overtakenStream = streamEngine.load('broken')
  await streamEngine.load('a')
  await overtakenStream
  expect(streamEngine.state.uri).toBe('a')
  await Promise.all([bufferEngine.preloadNext?.('b'), bufferEngine.preloadNext?.('b')])
  expect(device.decoded).toEqual(['broken', 'a', 'b'])
  await bufferEngine.preloadNext?.('c')
  expect(bufferEngine.primeFromCache?.('b')).toBe(false)
  expect(bufferEngine.primeFromCache?.('a')).toBe(true)
})

// The third argument asks for repetition, and priming the same sound again has to drop it. 12 s
// into a 10 s sound a repeating beat would stand at 2; 10 shows that it ended.
test('a game does not repeat its beat because what sounded before it did', async () => {
  await bufferEngine.load('a', null, true)
  bufferEngine.primeFromCache?.('a')
  await bufferEngine.play()
  device.now += 12.05
  expect(bufferEngine.state.position).toBe(10)
})

test('a pause is told while the next beat still loads', async () => {
  await bufferEngine.load('a')
  await bufferEngine.play()
  // This promise never settles, so the load stays under way for the rest of the test and must not
  // be awaited.
  device.decoding = new Promise(() => {})
  void bufferEngine.load('slow')
  await bufferEngine.pause()
  expect(told()).toEqual(['AUDIO_PLAYING', 'AUDIO_PAUSED'])
})

test('a beat that was chosen while another one is decoded ahead keeps its sound', async () => {
  let finish = () => {}
  device.decoding = new Promise(resolve => {
    finish = resolve
  })
  await bufferEngine.load('a')
  const ahead = bufferEngine.preloadNext?.('slow')
  await bufferEngine.load('b')
  // Forgets what the steps so far gave up. When 'slow' arrives, 'a' has to go and not 'b', which
  // was chosen in the meantime.
  device.givenUp = []
  finish()
  await ahead
  expect(device.givenUp).toEqual([{ duration: 10, uri: 'a' }])
})

test('media keys move the stream, and every new player gets the wanted volume', async () => {
  await streamEngine.setVolume(0.4)
  await streamEngine.load('a')
  expect(player.volume).toBe(0.4)
  await streamEngine.play()
  // No time passes, but pending promises run, so that the start is told before the key is pressed.
  await jest.advanceTimersByTimeAsync(0)
  player.tell('paused')
  expect(streamEngine.state.isPlaying).toBe(false)
  expect(told()).toEqual(['AUDIO_PLAYING', 'AUDIO_PAUSED', 'UI_ACTION_PAUSE'])
})

// The file claims 10 s, yet the player stops at 9.7. Both position and duration take the heard
// value.
test('a stream ends where its sound ends, whatever length its file has told', async () => {
  await streamEngine.load('a')
  await streamEngine.play()
  player.at = 9.7
  player.tell('ended')
  expect(streamEngine.state).toMatchObject({ isPlaying: false, position: 9.7, duration: 9.7 })
})

test('while the app is away a stream obeys the player, and begins only when it is back', async () => {
  const switchApp = (state: string) => {
    // The state changes before the listeners hear of it, so one that asks for the current state
    // gets the new one.
    device.appState = state
    for (const tell of device.appLeaves) tell(state)
  }
  await PreferencesManager.setPreference('playback', 'backgroundPlayback', false)
  await streamEngine.load('a')
  await streamEngine.play()
  switchApp('background')
  switchApp('active')
  await jest.advanceTimersByTimeAsync(0)
  expect(streamEngine.state.isPlaying).toBe(true)

  // The media keys start and pause the stream while the app is away. Like a pause through the
  // engine, this must outlast the return.
  const keys = () => {
    player.tell('playing')
    player.tell('paused')
  }
  for (const pause of [streamEngine.pause, keys]) {
    await streamEngine.play()
    switchApp('background')
    // The method was taken off its object for the loop, so `call` gives it back its `this`.
    await pause.call(streamEngine)
    switchApp('active')
    await jest.advanceTimersByTimeAsync(0)
    expect(streamEngine.state.isPlaying).toBe(false)
  }

  switchApp('background')
  await streamEngine.load('b')
  await streamEngine.play()
  expect(player.isPlaying).toBe(false)
  switchApp('active')
  await jest.advanceTimersByTimeAsync(0)
  expect(player.isPlaying).toBe(true)
  // Preferences are not reset between these tests, so the change is undone here.
  await PreferencesManager.setPreference('playback', 'backgroundPlayback', true)
})

test('a game rests while the app is away', async () => {
  await bufferEngine.load('a')
  await bufferEngine.play()
  for (const leave of device.appLeaves) leave('background')
  expect(bufferEngine.state.isPlaying).toBe(false)
})

test('a game that would begin while the app is away waits for its player', async () => {
  await bufferEngine.load('a')
  device.appState = 'background'
  // Not awaited: the start is held back until the app is active again.
  void bufferEngine.play()
  await jest.advanceTimersByTimeAsync(60)
  expect(bufferEngine.state.isPlaying).toBe(false)
  device.appState = 'active'
  for (const tell of device.appLeaves) tell('active')
  await jest.advanceTimersByTimeAsync(60)
  expect(bufferEngine.state.isPlaying).toBe(true)
})

test('a start that fails is an error only while somebody waits for it', async () => {
  device.isBroken = true
  await bufferEngine.load('a')
  await expect(bufferEngine.play()).rejects.toThrow('no device')
  // Left pending on purpose. The pause withdraws the start before its failure arrives, so the same
  // broken device now leads to a quiet end instead of a rejection.
  const start = bufferEngine.play()
  await bufferEngine.pause()
  await expect(start).resolves.toBeUndefined()
  device.isBroken = false
})
