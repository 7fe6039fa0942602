/*
 * Tests the counting of bars, the daily streak and the way both survive on the device. Bars are
 * fed in as events on the bus, and results are read from the manager's state or straight from
 * local storage, so a test can tell what is held in memory from what was written. The clock is a
 * fake one that starts at 23:00 on 31 March 2024, an hour before a new day and a new month. The
 * manager is a single shared object, so it is ended and started again before each test.
 */
import { EventBus, Logger, StorageService } from '@/core'
import { keyValue } from '@/platform/keyValue'
import { type AudioEngine, engineSlot } from '@/playback'
import { GameStateManager } from '../state/GameStateManager'
import { mostPlayedFirst } from './counting'
import { StatsManager } from './StatsManager'
import { dayKey, dayNumber, streaksOf } from './streaks'

/**
 * Goes round the manager to the stored text, and gives null when nothing was written.
 */
const stored = () => JSON.parse(localStorage.getItem('@Lyrivo:stats') ?? 'null')
const recent = () => JSON.parse(localStorage.getItem('@Lyrivo:stats.recent') ?? 'null')
/**
 * No time passes between the bars, so a delayed save cannot run in the middle of a call.
 */
const play = (...bars: number[]) => {
  for (const bar of bars) EventBus.emit('BAR_CHANGED', { bar, beat: 1 })
}
/**
 * The engine in the slot holds this very object, so changing the flag pauses or resumes the sound
 * for the manager at once.
 */
const sound = { isPlaying: true }
/**
 * Moves the clock by nothing but lets waiting promises run, which a save without a delay needs.
 */
const settle = () => jest.advanceTimersByTimeAsync(0)

beforeEach(async () => {
  jest.useFakeTimers({ now: new Date(2024, 2, 31, 23, 0) })
  Logger.disableConsole()
  engineSlot.current = { state: sound } as AudioEngine
  sound.isPlaying = true
  // Ending comes before starting: initialize hands back its earlier promise until destroy has
  // cleared it, and the emptied storage would not be read.
  StatsManager.destroy()
  await StorageService.clear()
  await StatsManager.initialize()
  GameStateManager.setPattern({ startBar: 1, endBar: 1, slots: [], groupWords: {}, generatedAt: 0 })
  GameStateManager.startGame()
})

// Yesterday's streak still stands today, as in the second row, and one whole day missed ends it,
// as in the third. The fourth crosses a year's end and breaks at the missing 2 January, which
// leaves 1 now and 3 as the longest. Days after today and keys that are no dates must not upset
// the result.
test.each([
  [['2024-03-30', '2024-03-31', '2024-04-01'], '2024-04-01', 3, 3],
  [['2024-03-30', '2024-03-31', '2024-04-01'], '2024-04-02', 3, 3],
  [['2024-03-30', '2024-03-31', '2024-04-01'], '2024-04-03', 0, 3],
  [['2023-12-30', '2023-12-31', '2024-01-01', '2024-01-03'], '2024-01-03', 1, 3],
  [['2024-04-01', '2024-04-02'], '2024-04-01', 2, 2],
  [['2024-03-30', '2024-03-31', '2024-04-02'], '2024-03-31', 2, 2],
  [['2024-03-30', '2024-03-31', 'damaged'], '2024-03-31', 2, 2],
  [[], '2024-04-01', 0, 0],
])('of %j on %s the streak is %i, the longest %i', (days, today, currentStreak, longestStreak) => {
  expect(streaksOf(days.map(dayNumber), dayNumber(today))).toEqual({ currentStreak, longestStreak })
})

test('only new bars between the drop and the end of a game count', async () => {
  // No beat is set yet, so this bar is not counted.
  play(1)
  StatsManager.setCurrentBeat('A001')
  // Bars 1 to 4 remain: the negative ones lie before the drop, the repeated ones count once, and
  // 17 and 18 come after the game's last bar.
  play(-2, -1, 1, 2, 3, 1, 2, 3, 4, 17, 18)
  GameStateManager.endGame()
  play(5)
  expect(StatsManager.getState()).toMatchObject({
    totalBarsPlayed: 4,
    todayBarsPlayed: 4,
    beatPlayCounts: { A001: 1 },
    topBeats: [{ beatId: 'A001', playCount: 1 }],
  })
})

test('equal beats stay in the order of their first play', () => {
  expect(mostPlayedFirst({ a: 2, b: 5, c: 2 }).map(({ beatId }) => beatId)).toEqual(['b', 'a', 'c'])
})

