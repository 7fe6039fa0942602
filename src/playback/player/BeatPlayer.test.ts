/*
 * Plays whole queues through `BeatPlayer` with the real queue, preferences and metadata, but with
 * a fake playback that computes its position from the faked clock. Tests press buttons on the
 * player, let time pass with `wait`, and then compare the fake's log of loads, seeks and starts. A
 * load can be held open through `loads`, which is how presses that overlap a load are tried. Most
 * figures follow from one sample beat: 120 beats a minute, start at 6 s, drop at 10 s, end at 60
 * s.
 */
import { Logger, PreferencesManager } from '@/core'
import { MetadataService } from '../MetadataService'
import { QueueManager, RepeatMode } from '../queue/QueueManager'
import type { PlaybackStateName, PlaybackUpdate, Track } from '../types'
import { BeatPlayer } from './BeatPlayer'
import { planBeat } from './beatPlan'

const DURATION_MS = 60_000

/** Plays as an engine does, as far as the fake timers have moved. */
class FakePlayback {
  volume = 1
  log: string[] = []
  private track: Track | null = null
  private state: PlaybackStateName = 'STOPPED'
  private listeners = new Set<(update: PlaybackUpdate) => void>()
  private position = 0
  private since = 0
  /**
   * Awaited by each load. A test puts an open promise here to keep beats on their way until it
   * calls `arrive`.
   */
  loads: Promise<void> = Promise.resolve()
  /** Its reports still tell the end of the beat before. */
  isBehind = false
  /**
   * The one-letter ids of beats that fail to load, as in 'bc'. A track without an id would fail
   * too, because the empty string is part of any string.
   */
  broken = ''
  /** Another file lies there than the one that was loaded. */
  isReplaced = false

  /**
   * Grows with the faked date while playing and stops at the length of the sound.
   */
  getPositionMs = () =>
    Math.min(DURATION_MS, this.position + (this.state === 'PLAYING' ? Date.now() - this.since : 0))
  getDurationMs = () => (this.track ? DURATION_MS : 0)
  getState = () => this.state
  getCurrentTrack = () => this.track
  holds = (track: Track) => this.track?.uri === track.uri && !this.isReplaced

  async loadTrack(track: Track) {
    if (this.broken.includes(track.beatId ?? '')) throw new Error('Broken')
    this.log.push(`load ${track.beatId}`)
    this.track = track
    this.isReplaced = false
    // The track is already the current one while its sound is still awaited, but the state and
    // position of the beat before hold until then.
    await this.loads
    this.set('STOPPED', 0)
  }
  retime() {}
  forget() {
    this.track = null
  }
  play = async () => {
    this.log.push('play')
    this.set('PLAYING')
  }
  pause = async () => this.set('PAUSED')
  stop = async () => this.set('STOPPED', 0)
  seek = async (positionMs: number) => {
    this.log.push(`seek ${positionMs}`)
    // A jump in a stopped beat leaves it paused. Several tests expect 'PAUSED' for a beat that was
    // loaded and never started, and this is where it comes from.
    this.set(this.state === 'PLAYING' ? 'PLAYING' : 'PAUSED', positionMs)
  }
  setVolume = async (volume: number) => {
    this.volume = volume
  }
  subscribe(listener: (update: PlaybackUpdate) => void) {
    this.listeners.add(listener)
    return () => void this.listeners.delete(listener)
  }
  report() {
    // The sound has run out: `set` pauses it and calls `report` again, so listeners get one
    // update, with the new state.
    if (this.state === 'PLAYING' && this.getPositionMs() === DURATION_MS) return this.set('PAUSED')
    const { state, track } = this
    const positionMs = this.isBehind ? DURATION_MS : this.getPositionMs()
    const update = { state, track, positionMs, durationMs: this.getDurationMs() }
    for (const listener of this.listeners) listener(update)
  }
  /**
   * The default position is worked out from the old state and the old `since`, before the lines
   * below replace them. That is how a pause freezes the place reached.
   */
  private set(state: PlaybackStateName, positionMs = this.getPositionMs()) {
    this.position = positionMs
    this.since = Date.now()
    this.state = state
    this.report()
  }
}

// 120 beats a minute: the drop at 10 s, so the beat starts 8 beats before it, at 6 s.
const beat = (beatId: string, more: Partial<Track> = {}): Track => ({
  beatId,
  uri: `https://beats.example/${beatId}.mp3`,
  beatBpm: 120,
  beatDropMs: 10_000,
  ...more,
})

let playback: FakePlayback
let player: BeatPlayer

