import { typedNumber } from '@/core'

/** A longer pause between two taps begins a new measurement. */
const RUN_MS = 2000
/** Taps outside of this are slips of the finger. */
const SLOWEST = 40
const FASTEST = 240
const LOWEST = 1
const HIGHEST = 999

export interface Tempo {
  bpm: number | null
  lastTapAt: number | null
}

const isAllowed = (bpm: number) => bpm >= LOWEST && bpm <= HIGHEST

/** An exact half rounds up. */
const roundBpm = (bpm: number, precision: number) => Math.floor(bpm / precision + 0.5) * precision

/** The tempo of the last two taps; null where they are none. */
export function measured({ lastTapAt }: Tempo, now: number, precision: number): number | null {
  const gapMs = lastTapAt === null ? RUN_MS : now - lastTapAt
  const bpm = roundBpm(60_000 / gapMs, precision)
  return gapMs >= RUN_MS || bpm < SLOWEST || bpm > FASTEST ? null : bpm
}

/** Each tap moves the tempo halfway to the newly measured one. */
export function tapped(tempo: Tempo, now: number, precision: number): Tempo {
  const { bpm } = tempo
  const raw = measured(tempo, now, precision)
  if (raw === null) return { bpm, lastTapAt: now }
  return { bpm: bpm === null ? raw : roundBpm((bpm + raw) / 2, precision), lastTapAt: now }
}

/** The tempo stays where a step would leave the allowed range. */
export function stepped(bpm: number, by: number, precision: number): number {
  const next = bpm + by * precision
  return isAllowed(next) ? roundBpm(next, precision) : bpm
}

/** Null for what is no tempo. */
export function readBpm(text: string, precision: number): number | null {
  const bpm = typedNumber(text)
  return isAllowed(bpm) ? roundBpm(bpm, precision) : null
}
