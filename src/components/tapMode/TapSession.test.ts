/*
 * Runs TapSession against the real clock, pattern service and game state, with fake timers in
 * place of waiting. Only the preparing of words and the making of bars are replaced, so the tests
 * can read which bars were asked for. The clock is shared by the whole module, so each test starts
 * by resetting it and ends by closing its session.
 */
import { Logger, PreferencesManager } from '@/core'
import { DynamicPatternService, GameStateManager, VisualizerManager } from '@/game'
import { TapModeBPMTracker } from '@/playback'
import { KeywordManager, type WordPackSummary } from '@/words'
import { TapSession } from './TapSession'

Logger.disableConsole()
jest.mock('@/words', () => ({ ...jest.requireActual('@/words'), prepareWords: async () => {} }))

const clock = () => TapModeBPMTracker.getState()
/**
 * The async variant also lets pending promises settle, so pass(0) is enough to finish the
 * session's setup.
 */
const pass = (ms: number) => jest.advanceTimersByTimeAsync(ms)

let asked: jest.SpyInstance
let session: TapSession

beforeEach(() => {
  jest.useFakeTimers()
  asked = jest
    .spyOn(DynamicPatternService, 'ensureBarsAvailable')
    .mockResolvedValue({ startBar: 1, endBar: 99, slotCount: 0 })
  // Spying again on a method that is already spied returns the same spy, with the calls of earlier
  // tests still in it.
  asked.mockClear()
  TapModeBPMTracker.reset()
  session = new TapSession()
})
afterEach(() => {
  session.close()
  jest.useRealTimers()
})

/**
 * Both steps are needed: play() does nothing while the session isn't in front.
 */
function open(bpm: number | null) {
  session.open(bpm)
  session.comeToFront()
}

test('plays with the words of the settings and keeps ahead of the clock', async () => {
  // The setting and the game state differ on purpose, to show that setup takes the setting.
  await PreferencesManager.setPreference('game', 'fillMode', 'off-the-cliff')
  GameStateManager.setFillMode('blank')
  open(120)
  await pass(0)
  expect(DynamicPatternService.getWindow().config.fillMode).toBe('off-the-cliff')
  expect(asked.mock.calls).toEqual([[8]])
  await session.play()
  // At 120 BPM a beat lasts 500 ms and a bar 2000 ms, so 4100 ms ends just inside bar 3.
  await pass(4100)
  expect(clock()).toMatchObject({ isActive: true, currentBarInt: 3, currentBeatInt: 1 })
  expect(asked).toHaveBeenLastCalledWith(3)
})

test('a pause leads back to the first beat of its bar, and another tempo does not leave it', async () => {
  open(120)
  await session.play()
  // 10.4 beats in, which is the third beat of bar 3; the pause must go back two beats.
  await pass(5200)
  session.pause()
  session.setTempo(60)
  expect(clock()).toMatchObject({ bpm: 60, isActive: false, currentBarInt: 3, currentBeatInt: 1 })
  await session.play()
  // 3.9 beats at 60 BPM lead from the start of bar 3 to its fourth beat. The change of tempo must
  // keep that beat too.
  await pass(3900)
  session.setTempo(120)
  expect(clock()).toMatchObject({ isActive: true, currentBarInt: 3, currentBeatInt: 4 })
})

test('a paused game stays on the first beat of its bar at any tempo', async () => {
  open(90)
  await session.play()
  // Seven and a half bars, so the pause falls in the middle of bar 8.
  await pass(7.5 * 4 * (60_000 / 90))
  session.pause()
  session.setTempo(107)
  expect(clock()).toMatchObject({ currentBarInt: 8, currentBeatInt: 1 })
})

test('where the clock was left, the first words are made', async () => {
  TapModeBPMTracker.setBPM(120)
  TapModeBPMTracker.seekToBeat(12)
  open(null)
  session.setTempo(90)
  await pass(0)
  expect(clock()).toMatchObject({ isActive: false, currentBarInt: 12 })
  expect(asked.mock.calls).toEqual([[12]])
})

test('coming back lets the clock run on, unless the tempo is gone', async () => {
  open(null)
  session.setTempo(120)
  session.leaveFront()
  session.comeToFront()
  expect(clock().isActive).toBe(true)
  // The session stays primed from the first tempo, so it is the missing tempo alone that keeps the
  // clock still.
  session.setTempo(null)
  session.leaveFront()
  session.comeToFront()
  expect(clock().isActive).toBe(false)
})

test('“New words” takes another list when the chosen one was deleted in another tab', async () => {
  const lists = [{ id: 'local-rain', name: 'Rain', isLocal: true }] as WordPackSummary[]
  jest.spyOn(KeywordManager, 'getAvailablePacks').mockReturnValue(lists)
  open(120)
  await pass(0)
  GameStateManager.setPackId('local-deleted')
  await session.takeNewWords()
  expect(DynamicPatternService.getWindow().config.packId).toBe('local-rain')
})

test('nothing starts any more once the player has left', async () => {
  open(120)
  // Not awaited: play() is still waiting for the first words when close() comes, and must notice
  // that afterwards.
  const start = session.play()
  session.close()
  await start
  expect([clock().isActive, VisualizerManager.isTapModeActive()]).toEqual([false, false])
})