/**
 * Reports twice a second, the rhythm that the margins in `BeatEnd` count on. One long step would
 * leap over the fade and the last half second.
 */
async function wait(ms: number) {
  for (let passed = 0; passed < ms; passed += 500) {
    await jest.advanceTimersByTimeAsync(Math.min(500, ms - passed))
    playback.report()
  }
}

beforeEach(async () => {
  jest.useFakeTimers()
  Logger.disableConsole()
  await PreferencesManager.resetToDefaults()
  // Queue and preferences are shared by the whole run, whereas playback and player are new for
  // each test.
  QueueManager.clear()
  QueueManager.setRepeatMode(RepeatMode.OFF)
  playback = new FakePlayback()
  player = new BeatPlayer({
    queueManager: QueueManager,
    playbackManager: playback,
    metadataService: MetadataService,
    beatClock: { setBPM() {} },
  })
  player.initialize()
})

afterEach(() => player.destroy())

// The start lies 8 beats before the drop, cut to whole milliseconds and not below 0: at 90 a
// minute 8 beats last 5333 ms, so 12,000 gives 6666, and a drop at 3000 gives 0. 135 is halved to
// 67.5, where 8 beats last 7111 ms and 9000 gives 1888. 16 bars at 120 last 32 s, so a drop at 2 s
// puts the fade at 34 s, for one bar of 2 s. Without a tempo there is neither a start nor a fade
// to compute.
test.each([
  [{ bpm: 90, beatDropMs: 12_000 }, {}, { bpm: 90, startMs: 6666, fade: null }],
  [{ bpm: 135, beatDropMs: 9000 }, {}, { bpm: 67.5, startMs: 1888 }],
  [{ bpm: 90, beatDropMs: 12_000 }, { beatSpeed: 'double' }, { bpm: 180 }],
  [{ bpm: 90, beatDropMs: 12_000 }, { beatSpeed: 'half' }, { bpm: 45 }],
  [{ bpm: 90, beatDropMs: 3000 }, {}, { startMs: 0 }],
  [{ bpm: 90, beatDropMs: 12_000 }, { skipIntro: false }, { startMs: 0 }],
  [{ bpm: 120, beatDropMs: 2000 }, { beatDuration: '16' }, { fade: { startMs: 34_000, endMs: 36_000 } }],
  [{ bpm: null, beatDropMs: 2000 }, { beatDuration: '16' }, { bpm: null, startMs: 0, fade: null }],
])('%j with %j is played as %j', (timing, settings, plan) => {
  const { playback } = PreferencesManager.preferences
  expect(planBeat(timing, { ...playback, ...settings })).toMatchObject(plan)
})

test('a beat is loaded once, starts before its drop and goes on to the next, and the last to the first', async () => {
  await player.loadQueue([beat('a'), beat('b')], { autoPlay: true })
  expect(playback.log).toEqual(['load a', 'seek 6000', 'play'])
  // 54 s carry the beat from 6 s to its end at 60 s; the last half second lets the next one load
  // and start.
  await wait(54_500)
  expect(playback.log.slice(3)).toEqual(['load b', 'seek 6000', 'play'])
  await wait(54_500)
  expect(playback.log.slice(6)).toEqual(['load a', 'seek 6000', 'play'])
})

// The removed beat still plays to its end, and repeating must not bring it back. With nothing left
// in the queue it returns to its start and rests: a seek without a play.
test.each([
  ['gives way to the next, though one is to be repeated', ['a', 'b'], ['load b', 'seek 6000', 'play']],
  ['ends when it is alone', ['a'], ['seek 6000']],
])('a beat that was taken out while it played %s', async (_, ids, log) => {
  QueueManager.setRepeatMode(RepeatMode.ONE)
  await player.loadQueue(
    ids.map(beatId => beat(beatId)),
    { autoPlay: true },
  )
  QueueManager.removeBeat('a')
  playback.log = []
  await wait(60_000)
  expect(playback.log).toEqual(log)
})

// The late reports say 60 s of 60 s while the new beat plays, which looks like an end. `BeatEnd`
// disregards that until the load has settled, 1000 ms after it.
test('the end of one beat, reported late, does not end the next', async () => {
  playback.isBehind = true
  await player.loadQueue([beat('a'), beat('b')], { autoPlay: true })
  await wait(500)
  playback.isBehind = false
  await wait(1000)
  expect(playback.log).toEqual(['load a', 'seek 6000', 'play'])
})

