import type { AudioGraph } from './types'

/** Of headphones that take their time. */
class Output {
  state = 'suspended'
  wake = () => {}
  private readonly awake = new Promise<void>(resolve => {
    this.wake = resolve
  })
  async resume() {
    await this.awake
    this.state = 'running'
  }
  async suspend() {
    await this.awake
    this.state = 'suspended'
  }
  createGain = () => ({ connect() {} })
}

test.each([
  ['rests again', false],
  ['sounds for the player who has pressed Play once more', true],
])('a device that wakes after a start was given up %s', async (_, isPressedAgain) => {
  jest.useFakeTimers()
  const output = new Output()
  Object.assign(navigator, { userActivation: { hasBeenActive: true } })
  Object.assign(globalThis, { AudioContext: jest.fn(() => output) })
  let graph = {} as AudioGraph
  jest.isolateModules(() => {
    graph = jest.requireActual('./index.web').openAudioGraph(() => {})
  })
  const start = () => graph.resume({ duration: 1 }, false)
  const first = start().catch((error: Error) => error.message)
  await jest.advanceTimersByTimeAsync(4000)
  const second = isPressedAgain && start()
  await jest.advanceTimersByTimeAsync(1500)
  expect(await first).toBe('The device gives no sound')
  output.wake()
  expect(await second).toBe(isPressedAgain)
  await jest.advanceTimersByTimeAsync(5000)
  expect(output.state).toBe(isPressedAgain ? 'running' : 'suspended')
})
