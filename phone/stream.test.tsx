import { Logger } from '@/core'
import { engineFor, engineSlot, streamEngine } from '@/playback'
import { LENGTH_S, players, SILENT_HOST } from './device/expoAudio'
import { stopTimersWhileAway } from './device/system'

Logger.disableConsole()
beforeAll(() => {
  // First the fake clock, then the wrapper, which has to catch the faked timers.
  jest.useFakeTimers()
  stopTimersWhileAway()
})

test('a stream that does not arrive is a failed load; the next beat plays, and goes on after an error', async () => {
  // The handler is attached before the clock moves. The load fails during those 20 s, and a
  // refusal that nobody listens to yet would count as unhandled.
  const silent = streamEngine.load(`${SILENT_HOST}A001.mp3`).catch(({ message }) => message)
  await jest.advanceTimersByTimeAsync(20_000)
  expect(await silent).toBe('The sound did not arrive in time')

  const next = streamEngine.load('file:///A002.mp3')
  await jest.advanceTimersByTimeAsync(1000)
  await next
  await streamEngine.play()
  expect(players[0]).toMatchObject({ source: 'file:///A002.mp3', playing: true })

  await jest.advanceTimersByTimeAsync(5000)
  // The error comes after about 5 s of playing. That place has to survive the failure and the
  // refused attempt, which is why 5 is expected further down.
  players[0]?.fail()
  await jest.advanceTimersByTimeAsync(100)
  expect(streamEngine.state.isPlaying).toBe(false)

  Object.assign(players[0] ?? {}, { hasNetwork: false })
  const refused = streamEngine.play().catch(({ message }) => message)
  await jest.advanceTimersByTimeAsync(1000)
  expect(await refused).toBe('Source error')
  await streamEngine.pause()
  expect(streamEngine.state.position).toBeCloseTo(5, 0)

  Object.assign(players[0] ?? {}, { hasNetwork: true })
  // The second press comes 20 ms after the first, while the start may still be under way. One
  // second of playing must lead from 5 to about 6, without a jump or a restart from 0.
  void streamEngine.play() // pressed twice
  await jest.advanceTimersByTimeAsync(20)
  void streamEngine.play()
  await jest.advanceTimersByTimeAsync(1000)
  expect(players[0]?.playing).toBe(true)
  expect(streamEngine.state.position).toBeCloseTo(6, 0)
})

test('after a "stop" from a car "Play" goes on at the same place, in the app and from the car', async () => {
  // The work is begun by the caller; the clock has to move before it is awaited, or its timers
  // would not fire.
  const after = async (work: unknown) => {
    await jest.advanceTimersByTimeAsync(1000)
    await work
  }
  await after(streamEngine.load('file:///A003.mp3'))
  await after(streamEngine.play())
  // The same check for both ways to press Play: through the engine, and on the player itself,
  // where the engine only hears of it.
  const presses = [() => streamEngine.play(), () => players[0]?.press('play')]
  for (const press of presses) {
    await after(players[0]?.press('stop'))
    const { isPlaying, position } = streamEngine.state
    expect([isPlaying, players[0]?.playing]).toEqual([false, false])
    await after(press())
    expect([streamEngine.state.isPlaying, players[0]?.playing]).toEqual([true, true])
    // One second has passed since the press, so the place is a second further on. A restart from 0
    // would fail here.
    expect(streamEngine.state.position).toBeCloseTo(position + 1, 0)
    expect(streamEngine.state.position).toBeCloseTo(players[0]?.currentTime ?? 0, 0)
  }
})

test('a resting beat that is moved on the lock screen stands there in the app', async () => {
  await streamEngine.pause()
  // Moves the player directly, past the engine, which has to take the new place from the player's
  // events.
  void players[0]?.seekTo(42)
  await jest.advanceTimersByTimeAsync(100)
  expect(streamEngine.state.position).toBe(42)
})

test.each([
  ['plays on', true],
  ['rests', false],
])('a beat that is moved back %s, also when its end is told late', async (_, isPlaying) => {
  const [player] = players
  // The beat is 0.5 s from its end when events begin to take 800 ms. It ends halfway through the
  // next second, so word of that comes about 300 ms after the move back to 50. The engine must not
  // take this old news for the end of what plays now. The 3 s and 1 s that follow lead to 54, or
  // leave a resting beat at 50.
  await streamEngine.seekTo(LENGTH_S - 1)
  await streamEngine.play()
  await jest.advanceTimersByTimeAsync(500)
  Object.assign(player ?? {}, { eventsTakeMs: 800 })
  await jest.advanceTimersByTimeAsync(1000)
  if (!isPlaying) await streamEngine.pause()
  await streamEngine.seekTo(50)
  await jest.advanceTimersByTimeAsync(3000)
  Object.assign(player ?? {}, { eventsTakeMs: 1 })
  await jest.advanceTimersByTimeAsync(1000)
  expect(player?.playing).toBe(isPlaying)
  expect(streamEngine.state).toMatchObject({ isPlaying, duration: LENGTH_S })
  expect(streamEngine.state.position).toBeCloseTo(isPlaying ? 54 : 50, 0)
})

test('a beat that arrives when a game has begun is not heard over it', async () => {
  engineSlot.current = streamEngine
  const late = streamEngine.load('file:///A004.mp3')
  // The game takes the slot while the menu's beat still loads. The load is allowed to finish, but
  // the player has to stay at volume 0 until the slot and the lock screen are given back.
  engineSlot.current = engineFor(true)
  streamEngine.setLockScreenEnabled(false)
  await jest.advanceTimersByTimeAsync(1000)
  await late
  expect(players[0]?.volume).toBe(0)
  engineSlot.current = streamEngine
  streamEngine.setLockScreenEnabled(true)
  expect(players[0]?.volume).toBe(1)
})