test('a beat that cannot be loaded is passed over, forwards and back', async () => {
  await player.loadQueue([beat('a'), beat('b'), beat('c')], { autoPlay: true })
  const heard = () => [playback.getCurrentTrack()?.beatId, QueueManager.getState().currentIndex]
  playback.broken = 'b'
  await player.next()
  expect(heard()).toEqual(['c', 2])
  await player.previous()
  expect(heard()).toEqual(['a', 0])
  // With 'b' and 'c' both broken, the search comes back to 'a', the beat that was playing.
  playback.broken = 'bc'
  await player.next()
  expect(heard()).toEqual(['a', 0])
  await player.jumpToQueueIndex(1)
  expect(heard()).toEqual(['a', 0])

  // Going back from 'b' finds just the broken 'a'. `previous` then answers false, and 'b' plays on
  // at its place in the queue.
  playback.broken = 'a'
  await player.jumpToQueueIndex(2)
  await player.jumpToQueueIndex(1)
  expect([await player.previous(), ...heard(), playback.getState()]).toEqual([false, 'b', 1, 'PLAYING'])
})

test('when no beat can be loaded, the start fails and the queue stays as the player has it', async () => {
  await player.loadQueue([beat('a'), beat('b'), beat('c')])
  playback.broken = 'abc'
  // Without this, 'a' would still count as loaded and could serve as the way out.
  playback.forget()
  await expect(player.jumpToQueueIndex(1)).rejects.toThrow('No beat can be loaded')
  expect([QueueManager.getState().currentIndex, playback.getState()]).toEqual([1, 'STOPPED'])

  // The queue changes while the search is running. Whatever the search tried, the edits have to
  // stand: 'b' is still the current beat, at index 0 now that 'a' is gone.
  const press = player.next()
  QueueManager.removeBeat('a')
  QueueManager.addToQueue(beat('d'))
  playback.broken = 'abcd'
  await expect(press).rejects.toThrow('No other beat can be loaded')
  const { queue, currentIndex } = QueueManager.getState()
  expect([queue.map(({ beatId }) => beatId), currentIndex]).toEqual([['b', 'c', 'd'], 0])
})

// `isReplaced` makes `holds` answer false for the same track. Outside a game the new file is
// loaded and goes straight to the 30 s where the pause was; in a game the old sound goes on
// without a load.
test.each([
  ['goes on with it', false, ['load a', 'seek 30000', 'play']],
  ['plays on in a game as it was', true, ['play']],
])('a beat whose sound the makers replace during a pause %s', async (_, isGame, log) => {
  await player.loadQueue([beat('a')], { autoPlay: true })
  player.setGameMode(isGame)
  await player.seek(30_000)
  await player.pause()
  playback.log = []
  playback.isReplaced = true
  await player.play()
  expect(playback.log).toEqual(log)
})

// The jump to 40 s was meant for 'b', which is overtaken before it arrives. 'c' has to begin at
// its own start of 6 s.
test('a jump in a beat that has yet to load does not move the one that follows', async () => {
  await player.loadQueue([beat('a'), beat('b'), beat('c')], { autoPlay: true })
  let arrive = () => {}
  playback.loads = new Promise(resolve => (arrive = resolve))
  const presses = [player.next(), player.seek(40_000), player.next()]
  arrive()
  await Promise.all(presses)
  expect([playback.getCurrentTrack()?.beatId, playback.getPositionMs()]).toEqual(['c', 6000])
})

// `forget` leaves the player with a queue but no loaded sound. The jump has to be remembered until
// the play that loads the beat.
test('whoever moves a beat that was not loaded since the last game hears it from there', async () => {
  await player.loadQueue([beat('a')])
  await wait(500)
  playback.forget()
  await player.seek(30_000)
  await player.play()
  expect(playback.log.slice(-3)).toEqual(['load a', 'seek 30000', 'play'])
})

test('whoever goes back while a beat still loads hears the one before it', async () => {
  await player.loadQueue([beat('a'), beat('b'), beat('c')], { startIndex: 2, autoPlay: true })
  let arrive = () => {}
  playback.loads = new Promise(resolve => (arrive = resolve))
  // `isOn` is asked at each press. The second time playback itself is paused, yet the beat before
  // must still start, since a start was under way.
  const back = () => player.previous(player.isOn())
  const presses = [back()]
  await playback.pause() // nothing sounds while a beat loads
  presses.push(back())
  arrive()
  await Promise.all(presses)
  expect([playback.getCurrentTrack()?.beatId, playback.getState()]).toEqual(['a', 'PLAYING'])
})

