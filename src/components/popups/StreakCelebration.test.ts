import { StorageService } from '@/core'
import { StatsManager, type StatsSnapshot } from '@/game'
import { clock } from '@/platform/clock'
import { SoundHolder } from '@/playback'
import { StreakCelebration } from './StreakCelebration'
import { streakWord } from './streakWord'

const KEY = 'lastCelebratedStreak'

async function celebrationAfter(stored?: number) {
  if (stored === undefined) await StorageService.remove(KEY)
  else await StorageService.set(KEY, stored)
  let tell = (_: StatsSnapshot) => {}
  jest.spyOn(StatsManager, 'subscribe').mockImplementation(listener => {
    tell = listener
    listener(StatsManager.getState())
    return () => {}
  })
  const celebration = new StreakCelebration()
  const stop = celebration.start()
  await clock.sleep(0)
  const reach = (currentStreak: number) => tell({ ...StatsManager.getState(), currentStreak })
  return { celebration, reach, stop }
}

test('a new height is celebrated once, after the game', async () => {
  const { celebration, reach, stop } = await celebrationAfter(5)
  reach(5)
  expect(celebration.getState().visible).toBe(false)

  SoundHolder.set('game')
  reach(6)
  expect(celebration.getState().visible).toBe(false)
  SoundHolder.set('player')
  expect(celebration.getState()).toEqual({ visible: true, fromStreak: 5, streak: 6 })
  await clock.sleep(0)
  expect(await StorageService.get(KEY)).toBe(6)

  celebration.close()
  reach(0)
  reach(6) // built up again after a break
  expect(celebration.getState().visible).toBe(false)
  stop()
})

test('a rise that was never shown is made up for at the next start', async () => {
  const { celebration, reach, stop } = await celebrationAfter()
  reach(2)
  expect(celebration.getState()).toEqual({ visible: true, fromStreak: 0, streak: 2 })
  stop()
})

test.each([
  [0, 'Zero'],
  [13, 'Thirteen'],
  [20, 'Twenty'],
  [21, 'Twenty-One'],
  [99, 'Ninety-Nine'],
  [100, '100'],
])('%i is "%s"', (streak, word) => expect(streakWord(streak)).toBe(word))
