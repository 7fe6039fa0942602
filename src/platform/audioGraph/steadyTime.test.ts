import { steadyTime } from './steadyTime'

test('time that is told in steps runs evenly, and soon follows when the sound has stood still', () => {
  let device = 0
  let stall = 0
  const now = steadyTime(
    () => 10 + Math.floor((device - stall) / 0.02) * 0.02,
    () => device,
  )
  const offAt = (seconds: number) => {
    let worst = 0
    for (const end = device + seconds; device < end; device += 0.007) {
      worst = Math.max(worst, Math.abs(now() - 10 - (device - stall)))
    }
    return worst
  }
  offAt(1)
  expect(offAt(5)).toBeLessThan(0.005)
  for (const pause of [0.06, 0.5]) {
    stall += pause
    offAt(0.6)
    expect(offAt(5)).toBeLessThan(0.005)
  }
})
