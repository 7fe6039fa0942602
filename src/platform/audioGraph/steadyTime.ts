/** Faster than any two clocks drift apart, and slow enough not to be seen. */
const GIVE_WAY = 0.005
/** More than the steps are long. When all readings fall short by this much, the sound itself has stood still. */
const STALL_S = 0.025
/** Long enough for several steps. */
const WATCH_S = 0.25

/**
 * A device tells the time of its sound in steps as long as its buffers. Between the steps its own clock
 * carries that time on. Both functions answer in seconds.
 */
export function steadyTime(soundTime: () => number, deviceTime: () => number): () => number {
  let ahead = Number.NEGATIVE_INFINITY
  let last = deviceTime()
  let watch = { from: last, highest: ahead }
  return () => {
    const device = deviceTime()
    const read = soundTime() - device
    watch.highest = Math.max(watch.highest, read)
    ahead = Math.max(read, ahead - GIVE_WAY * (device - last))
    last = device
    if (device - watch.from >= WATCH_S) {
      if (watch.highest < ahead - STALL_S) ahead = watch.highest
      watch = { from: device, highest: Number.NEGATIVE_INFINITY }
    }
    return device + ahead
  }
}
