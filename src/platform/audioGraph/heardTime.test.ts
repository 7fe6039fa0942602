import { heardTime } from './heardTime'

test("what is heard follows the browser's time stamp, but not one that is wrong", () => {
  jest.useFakeTimers()
  let stamp = { contextTime: 0.1, performanceTime: performance.now() }
  const context = {
    state: 'running' as const,
    currentTime: 0.2,
    outputLatency: 0.05,
    getOutputTimestamp: () => stamp,
  }
  const now = heardTime(context)
  const pass = (seconds: number) => {
    jest.advanceTimersByTime(seconds * 1000)
    context.currentTime += seconds
  }
  pass(0.05)
  expect(now()).toBeCloseTo(0.15)

  stamp = { contextTime: 0.3, performanceTime: performance.now() + 300 }
  pass(0.1)
  expect(now()).toBeCloseTo(0.3)

  pass(20)
  stamp = { contextTime: 0.01, performanceTime: performance.now() }
  pass(1)
  expect(now()).toBeCloseTo(21.3)

  context.outputLatency = 0.2 // wireless headphones, which the stamp knows nothing of
  stamp = { contextTime: 22.35, performanceTime: performance.now() + 1000 }
  pass(1)
  expect(now()).toBeCloseTo(22.15)
})

test.each([
  ['Windows NT 10.0; Win64; x64', 0.03],
  ['X11; Linux x86_64', 0.05],
])('in Firefox on %s what is heard is %d s behind what is made', (system, delay) => {
  jest
    .spyOn(navigator, 'userAgent', 'get')
    .mockReturnValue(`Mozilla/5.0 (${system}) Gecko/20100101 Firefox/153.0`)
  jest.isolateModules(() => {
    const { heardTime } = require('./heardTime') as typeof import('./heardTime')
    const context = {
      state: 'running' as const,
      currentTime: 2,
      outputLatency: 0.03,
      getOutputTimestamp: () => ({ contextTime: 1.97, performanceTime: performance.now() - 30 }),
    }
    expect(heardTime(context)()).toBeCloseTo(2 - delay)
  })
})
