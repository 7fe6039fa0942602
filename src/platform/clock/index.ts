// Time, in one place: tests move it by hand with Jest's own timers.

export const clock = {
  /** Wall-clock time in epoch milliseconds. */
  now: () => Date.now(),
  /** Never runs backwards; for measuring how long something took. */
  monotonicMs: () => performance.now(),
  after(delayMs: number, run: () => void) {
    const timer = setTimeout(run, delayMs)
    return () => clearTimeout(timer)
  },
  every(periodMs: number, run: () => void) {
    const timer = setInterval(run, periodMs)
    return () => clearInterval(timer)
  },
  sleep: (delayMs: number) => new Promise<void>(resolve => setTimeout(resolve, delayMs)),
}

/** Rejects with the message when the work takes longer. The work itself goes on. */
export function withTimeLimit<T>(work: Promise<T>, limitMs: number, message: string): Promise<T> {
  return new Promise((resolve, reject) => {
    const cancel = clock.after(limitMs, () => reject(new Error(message)))
    work.then(resolve, reject).finally(cancel)
  })
}

/** Short enough that a phone four times slower still draws in time. */
const STEP_MS = 4

/** For long work: await the answer between two steps, and the screen goes on when it was held up too long. */
export function shortSteps(): () => Promise<void> {
  let startedAt = clock.monotonicMs()
  return async () => {
    if (clock.monotonicMs() - startedAt < STEP_MS) return
    await clock.sleep(0)
    startedAt = clock.monotonicMs()
  }
}
