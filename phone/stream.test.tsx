import { Logger } from '@/core'
import { streamEngine } from '@/playback'
import { players, SILENT_HOST } from './device/expoAudio'
import { stopTimersWhileAway } from './device/system'

Logger.disableConsole()

test('a stream that does not arrive is a failed load; the next beat plays, and goes on after an error', async () => {
  jest.useFakeTimers()
  stopTimersWhileAway()
  const silent = streamEngine.load(`${SILENT_HOST}A001.mp3`).catch(({ message }) => message)
  await jest.advanceTimersByTimeAsync(20_000)
  expect(await silent).toBe('The sound did not arrive in time')

  const next = streamEngine.load('file:///A002.mp3')
  await jest.advanceTimersByTimeAsync(1000)
  await next
  await streamEngine.play()
  expect(players[0]).toMatchObject({ source: 'file:///A002.mp3', playing: true })

  await jest.advanceTimersByTimeAsync(5000)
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
  void streamEngine.play() // pressed twice
  await jest.advanceTimersByTimeAsync(20)
  void streamEngine.play()
  await jest.advanceTimersByTimeAsync(1000)
  expect(players[0]?.playing).toBe(true)
  expect(streamEngine.state.position).toBeCloseTo(6, 0)
})
