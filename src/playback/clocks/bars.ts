export const BEATS_PER_BAR = 4

/** Bars run −2, −1, 1, 2: bar 1 starts at the beat drop and there is no bar 0. */
export function barOfBeat(beat: number, barLength = BEATS_PER_BAR): number {
  const bar = Math.floor(beat / barLength)
  return bar < 0 ? bar : bar + 1
}

/** The beat within its bar, from 1. */
export function beatInBar(beat: number, barLength = BEATS_PER_BAR): number {
  const whole = Math.floor(beat)
  return (((whole % barLength) + barLength) % barLength) + 1
}
