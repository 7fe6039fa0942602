/*
 * Checks when a failing request is repeated and what ends the repetition. Fake timers stand in for
 * the waiting, and DOM events play the return of the network or the app.
 */
import { keepAsking } from './keepAsking'

beforeEach(() => jest.useFakeTimers())
afterEach(() => jest.useRealTimers())

const refuse = () => Promise.reject(new Error('away'))
const comeToTheFront = () => document.dispatchEvent(new Event('visibilitychange'))
const returnOfTheNetwork = () => window.dispatchEvent(new Event('online'))

test('what fails is asked for after growing pauses, and no more once it is there', async () => {
  const ask = jest.fn(refuse)
  keepAsking(ask)
  await jest.advanceTimersByTimeAsync(2000 + 4000 + 8000)
  // One attempt at once and one after each of the three pauses make four.
  expect(ask).toHaveBeenCalledTimes(4)
  ask.mockResolvedValueOnce(undefined as never)
  await jest.advanceTimersByTimeAsync(600_000)
  returnOfTheNetwork()
  expect(ask).toHaveBeenCalledTimes(5)
})

test.each([
  ['the network is back', returnOfTheNetwork],
  ['the app comes to the front', comeToTheFront],
])('it is asked for at once when %s, unless nobody needs it any more', async (_, happens) => {
  const ask = jest.fn(refuse)
  // With hasFailed the first attempt counts as already made, so nothing is asked until the event.
  const end = keepAsking(ask, { hasFailed: true })
  happens()
  expect(ask).toHaveBeenCalledTimes(1)
  happens() // this attempt still runs
  // Lets the rejection be handled, so that end() meets a waiting retry rather than a running
  // attempt.
  await jest.advanceTimersByTimeAsync(0)
  end()
  happens()
  await jest.advanceTimersByTimeAsync(600_000)
  expect(ask).toHaveBeenCalledTimes(1)
})

test('a silent attempt counts as failed, and still ends it when its answer comes late', async () => {
  let answer = () => {}
  // Later attempts never settle, so only the first one's late answer can end the asking.
  const ask = jest.fn(() => new Promise<void>(() => {}))
  ask.mockReturnValueOnce(
    new Promise(resolve => {
      answer = resolve
    }),
  )
  keepAsking(ask)
  await jest.advanceTimersByTimeAsync(12_000)
  expect(ask).toHaveBeenCalledTimes(2)
  answer()
  await jest.advanceTimersByTimeAsync(600_000)
  expect(ask).toHaveBeenCalledTimes(2)
})