test('a bar that is reached in a pause counts once it sounds', () => {
  StatsManager.setCurrentBeat('A001')
  play(1)
  sound.isPlaying = false
  // Each of these bars is new but silent. Only bar 4 is still current when the sound returns, so
  // the next beat event counts it, and the total is bars 1, 4 and 5.
  play(2, 3, 4)
  sound.isPlaying = true
  EventBus.emit('BEAT_CHANGED', { bar: 4, beat: 2 })
  play(5)
  expect(StatsManager.getState().totalBarsPlayed).toBe(3)
})

test('a beat that is changed in its first bar leaves that bar to the next beat', () => {
  StatsManager.setCurrentBeat('A001')
  play(1)
  StatsManager.setCurrentBeat('B001')
  // Still bar 1, but the change of beat emptied the set of counted bars and marked the bar as new,
  // so it counts a second time.
  EventBus.emit('BEAT_CHANGED', { bar: 1, beat: 2 })
  expect(StatsManager.getState().totalBarsPlayed).toBe(2)
})

test('a game that was skipped through leaves its bars to the next one', () => {
  StatsManager.setCurrentBeat('A001')
  // The first pass counts 1 and 8, the second adds 2 to 7, which makes eight bars and so a day of
  // the streak.
  play(1, 8, 1, 2, 3, 4, 5, 6, 7, 8)
  expect(StatsManager.getState()).toMatchObject({ totalBarsPlayed: 8, currentStreak: 1 })
})

test('eight bars make a day; the next day is a new one for the same beat too', () => {
  StatsManager.setCurrentBeat('A001')
  play(1, 2, 3, 4, 5, 6, 7)
  expect(StatsManager.getState().currentStreak).toBe(0)
  play(8)
  expect(StatsManager.getState()).toMatchObject({ currentStreak: 1, totalDaysPlayed: 1 })

  jest.setSystemTime(new Date(2024, 3, 1, 0, 0))
  EventBus.emit('BEAT_CHANGED', { bar: 8, beat: 3 }) // the last bar sounds on past midnight
  expect(StatsManager.getState()).toMatchObject({ currentStreak: 1, todayBarsPlayed: 0 })
  // The new day empties the set of counted bars, so the same eight count again and the beat gets
  // its second play.
  play(1, 2, 3, 4, 5, 6, 7, 8)
  expect(StatsManager.getState()).toMatchObject({ currentStreak: 2, beatPlayCounts: { A001: 2 } })

  // Nothing was played on 2 April, so the current streak ends while the longest stays. No event is
  // sent: asking for the state is enough to notice the new day.
  jest.setSystemTime(new Date(2024, 3, 3, 8, 0))
  expect(StatsManager.getState()).toMatchObject({ currentStreak: 0, longestStreak: 2 })
})

test('an app that is left open tells of the new day', async () => {
  StatsManager.setCurrentBeat('A001')
  play(1, 2)
  const days: number[] = []
  StatsManager.subscribe(({ todayBarsPlayed }) => days.push(todayBarsPlayed))
  // Two hours from 23:00 lead past midnight, where the check that runs every minute tells the
  // subscribers.
  await jest.advanceTimersByTimeAsync(2 * 3_600_000)
  expect(days.at(-1)).toBe(0)
})

test('bars are written two seconds after the first unsaved one, and when the manager ends', async () => {
  StatsManager.setCurrentBeat('A001')
  play(1)
  await jest.advanceTimersByTimeAsync(1500)
  // The second bar must not push the save back: it is due 2000 ms after the first, which is 500 ms
  // from here.
  play(2)
  expect(stored()).toBeNull()
  await jest.advanceTimersByTimeAsync(500)
  expect(stored().totalBarsPlayed).toBe(2)

  play(3)
  // Bar 3 has a save pending, and ending the manager carries it out at once instead of dropping
  // it.
  StatsManager.destroy()
  await settle()
  expect(stored().totalBarsPlayed).toBe(3)
})

test('bars that a full device refuses are written when the player comes back from making room', async () => {
  const refusing = jest.spyOn(keyValue, 'set').mockRejectedValue(new Error('full'))
  StatsManager.setCurrentBeat('A001')
  play(1, 2)
  await jest.advanceTimersByTimeAsync(2000)
  // The device takes writes again from here, yet the record is still absent, so the write that
  // follows belongs to the event.
  refusing.mockRestore()
  expect(stored()).toBeNull()
  document.dispatchEvent(new Event('visibilitychange'))
  await settle()
  expect(stored().totalBarsPlayed).toBe(2)
})

