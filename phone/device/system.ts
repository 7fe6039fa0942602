// What Android does with an app that comes and goes.

type Timer = ReturnType<typeof setTimeout>

const stateListeners = new Set<(state: string) => void>()
/** Timers that were due while the app was away. */
const held = new Map<Timer, () => void>()

export const system = {
  appState: 'active',
  /** Sound goes on in the background only while the app has its entry on the lock screen. */
  hasPlaybackService: false,
  /** For the device's own parts, which go on while the app is away. */
  setTimeout: globalThis.setTimeout,

  switchApp(state: 'active' | 'background') {
    system.appState = state
    for (const tell of stateListeners) tell(state)
    if (state === 'background') return
    const due = [...held.values()]
    held.clear()
    for (const run of due) run()
  },
}

export const appState = {
  get currentState() {
    return system.appState
  },
  addEventListener(_: 'change', listener: (state: string) => void) {
    stateListeners.add(listener)
    return { remove: () => stateListeners.delete(listener) }
  },
}

/** Call it once the test's own clock is in place. */
export function stopTimersWhileAway() {
  const { setTimeout, setInterval, clearTimeout, clearInterval } = globalThis
  system.setTimeout = setTimeout
  const holding = (start: typeof setTimeout) =>
    ((run: () => void, delayMs: number) => {
      const timer = start(() => {
        if (system.appState === 'active') run()
        else held.set(timer, run)
      }, delayMs)
      return timer
    }) as typeof setTimeout
  const forgetting = (stop: typeof clearTimeout) => (timer: Timer) => {
    held.delete(timer)
    stop(timer)
  }
  Object.assign(globalThis, {
    setTimeout: holding(setTimeout),
    setInterval: holding(setInterval as never),
    clearTimeout: forgetting(clearTimeout as never),
    clearInterval: forgetting(clearInterval as never),
  })
}