test('of two beats asked for at once the later one plays', async () => {
  let arrive = () => {}
  playback.loads = new Promise(resolve => (arrive = resolve))
  const first = player.loadQueue([beat('a'), beat('b')], { autoPlay: true })
  const second = player.next()
  arrive()
  await Promise.all([first, second])
  expect(QueueManager.getCurrentTrack()?.beatId).toBe('b')
  expect(playback.getCurrentTrack()?.beatId).toBe('b')
  // Both loads begin, as the first is logged before it waits. What counts is that the later one is
  // left standing and playing.
  expect(playback.log.filter(entry => entry.startsWith('load'))).toEqual(['load a', 'load b'])
})

test.each([
  ['paused', () => player.pause()],
  ['stopped', () => player.stop()],
  ['paused by a key', () => player.togglePlayPause()],
])('a beat that is %s before it has arrived does not start', async (_, end) => {
  await player.loadQueue([beat('a'), beat('b')], { autoPlay: true })
  let arrive = () => {}
  playback.loads = new Promise(resolve => (arrive = resolve))
  const next = player.next()
  await end()
  arrive()
  await next
  // The beat still arrives and is moved to its start, which turns the fake's 'STOPPED' into
  // 'PAUSED'.
  expect([playback.getCurrentTrack()?.beatId, playback.getState()]).toEqual(['b', 'PAUSED'])
})

test('a pause right before the end of a beat holds', async () => {
  await player.loadQueue([beat('a'), beat('b')], { autoPlay: true })
  // 20 ms before the end is inside the 50 ms in which `BeatEnd` takes a pause for sound that ran
  // out. Only its `rest` tells a pressed pause from that.
  await player.seek(DURATION_MS - 20)
  await player.pause()
  await wait(1000)
  expect([playback.getCurrentTrack()?.beatId, playback.getState()]).toEqual(['a', 'PAUSED'])
})

test('a press on play does not move the start of a game whose beat is on its way', async () => {
  let arrive = () => {}
  playback.loads = new Promise(resolve => (arrive = resolve))
  const loading = player.loadQueue([beat('a')])
  const game = player.playAtPosition(8000)
  await wait(500)
  const press = player.play()
  arrive()
  await Promise.all([loading, game, press])
  // The second entry is some seek whose place does not matter here. 8000 has to come after it, and
  // the extra press must add no second play.
  expect(playback.log).toEqual(['load a', expect.any(String), 'seek 8000', 'play'])
})

test('a beat that was on its way when the engines changed is loaded into the new one', async () => {
  let arrive = () => {}
  playback.loads = new Promise(resolve => (arrive = resolve))
  const before = player.loadQueue([beat('a')], { autoPlay: true })
  await wait(500)
  playback.forget()
  // A second request for an address that is still loading normally shares the first one's outcome.
  // Here the first load belongs to the engine before, so the player has to let go of it and load
  // again.
  player.abandonStarts()
  const after = player.play()
  arrive()
  await Promise.all([before, after])
  expect(playback.log.filter(entry => entry.startsWith('load'))).toEqual(['load a', 'load a'])
  expect([playback.getCurrentTrack()?.beatId, playback.getState()]).toEqual(['a', 'PLAYING'])
})

test.each([
  ['repeat', async () => player.setRepeatMode(RepeatMode.ONE), 'PLAYING'],
  ['autoplay off', () => PreferencesManager.setPreference('playback', 'autoplay', false), 'PAUSED'],
])('with %s a beat goes back to its start at its end', async (_, choose, state) => {
  await choose()
  await player.loadQueue([beat('a'), beat('b')], { autoPlay: true })
  await wait(54_500)
  expect([playback.getState(), playback.getCurrentTrack()?.beatId]).toEqual([state, 'a'])
  // One seek belongs to the first start, the other to the return at the end.
  expect(playback.log.filter(entry => entry === 'seek 6000')).toHaveLength(2)
})

test('a changed setting reaches the beat that plays, but waits for the end of a game', async () => {
  await PreferencesManager.setPreference('playback', 'skipIntro', false)
  await player.loadQueue([beat('a'), beat('b')], { autoPlay: true })
  player.setGameMode(true)
  await PreferencesManager.setPreference('playback', 'skipIntro', true)
  await wait(500)
  // No seek at first: with the intro kept the beat starts at 0, where it stands after loading. The
  // changed setting is held back by the game.
  expect(playback.log).toEqual(['load a', 'play'])
  player.setGameMode(false)
  await wait(500)
  // The beat is still before 6 s, so the setting that was held back moves it there.
  expect(playback.log.slice(2)).toEqual(['seek 6000'])
  await PreferencesManager.setPreference('playback', 'beatDuration', '16')
  // The new length counts for the beat that is playing: 16 bars from the drop at 10 s end at 42 s,
  // and the fade at 44 s. 38 s more carry it past that.
  await wait(38_000)
  expect(playback.log.slice(3)).toEqual(['load b', 'seek 6000', 'play'])
})