test('what is written before the record was read keeps the rest of it', async () => {
  StatsManager.destroy()
  localStorage.setItem('@Lyrivo:stats', '{"version":1,"gamesCompleted":4,"totalBarsPlayed":90}')
  // The manager has not been started again, so the change must be applied to the stored 4 games
  // and not to the empty record in memory.
  await StatsManager.incrementGamesCompleted()
  expect(stored()).toMatchObject({ gamesCompleted: 5, totalBarsPlayed: 90 })
})

test('after a reset the beat that plays goes on counting', async () => {
  StatsManager.setCurrentBeat('A001')
  play(1, 2, 3)
  await StatsManager.resetStats()
  // The session starts afresh with the same beat, so bar 4 is its first: a counted bar, but not
  // yet a play, which takes two.
  play(4)
  expect(StatsManager.getState()).toMatchObject({ totalBarsPlayed: 1, beatPlayCounts: {} })
})

test('a field that is lost or of a wrong type starts anew, and the app with it', async () => {
  StatsManager.destroy()
  localStorage.setItem(
    '@Lyrivo:stats',
    '{"version":1,"gamesCompleted":4,"longestStreak":"abc","dailyStats":null}',
  )
  await StatsManager.initialize()
  expect(StatsManager.getState()).toMatchObject({
    gamesCompleted: 4,
    longestStreak: 0,
    dailyStats: {},
    isInitialized: true,
  })
})

test('a damaged record is kept aside and nobody repeats the tutorial for it', async () => {
  StatsManager.destroy()
  // The text breaks off in the middle and cannot be parsed, so the finished tutorial has to be
  // learned from the other key.
  localStorage.setItem('@Lyrivo:stats', '{"version":1,"totalBars')
  localStorage.setItem('@Lyrivo:onboarding_data', '{"version":1,"completedAt":"2024-01-01T00:00:00.000Z"}')
  await StatsManager.initialize()
  expect(StatsManager.getState().hasCompletedOnboarding).toBe(true)

  await StatsManager.incrementGamesCompleted()
  expect(stored().gamesCompleted).toBe(1)
  // Looks through all values, because the test does not depend on the key under which the old text
  // is kept.
  expect(Object.values(localStorage)).toContain('{"version":1,"totalBars')
})

