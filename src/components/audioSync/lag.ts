/*
 * Keeps a lag within 1000 ms either way, in steps of 50, and words it with its sign.
 */
import { within } from '@/core'

export const LAG_LIMIT_MS = 1000
export const LAG_STEP_MS = 50

/** Halves go up; zero is never negative. */
export function clampAndSnap(value: number): number {
  const limited = within(value, -LAG_LIMIT_MS, LAG_LIMIT_MS)
  // 81.6 / 50 is 1.632, rounds to 2 and gives 100. -25 rounds to -0, which || replaces with 0.
  return Math.round(limited / LAG_STEP_MS) * LAG_STEP_MS || 0
}

export const formatLag = (value: number): string => `${value >= 0 ? '+' : ''}${value}ms`
