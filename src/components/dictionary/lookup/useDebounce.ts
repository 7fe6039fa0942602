import { useEffect, useState } from 'react'
import { clock } from '@/platform/clock'

/** The last value that stayed the same for the whole delay. */
export function useDebounce<Value>(value: Value, delayMs: number): Value {
  const [settled, setSettled] = useState(value)
  useEffect(() => clock.after(delayMs, () => setSettled(value)), [value, delayMs])
  return settled
}