test('a queue of one beat begins again', async () => {
  await player.loadQueue([beat('a')], { autoPlay: true })
  await wait(54_500)
  // There is no second load: the sound is still there and is merely sought and started.
  expect(playback.log).toEqual(['load a', 'seek 6000', 'play', 'seek 6000', 'play'])
})

test('a beat that repeats by itself is neither sought nor loaded again', async () => {
  await PreferencesManager.setPreference('playback', 'beatDuration', '16')
  await player.loadQueue([beat('a', { loop: true }), beat('b')], { autoPlay: true })
  // This brings the beat to 59.8 s, well past the fade from 42 to 44 s that 16 bars would give.
  // For a looping track `BeatLoader` sets the plan's fade to null, so the volume stays at 1.
  await wait(53_800)
  expect(playback.log).toEqual(['load a', 'seek 6000', 'play'])
  expect(playback.volume).toBe(1)
})

describe('a chosen length of 16 bars, from 10 to 42 s', () => {
  // Leaves each test at 43 s, in the middle of the fade from 42 to 44 s, where the volume is about
  // one half.
  beforeEach(async () => {
    await PreferencesManager.setPreference('playback', 'beatDuration', '16')
    await player.loadQueue([beat('a'), beat('b')], { autoPlay: true })
    await player.seek(40_000)
    await wait(3000)
  })

  test('fades over one bar; the next beat plays at full volume', async () => {
    expect(playback.volume).toBeCloseTo(0.5, 1)
    // Passes the end of the fade at 44 s and the 100 ms that `BeatEnd` waits before it moves on.
    await wait(1500)
    expect([playback.getCurrentTrack()?.beatId, playback.volume]).toEqual(['b', 1])
  })

  // `BeatEnd` answers the pause with `leave`, which holds the volume and forgets the end under
  // way. The next report while playing starts the fade again from the position: 43.5 s gives a
  // quarter.
  test('a pause does not end the fade: the beat goes on as quiet as it was', async () => {
    await player.pause()
    await wait(5000)
    await player.play()
    expect(playback.volume).toBeCloseTo(0.5, 1)
    await wait(500)
    expect(playback.volume).toBeCloseTo(0.25, 1)
    await wait(1000)
    expect([playback.getCurrentTrack()?.beatId, playback.volume]).toEqual(['b', 1])
  })

  // Each of these breaks a different condition: a stop returns to 0, a jump goes back behind the
  // fade, and a game takes the conditions away. The volume must be full at once, and after 2 s
  // more, when the fade would be over, 'a' is still the beat.
  test.each([
    ['a stop', () => player.stop()],
    ['a jump back', () => player.seek(30_000)],
    ['a game', async () => player.setGameMode(true)],
  ])('%s ends the fade at once', async (_, interrupt) => {
    await interrupt()
    expect(playback.volume).toBe(1)
    await wait(2000)
    expect([playback.getCurrentTrack()?.beatId, playback.volume]).toEqual(['a', 1])
  })
})

test('in a game a beat plays to the end of its sound and nothing follows', async () => {
  player.setGameMode(true)
  await player.loadQueue([beat('a'), beat('b')], { autoPlay: true })
  await wait(60_000)
  // The sound ran out during the game. `BeatEnd` keeps `wasPlaying` up to date even without
  // conditions, so that old end is not mistaken for a new one once the game is over.
  player.setGameMode(false)
  await wait(1000)
  expect(playback.log).toEqual(['load a', 'seek 6000', 'play'])
})

test('without timers, as in the background, the end of the sound is enough', async () => {
  await player.loadQueue([beat('a'), beat('b')], { autoPlay: true })
  // Moves the date without running a single timer. The report then finds the sound at its end, and
  // `finish` is called directly instead of after a delay.
  jest.setSystemTime(Date.now() + 60_000)
  playback.report()
  // Lets pending promises run by hand, since moving the fake timers would defeat the purpose of
  // the test.
  for (let step = 0; step < 20; step++) await Promise.resolve()
  expect([playback.getCurrentTrack()?.beatId, playback.getState()]).toEqual(['b', 'PLAYING'])
})
