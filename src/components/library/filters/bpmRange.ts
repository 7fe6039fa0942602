import { type BeatRecord, typedNumber, within } from '@/core'

export interface Range {
  min: number
  max: number
}

/** Null is an open end. */
type Bounds = { min: number | null; max: number | null }

const USUAL: Range = { min: 60, max: 200 }

/** From the slowest to the fastest beat, in whole numbers. */
export function bpmDomainOf(beats: readonly BeatRecord[]): Range {
  const tempos = beats
    .map(({ beatBpm, beatBPM }) => Number(beatBpm ?? beatBPM))
    .filter(bpm => Number.isFinite(bpm) && bpm > 0)
  if (tempos.length === 0) return USUAL
  const [min, max] = [Math.min(...tempos), Math.max(...tempos)]
  return { min: Math.floor(min), max: Math.ceil(max) }
}

export const rangeOf = ({ min, max }: Bounds, domain: Range): Range => ({
  min: min ?? domain.min,
  max: max ?? domain.max,
})

/** An end that reaches the domain's is open. */
export const boundsOf = ({ min, max }: Range, domain: Range): Bounds => ({
  min: min <= domain.min ? null : min,
  max: max >= domain.max ? null : max,
})

const MOST_DIGITS = 3

/** As much of a text as a tempo's field takes. The blanks around a pasted number are no part of it. */
export const bpmEntry = (text: string): string => text.trim().slice(0, MOST_DIGITS)

/** What was typed, in order and within the domain. An empty field means the domain's end. */
export function typedRange(min: string, max: string, domain: Range): Range {
  const read = (text: string, fallback: number) => {
    const number = Math.trunc(typedNumber(text))
    return within(Number.isNaN(number) ? fallback : number, domain.min, domain.max)
  }
  const ends = [read(min, domain.min), read(max, domain.max)]
  return { min: Math.min(...ends), max: Math.max(...ends) }
}

export type End = keyof Range

/** The end that lies nearer to where the slider was touched. Null as long as both could follow from there. */
export function nearestEnd(value: number, { min, max }: Range): End | null {
  if (min === max && value === min) return null
  return value < max && Math.abs(value - min) <= Math.abs(value - max) ? 'min' : 'max'
}

/** The ends may meet, but not cross. */
export const moveEnd = (range: Range, end: End, value: number): Range =>
  end === 'min'
    ? { ...range, min: Math.min(value, range.max) }
    : { ...range, max: Math.max(value, range.min) }
