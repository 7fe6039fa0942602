import { appState } from '@/platform/appState'
import { clock } from '@/platform/clock'
import { connection } from '@/platform/connection'

const FIRST_PAUSE_MS = 2000
const LONGEST_PAUSE_MS = 60_000
/** An attempt that has brought nothing by then counts as failed. It may still bring the answer. */
const SILENCE_MS = 10_000

interface Options {
  /** It has just been asked for: begin with a pause. */
  hasFailed?: boolean
}

/** The same question is asked by one of them only. */
const running = new Map<() => Promise<unknown>, () => void>()

/**
 * Asks for something until it is there: after growing pauses, when the network is back, and when the app comes to the
 * front. Returns a function for whoever does not need it any more.
 */
export function keepAsking(ask: () => Promise<unknown>, { hasFailed = false }: Options = {}): () => void {
  const known = running.get(ask)
  if (known) return known
  let pauseMs = FIRST_PAUSE_MS
  let attempts = 0
  let isResting = false
  let cancelTimer = () => {}

  const rest = () => {
    cancelTimer()
    isResting = true
    cancelTimer = clock.after(pauseMs, attempt)
    pauseMs = Math.min(2 * pauseMs, LONGEST_PAUSE_MS)
  }
  const attempt = () => {
    cancelTimer()
    isResting = false
    const own = ++attempts
    cancelTimer = clock.after(SILENCE_MS, rest)
    ask().then(end, () => own === attempts && !isResting && rest())
  }
  const askNow = () => {
    if (!isResting) return
    pauseMs = FIRST_PAUSE_MS
    attempt()
  }
  const stops = [
    connection.onReturn(askNow),
    appState.subscribe(state => {
      if (state === 'active') askNow()
    }),
  ]
  const end = () => {
    attempts = -1
    running.delete(ask)
    cancelTimer()
    for (const stop of stops) stop()
  }
  running.set(ask, end)
  if (hasFailed) rest()
  else attempt()
  return end
}
