/** No output is this far behind. */
const LONGEST_DELAY_S = 1
/** A time stamp is of the past; the two clocks round differently. */
const ROUNDING_S = 0.02
/** A stamp that is right counts a buffer more or less than the output does for its delay. */
const BUFFER_S = 0.05

type Output = Pick<AudioContext, 'currentTime' | 'state' | 'getOutputTimestamp'> &
  Partial<Pick<AudioContext, 'outputLatency'>>

/** There the question for the time stamp can lock the tab and the sound of all others for good. */
const mustNotAsk = /Linux.*Firefox/.test(navigator.userAgent)
/** Measured there. */
const USUAL_DELAY_S = 0.05

const usualStamp = ({ currentTime }: Output): AudioTimestamp => ({
  contextTime: currentTime - USUAL_DELAY_S,
  performanceTime: performance.now(),
})

/**
 * A context's own time runs ahead of the ear by the length of the output's buffers. The browser's time stamp
 * tells what is heard, except in Safari: there it lies in the future, has begun at zero again, or leaves out the
 * way to wireless headphones.
 */
export function heardTime(context: Output): () => number {
  let latest = 0
  return () => {
    const { currentTime } = context
    const { contextTime = 0, performanceTime = 0 } = mustNotAsk
      ? usualStamp(context)
      : context.getOutputTimestamp()
    if (!contextTime || context.state !== 'running') return currentTime
    const age = (performance.now() - performanceTime) / 1000
    const heard = contextTime + age
    const behind = currentTime - heard
    const delay = mustNotAsk ? USUAL_DELAY_S : (context.outputLatency ?? 0)
    const isRight = age > -ROUNDING_S && behind < LONGEST_DELAY_S && behind > delay - BUFFER_S
    // A busy device corrects its clock now and then, and time must not run backwards.
    latest = Math.max(latest, isRight ? Math.min(heard, currentTime) : currentTime - delay)
    return latest
  }
}
