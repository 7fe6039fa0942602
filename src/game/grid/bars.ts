// Bars run −2, −1, 1, 2: bar 1 begins at the beat drop and there is no bar 0.

export { BEATS_PER_BAR } from '@/playback'

export const nextBar = (bar: number): number => (bar === -1 ? 1 : bar + 1)

/** Rows count from 0 at the drop, so that the row of a beat is its fourth part. */
export const rowOfBar = (bar: number): number => (bar < 0 ? bar : bar - 1)
export const barOfRow = (row: number): number => (row < 0 ? row : row + 1)

/** How many rows lie between two bars. */
export const worldIndex = (bar: number, base: number): number => rowOfBar(bar) - rowOfBar(base)

/** The beat's place in its bar, from 0 up to the bar's length. */
export function beatToBarProgress(beat: number | null | undefined, beatsPerBar: number): number {
  'worklet'
  if (beat === null || beat === undefined) return 0
  return ((beat % beatsPerBar) + beatsPerBar) % beatsPerBar
}
