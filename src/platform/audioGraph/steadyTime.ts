/** Faster than any two clocks drift apart, and slow enough not to be seen. */
const GIVE_WAY = 0.005
/** A larger step back means that the sound itself has stood still. */
const STALL_S = 0.1

/**
 * A device tells the time of its sound in steps as long as its buffers. Between the steps its own clock
 * carries that time on. Both functions answer in seconds.
 */
export function steadyTime(soundTime: () => number, deviceTime: () => number): () => number {
  let ahead: number | null = null
  let last = 0
  return () => {
    const device = deviceTime()
    const read = soundTime() - device
    if (ahead === null || read > ahead || read < ahead - STALL_S) ahead = read
    else ahead -= GIVE_WAY * (device - last)
    last = device
    return device + ahead
  }
}
