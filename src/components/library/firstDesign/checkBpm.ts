import { typedNumber } from '@/core'

interface Bounds {
  min: number | null
  max: number | null
}

const read = (text: string) => (text.trim() ? Math.trunc(typedNumber(text)) : null)
const isBad = (bound: number | null) => bound !== null && !(bound >= 0)

/** What two typed texts mean as bounds, or what is wrong with them. */
export function checkBpm(minText: string, maxText: string): Bounds | { error: string } {
  const [min, max] = [read(minText), read(maxText)]
  if (isBad(min)) return { error: 'Min must be ≥ 0' }
  if (isBad(max)) return { error: 'Max must be ≥ 0' }
  if (min !== null && max !== null && min > max) return { error: 'Min must be ≤ Max' }
  return { min, max }
}
