/*
 * Takes a run past the end of a game with fake timers and a mocked player, and checks what follows
 * and in which order. The mocks write to `sounds` and the callbacks of the run to `shown`. A test
 * moves `positionMs` by hand and then lets time pass, as the position does not advance with the
 * clock.
 */
import { playbackActions } from '@/components/playback'
import { Logger, PreferencesManager } from '@/core'
import { type GamePattern, GamePatternService, GameStateManager } from '@/game'
import { BeatPlayerOrchestrator, PlaybackManager, QueueManager, type Track } from '@/playback'
import { EndlessRun } from './EndlessRun'

Logger.disableConsole()

// 120 beats a minute: a game of 8 bars lasts from 4 to 24 s.
const beat = (beatId: string): Track => ({ beatId, uri: `${beatId}.mp3`, beatBpm: 120, beatDropMs: 8000 })
/**
 * One shared object, so that a test can tell by identity whether this very pattern became the
 * current one.
 */
const pattern = { startBar: 1, endBar: 8, slots: [], groupWords: {}, generatedAt: 0 } as GamePattern

let sounds: string[]
/**
 * Read anew at each call of the mocked `getPositionMs`; a seek by the run changes it too.
 */
let positionMs: number
let broken: string[]
let shown: unknown[]
let run: EndlessRun

/** Stands in for an engine that has `broken` files. */
const load = async () => !broken.includes(QueueManager.getCurrentTrack()?.beatId ?? '')
/**
 * The async variant lets promises settle between timers, without which the awaits inside the run
 * would not get on.
 */
const pass = (ms: number) => jest.advanceTimersByTimeAsync(ms)

beforeEach(async () => {
  jest.useFakeTimers()
  await PreferencesManager.setPreference('game', 'beatDuration', '8')
  sounds = []
  shown = []
  broken = []
  positionMs = 5000
  const note = (sound: string) => async () => void sounds.push(sound)
  jest.spyOn(playbackActions, 'pause').mockImplementation(note('pause'))
  jest.spyOn(playbackActions, 'seekMs').mockImplementation(async ms => {
    positionMs = ms
    sounds.push(`seek ${ms}`)
  })
  // Notes the track that is current at the moment of the call, so the queue has to have moved on
  // before the sound starts.
  jest
    .spyOn(playbackActions, 'play')
    .mockImplementation(async () => void sounds.push(`play ${QueueManager.getCurrentTrack()?.beatId}`))
  jest.spyOn(BeatPlayerOrchestrator, 'reloadCurrentTrack').mockImplementation(load)
  jest.spyOn(BeatPlayerOrchestrator, 'loadCurrentTrack').mockImplementation(load)
  jest.spyOn(PlaybackManager, 'getState').mockReturnValue('PLAYING')
  jest.spyOn(PlaybackManager, 'getDurationMs').mockReturnValue(60_000)
  jest.spyOn(PlaybackManager, 'getPositionMs').mockImplementation(() => positionMs)
  jest.spyOn(GamePatternService, 'buildGamePattern').mockResolvedValue(pattern)
  // The state is shared by all tests: a pattern left by one would otherwise still be there in the
  // next. The numbers fit the beat above: 8 bars of 2000 ms after the drop at 8000 end at 24 000.
  GameStateManager.reset()
  GameStateManager.setBeatInfo({
    totalBars: 8,
    startPositionMs: 4000,
    endPositionMs: 24_000,
    msPerBeat: 500,
    msPerBar: 2000,
  })
})

// Needs a run, so each test has to call `play` first. The run stops while the fake timers are
// still in place.
afterEach(() => {
  run.stop()
  jest.useRealTimers()
})

/**
 * The queue is filled before the run is made, and without arguments it is empty.
 */
function play(...beatIds: string[]) {
  QueueManager.setQueue(beatIds.map(beat))
  run = new EndlessRun({
    showBall: isShown => void shown.push(isShown),
    setChanging: () => {},
    onSilence: () => void shown.push('silence'),
  })
}

test.each([
  ['the next beat', ['a', 'b', 'c'], [], 'b'],
  ['the one behind a broken file', ['a', 'b', 'c'], ['b'], 'c'],
  ['the same one, when it is alone', ['a'], [], 'a'],
])('one beat after its end a game leads on to %s', async (_, queue, files, expected) => {
  play(...queue)
  // Set only after the run has begun. The loader looks at it on each call, so it counts for the
  // beats that come next.
  broken = files
  positionMs = 24_000
  await pass(550)
  // At 550 ms the ball is gone but the music has not been touched; the change comes by 650 ms.
  expect([sounds, shown]).toEqual([[], [false]])
  await pass(100)
  expect(sounds).toEqual(['pause', 'seek 4000', `play ${expected}`])
  expect(shown.at(-1)).toBe(true)
})

test('a beat that was chosen in front of an empty queue comes again', async () => {
  play()
  QueueManager.setTemporaryQueue([beat('a')])
  await pass(100)
  positionMs = 24_000
  await pass(700)
  expect([sounds.at(-1), shown.at(-1)]).toEqual(['play a', true])
})

test('the player is told when no beat can be played any more', async () => {
  play('a', 'b')
  broken = ['a', 'b']
  positionMs = 24_000
  await pass(700)
  // The old beat is paused, and with nothing that loads there is neither a seek nor a play after
  // it.
  expect([sounds, shown.at(-1)]).toEqual([['pause'], 'silence'])
})

test('who pauses or goes back in the last beat goes on with the same game', async () => {
  play('a', 'b')
  positionMs = 24_000
  await pass(200)
  // Back inside the game after 200 ms, before the beat of 500 ms is over, which calls the change
  // off.
  positionMs = 20_000
  await pass(1000)
  expect([sounds, shown.at(-1)]).toEqual([[], true])
})

test('a beat that the player picks just before the change is not skipped', async () => {
  GameStateManager.setBeatInfo({ ...GameStateManager.getState(), msPerBeat: 450 })
  play('a', 'b', 'c')
  positionMs = 24_000
  await pass(540)
  // The player's own step goes from a to b. If the run still made its change, the queue would end
  // at c and there would be sounds.
  QueueManager.next()
  await pass(200)
  expect([sounds, QueueManager.getCurrentTrack()?.beatId]).toEqual([[], 'b'])
})

test('a beat that the player picks while a game is being made gets its own game', async () => {
  let finish = (_: GamePattern) => {}
  // Only the first game is held back until `finish` is called; a later request gets `pattern` at
  // once.
  jest.spyOn(GamePatternService, 'buildGamePattern').mockReturnValueOnce(
    new Promise(resolve => {
      finish = resolve
    }),
  )
  play('a', 'b', 'c')
  positionMs = 24_000
  await pass(700)
  QueueManager.next()
  positionMs = 9000
  // The late game differs by its `endBar`, and has to be dropped because another beat was picked
  // meanwhile.
  finish({ ...pattern, endBar: 99 })
  await pass(200)
  expect(GameStateManager.getState().currentPattern).toBe(pattern)
  expect(sounds).toEqual(['pause'])
})

test('nothing sounds and nothing changes once the player has left', async () => {
  play('a', 'b')
  // Stops the run in the middle of its change, after the pause. The pattern still arrives but must
  // not be stored, and no seek or play may follow.
  jest.spyOn(GamePatternService, 'buildGamePattern').mockImplementation(async () => {
    run.stop()
    return pattern
  })
  positionMs = 24_000
  await pass(2000)
  expect([sounds, GameStateManager.getState().currentPattern]).toEqual([['pause'], null])
})