describe('after months of play', () => {
  // The 120 days end on 30 March, the day before the fake today. With one beat they make 121
  // entries, above the limit of 100, so new bars go to the recent record instead of the whole one.
  const days = Array.from({ length: 120 }, (_, index) => dayKey(new Date(2024, 2, 30 - index, 12).getTime()))
  const day = (date: string) => ({
    date,
    barsPlayed: 9,
    tracksPlayed: ['A001'],
    firstPlayTime: 1,
    lastPlayTime: 2,
  })
  const dailyStats = Object.fromEntries(days.map(date => [date, day(date)]))
  const months = { version: 1, totalBarsPlayed: 1080, beatPlayCounts: { A001: 5 }, dailyStats }
  const restart = async () => {
    StatsManager.destroy()
    await StatsManager.initialize()
  }
  // Browsers send storage events only to the other tabs, so a write made here has to be announced
  // by hand.
  const hear = async (...keys: string[]) => {
    for (const key of keys) window.dispatchEvent(new StorageEvent('storage', { key: `@Lyrivo:${key}` }))
    await settle()
  }

  beforeEach(async () => {
    localStorage.setItem('@Lyrivo:stats', JSON.stringify(months))
    // The outer setup has already loaded an empty record, so the manager must start again to read
    // this one.
    await restart()
    StatsManager.setCurrentBeat('A002')
    play(1, 2, 3, 4, 5)
    // Lets the delayed save run: five bars now lie in the recent record, and the total is 1085.
    await jest.advanceTimersByTimeAsync(2000)
  })

  test('a running game writes only what is new; the next start knows it, and a completed game adds it up', async () => {
    expect(stored()).toEqual(months)
    await restart()
    // The session outlives the restart, so bars 1 to 5 stay counted and these three bring the day
    // to eight, which makes it the 121st of the streak.
    play(6, 7, 8)
    const sums = { totalBarsPlayed: 1088, currentStreak: 121, totalDaysPlayed: 121 }
    expect(StatsManager.getState()).toMatchObject({ ...sums, todayBarsPlayed: 8 })

    await StatsManager.incrementGamesCompleted()
    expect(stored()).toMatchObject({ ...sums, gamesCompleted: 1, beatPlayCounts: { A001: 5, A002: 1 } })
    expect(stored().dailyStats['2024-03-31']).toMatchObject({ barsPlayed: 8, tracksPlayed: ['A002'] })
    expect(Object.keys(stored().dailyStats)).toHaveLength(121)
    // The whole record has taken over eight bars by now, so after the restart only this one may be
    // added to it.
    play(9)
    await restart()
    expect(StatsManager.getState()).toMatchObject({ totalBarsPlayed: 1089, todayBarsPlayed: 9 })

    await StatsManager.resetStats()
    expect(stored().totalBarsPlayed).toBe(0)
    expect(recent()).toBeNull()
  })

  test('other tabs may count, add up, reset or know nothing of new bars meanwhile', async () => {
    const total = () => StatsManager.getState().totalBarsPlayed
    // Stands for another tab that counted ten more bars into the same recent record. With bar 6
    // from here it holds 16, and 1080 + 16 = 1096.
    localStorage.setItem('@Lyrivo:stats.recent', JSON.stringify({ ...recent(), totalBarsPlayed: 15 }))
    play(6)
    await jest.advanceTimersByTimeAsync(2000)
    expect(total()).toBe(1096)

    // This whole record has taken over nothing, so all 16 recent bars come on top of its 1100.
    localStorage.setItem('@Lyrivo:stats', JSON.stringify({ ...months, totalBarsPlayed: 1100 }))
    await hear('stats')
    expect(total()).toBe(1116)

    // Taken over there, and counted on here before this tab has heard of it.
    localStorage.setItem(
      '@Lyrivo:stats',
      JSON.stringify({ ...months, totalBarsPlayed: 1116, counted: recent() }),
    )
    // The recent record grows to 17 while the whole one knows 16 of them, so just one is added to
    // 1116.
    play(7)
    await jest.advanceTimersByTimeAsync(2000)
    await hear('stats', 'stats.recent')
    expect(total()).toBe(1117)

    localStorage.setItem('@Lyrivo:stats', '{"version":1}')
    localStorage.setItem('@Lyrivo:stats.recent', 'null')
    await hear('stats', 'stats.recent')
    expect(total()).toBe(0)
  })

  test('a reset by the tab that had its turn before stays one', async () => {
    // The other tab's reset lands just before this tab's work runs, so the new game must be added
    // to the emptied record and not to the 1085 bars in memory.
    jest.spyOn(keyValue, 'inTurn').mockImplementationOnce(work => {
      localStorage.setItem('@Lyrivo:stats', '{"version":1}')
      localStorage.setItem('@Lyrivo:stats.recent', 'null')
      return work()
    })
    await StatsManager.incrementGamesCompleted()
    expect(stored()).toMatchObject({ gamesCompleted: 1, totalBarsPlayed: 0 })
  })

  test('a reset stays one when the device refuses to remove the newest bars, and later ones count', async () => {
    // Taken before the spy replaces it; the mock would otherwise call itself without end.
    const { set } = keyValue
    const refusing = jest.spyOn(keyValue, 'set')
    refusing.mockImplementation(async (key, text) => {
      if (key.endsWith('.recent')) throw new Error('full')
      return set(key, text)
    })
    expect(await StatsManager.resetStats()).toBe(true)
    refusing.mockRestore()
    await restart()
    // The five recent bars are still on the device, but the reset record keeps its note of having
    // taken them over, so they do not come back.
    expect(StatsManager.getState()).toMatchObject({
      totalBarsPlayed: 0,
      todayBarsPlayed: 0,
      longestStreak: 0,
    })
    play(6)
    await jest.advanceTimersByTimeAsync(2000)
    await restart()
    expect(StatsManager.getState()).toMatchObject({ totalBarsPlayed: 1, todayBarsPlayed: 1 })
  })

  test('new bars that cannot be read for a moment are not forgotten, those of a later version kept aside', async () => {
    const refused = new Error('busy')
    // Two reads fail and later ones reach the real store. The clock has to move on for the
    // repeated reads to happen.
    jest.spyOn(keyValue, 'get').mockRejectedValueOnce(refused).mockRejectedValueOnce(refused)
    const saving = StatsManager.incrementGamesCompleted()
    await jest.advanceTimersByTimeAsync(1000)
    await saving
    expect(StatsManager.getState().totalBarsPlayed).toBe(1085)

    const later = '{"version":2,"bars":7}'
    localStorage.setItem('@Lyrivo:stats.recent', later)
    play(6)
    await jest.advanceTimersByTimeAsync(2000)
    // The five earlier bars went into the whole record with the completed game, so the new recent
    // one holds bar 6 alone.
    expect(recent()).toMatchObject({ version: 1, totalBarsPlayed: 1 })
    expect(Object.values(localStorage)).toContain(later)
  })
})
