import { EventBus } from '@/core'
import { dialogs } from '@/platform/dialogs'
import { type AudioEngine, BeatFileStore, engineSlot, PlaybackManager, QueueManager } from '@/playback'
import type { GamePattern } from '../patterns/types'
import { GameStateManager } from './GameStateManager'
import { prepareGameplay } from './prepareGameplay'

const pattern: GamePattern = { startBar: 1, endBar: 16, slots: [], groupWords: {}, generatedAt: 0 }
const beat = { beatId: 'A001', uri: 'file:///A001.mp3' }
/**
 * Never settles, like a grid that does not get ready.
 */
const never = new Promise(() => {})

let calls: string[]
const actions = {
  pause: async () => void calls.push('pause'),
  playAtPosition: async (positionMs: number) => void calls.push(`play at ${positionMs}`),
}
/**
 * Built anew for each test, so that an override in one does not reach the next.
 */
const screen = () => ({
  actions,
  gameState: { startPositionMs: 1000, currentPattern: pattern },
  visualizerReadyPromise: Promise.resolve(),
  onAbort: () => void calls.push('abort'),
  onShowBall: () => void calls.push('ball'),
})

beforeEach(() => {
  jest.useFakeTimers()
  jest.spyOn(console, 'warn').mockImplementation()
  jest.spyOn(console, 'error').mockImplementation()
  calls = []
  // The order matters: `reset` drops the words, and without them `startGame` returns false.
  GameStateManager.reset()
  GameStateManager.setPattern(pattern)
  QueueManager.setQueue([beat])
  jest.spyOn(PlaybackManager, 'getCurrentTrack').mockReturnValue(beat)
})
afterEach(() => jest.useRealTimers())

async function run(start: Promise<boolean>) {
  // Twelve seconds outlast every wait in these starts, including the one for a grid that stays
  // away.
  await jest.advanceTimersByTimeAsync(12_000)
  return start
}

test('a game starts its beat half a second after the grid is ready', async () => {
  const start = prepareGameplay({ ...screen(), mode: 'classic' })
  // Just short of the half second: the old sound is paused, but nothing plays yet.
  await jest.advanceTimersByTimeAsync(490)
  expect(calls).toEqual(['pause'])
  expect(await run(start)).toBe(true)
  expect(calls).toEqual(['pause', 'play at 1020', 'ball'])
  expect(GameStateManager.isPlaying()).toBe(true)
  // `setPattern` above emits GAME_PATTERN_SET, so this other name can't come from the setup.
  expect(EventBus.getHistory(30).map(({ eventName }) => eventName)).toContain('PATTERN_SET')
})

test('tap play shows the ball and leaves the beat alone', async () => {
  expect(await run(prepareGameplay({ ...screen(), mode: 'tap' }))).toBe(true)
  expect(calls).toEqual(['ball'])
  // Tap play does not move the shared state to playing here.
  expect(GameStateManager.isPlaying()).toBe(false)
})

test('a grid that never gets ready ends the start', async () => {
  const start = prepareGameplay({ ...screen(), visualizerReadyPromise: never, mode: 'classic' })
  expect(await run(start)).toBe(false)
  expect(calls).toEqual(['pause', 'abort'])
})

test.each([
  [
    'whose file is missing',
    'This beat cannot be played',
    () => {
      jest.spyOn(PlaybackManager, 'getCurrentTrack').mockReturnValue(null)
    },
  ],
  [
    'whose file is damaged',
    'This beat is damaged',
    () => {
      jest.spyOn(PlaybackManager, 'getCurrentTrack').mockReturnValue(null)
      // The track is null as in the case before; only the file's existence turns the message from
      // missing to damaged.
      jest.spyOn(BeatFileStore, 'exists').mockResolvedValue(true)
    },
  ],
  [
    'that the browser does not decode',
    'Your browser did not get the beat ready',
    () => {
      jest.spyOn(PlaybackManager, 'getCurrentTrack').mockReturnValue(null)
      jest.replaceProperty(engineSlot, 'current', { _engineName: 'buffer' } as AudioEngine)
    },
  ],
  [
    'that stays silent',
    'Your device gives no sound',
    () => {
      // The rejecting mock writes nothing into `calls`, so a failed play leaves no entry between
      // pause and abort.
      jest.spyOn(actions, 'playAtPosition').mockRejectedValue(new Error('no device'))
    },
  ],
])('a beat %s ends the start with a message', async (_, title, fail) => {
  fail()
  expect(await run(prepareGameplay({ ...screen(), mode: 'classic' }))).toBe(false)
  expect(calls.slice(-2)).toEqual(['pause', 'abort'])
  // The newest open dialog is the one that this start has raised.
  expect(dialogs.getOpen().at(-1)?.title).toBe(title)
  expect(GameStateManager.isPlaying()).toBe(false)
})

test('nothing more happens once the screen has gone', async () => {
  const unmountedRef = { current: false }
  const start = prepareGameplay({ ...screen(), unmountedRef, mode: 'classic' })
  await jest.advanceTimersByTimeAsync(100)
  // Set while the start is still waiting. It then resolves to false without calling even
  // `onAbort`, since the screen that would handle it is gone.
  unmountedRef.current = true
  expect(await run(start)).toBe(false)
  expect(calls).toEqual(['pause'])
})
