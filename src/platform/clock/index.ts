// Timers and durations. The time of day is `Date.now()`: tests move both by hand with Jest's own timers.

export const DAY_MS = 86_400_000

interface Waiting {
  dueMs: number
  run(): void
}

const waiting = new Set<Waiting>()

export const clock = {
  /** Never runs backwards; for measuring how long something took. */
  monotonicMs: () => performance.now(),
  after(delayMs: number, run: () => void) {
    const entry = {
      dueMs: clock.monotonicMs() + delayMs,
      run() {
        cancel()
        run()
      },
    }
    const timer = setTimeout(entry.run, delayMs)
    const cancel = () => {
      clearTimeout(timer)
      waiting.delete(entry)
    }
    waiting.add(entry)
    return cancel
  },
  every(periodMs: number, run: () => void) {
    const entry = {
      dueMs: clock.monotonicMs() + periodMs,
      run() {
        entry.dueMs = clock.monotonicMs() + periodMs
        run()
      },
    }
    const timer = setInterval(entry.run, periodMs)
    waiting.add(entry)
    return () => {
      clearInterval(timer)
      waiting.delete(entry)
    }
  },
  sleep: (delayMs: number) => new Promise<void>(resolve => clock.after(delayMs, resolve)),
  /** Android stops the timers of an app that is away. Whatever still wakes the app then runs those that are due. */
  catchUp() {
    const nowMs = clock.monotonicMs()
    for (const entry of [...waiting]) if (entry.dueMs <= nowMs && waiting.has(entry)) entry.run()
  },
}

const STEPS = 4

/** A page that was held up hears what has come meanwhile only once it waits again: so this waits several times. */
function inSteps(delayMs: number, run: () => void): () => void {
  let cancel = () => {}
  const wait = (steps: number) => {
    if (steps === 0) run()
    else cancel = clock.after(delayMs / STEPS, () => wait(steps - 1))
  }
  wait(STEPS)
  return () => cancel()
}

/** Rejects with the message when the work takes longer. The work itself goes on. */
export function withTimeLimit<T>(work: Promise<T>, limitMs: number, message: string): Promise<T> {
  return new Promise((resolve, reject) => {
    const cancel = inSteps(limitMs, () => reject(new Error(message)))
    work.then(resolve, reject).finally(cancel)
  })
}

/** By then a page that is free again has heard the presses that came while it was held up. */
const LATE_MS = 100

/** Runs after the delay, and not before the presses that came within it were heard. */
export function afterLatePresses(delayMs: number, run: () => void): () => void {
  let cancel = clock.after(Math.max(0, delayMs - LATE_MS), () => {
    cancel = inSteps(LATE_MS, run)
  })
  return () => cancel()
}

/** Runs the work that it is given one piece after another, whatever became of those before. */
export function takeTurns() {
  let last: Promise<unknown> = Promise.resolve()
  return <Result>(work: () => Promise<Result>): Promise<Result> => {
    const turn = last.then(work)
    last = turn.catch(() => {}) // told to whoever asked
    return turn
  }
}

/** Resolves once what has just been drawn can be seen. Nobody sees a page in the background. */
export const painted = () =>
  new Promise<void>(resolve => {
    if (globalThis.document?.hidden) resolve()
    else requestAnimationFrame(() => clock.after(0, resolve))
  })

/** Short enough that a phone four times slower still draws in time. */
const STEP_MS = 4

/**
 * For long work: await the answer between two steps, and the screen goes on when it was held up too long. Work that
 * nobody waits for rests longer, and leaves most of the time to others.
 */
export function shortSteps(restMs = 0): () => Promise<void> {
  let startedAt = clock.monotonicMs()
  return async () => {
    if (clock.monotonicMs() - startedAt < STEP_MS) return
    await clock.sleep(restMs)
    startedAt = clock.monotonicMs()
  }
}
