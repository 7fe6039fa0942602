/*
 * Tests the way from the player's choices to a game: how the switches shape a setup, how a lost
 * list is replaced, and what `startGame` leaves in GameStateManager. Building the pattern, seeking
 * and loading the track are mocked. Queue, preferences and game state are shared between the
 * tests, so `beforeEach` resets the game and sets the queue before each start.
 */
import { playbackActions } from '@/components/playback'
import { PreferencesManager } from '@/core'
import { type GamePattern, GamePatternService, GameStateManager, NO_RHYMES } from '@/game'
import { BeatPlayerOrchestrator, QueueManager } from '@/playback'
import { KeywordManager, type WordPackSummary } from '@/words'
import { replaceLostList, setupOf } from './gameSetup'
import { startGame } from './startGame'

const chosen = { patternId: 'abab', fillMode: 'off-the-cliff', packId: 'basic' }
const switches = (rhymePatternEnabled: boolean, wordListEnabled: boolean) => ({
  rhymePatternEnabled,
  wordListEnabled,
})

// The expected setup is spread over `packId: undefined`, so a row that names no pack demands that
// there is none.
test.each([
  ['everything on', chosen, switches(true, true), chosen],
  ['no words', chosen, switches(true, false), { patternId: 'abab', fillMode: 'blank' }],
  ['no scheme', chosen, switches(false, false), { patternId: NO_RHYMES, fillMode: 'blank' }],
  [
    'a scheme without rhymes',
    { ...chosen, patternId: NO_RHYMES },
    switches(true, true),
    { patternId: NO_RHYMES, fillMode: 'off-the-cliff' },
  ],
])('the switches apply: %s', (_, choice, settings, setup) =>
  expect(setupOf(choice, settings)).toEqual({ packId: undefined, ...setup }),
)

// A list that still exists stays, a deleted one gives way to the first available, and null, a game
// without words, is left as it is.
test.each([
  ['local-rain', 'local-rain'],
  ['local-deleted', 'local-metal'],
  [null, null],
])('after a game with the list %s the next one takes its words from %s', (packId, next) => {
  const lists = ['metal', 'rain'].map(name => ({ id: `local-${name}`, name, isLocal: true }))
  jest.spyOn(KeywordManager, 'getAvailablePacks').mockReturnValue(lists as WordPackSummary[])
  GameStateManager.setPackId(packId)
  replaceLostList()
  expect(GameStateManager.getState().packId).toBe(next)
})

describe('pressing play', () => {
  const pattern = { startBar: 1, endBar: 8, slots: [], groupWords: {}, generatedAt: 0 } as GamePattern
  const start = (isWanted: () => boolean, gameMode: 'classic' | 'endless' = 'classic') =>
    startGame({ ...setupOf(chosen, switches(true, true)), gameMode, bpm: null, isWanted })

  beforeEach(() => {
    jest.spyOn(playbackActions, 'seekMs').mockResolvedValue()
    jest.spyOn(BeatPlayerOrchestrator, 'loadCurrentTrack').mockResolvedValue(true)
    GameStateManager.reset()
    QueueManager.setQueue([{ beatId: 'T3', uri: 'beat.mp3', beatBpm: 120, beatDropMs: 8000 }])
  })

  test.each(['classic', 'endless'] as const)('hands over a whole %s game', async gameMode => {
    // The preference is a string, while the game must receive the number 8 as `totalBars`.
    await PreferencesManager.setPreference('game', 'beatDuration', '8')
    const build = jest.spyOn(GamePatternService, 'buildGamePattern').mockResolvedValue(pattern)
    expect(await start(() => true, gameMode)).toBe(true)
    expect(build).toHaveBeenLastCalledWith(expect.objectContaining({ ...chosen, totalBars: 8 }))
    // At 120 beats a minute a beat lasts 500 ms. The start lies eight beats before the drop: 8000
    // - 8 * 500 = 4000.
    expect(playbackActions.seekMs).toHaveBeenLastCalledWith(4000)
    // The end lies eight bars of four beats after the drop: 8000 + 8 * 4 * 500 = 24,000.
    expect(GameStateManager.getState()).toMatchObject({
      gameMode,
      patternId: 'abab',
      fillMode: 'off-the-cliff',
      packId: 'basic',
      currentPattern: pattern,
      totalBars: 8,
      startPositionMs: 4000,
      endPositionMs: 24_000,
    })
  })

  test('fits the beat that sounds when the one before it ended meanwhile', async () => {
    QueueManager.addToQueue({ beatId: 'T4', uri: 'next.mp3', beatBpm: 100, beatDropMs: 6000 })
    jest.spyOn(GamePatternService, 'buildGamePattern').mockImplementation(async () => {
      // Moves on only while T3 is current, so building again for T4 would not skip past it.
      if (QueueManager.getCurrentTrack()?.beatId === 'T3') QueueManager.next()
      return pattern
    })
    expect(await start(() => true)).toBe(true)
    // These are T4's numbers: 60,000 / 100 = 600 ms a beat, and 6000 - 8 * 600 = 1200. T3 would
    // have given 500 and 4000.
    expect(GameStateManager.getState()).toMatchObject({ msPerBeat: 600, startPositionMs: 1200 })
  })

  test('changes no game when the player has left meanwhile', async () => {
    // Turns false while the pattern is being built, so a start that asked `isWanted` only
    // beforehand would still go through. The pattern must then remain null, as the reset left it.
    let isThere = true
    jest.spyOn(GamePatternService, 'buildGamePattern').mockImplementation(async () => {
      isThere = false
      return pattern
    })
    expect(await start(() => isThere)).toBe(false)
    expect(GameStateManager.getState().currentPattern).toBeNull()
  })
})
