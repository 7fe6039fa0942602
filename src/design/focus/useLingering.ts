import { useEffect, useState } from 'react'
import { clock } from '@/platform/clock'

/**
 * So late a screen reader may hear that a pressed button has gone. Orca takes a field that has the focus by then for what
 * it has been reading all along: it says nothing of it, and understands letters as commands.
 */
export const HEARD_MS = 300

/** Keeps a pressed button in the page, unseen, until the field that comes in its place has been told of. */
export function useLingering(isThere: boolean): boolean {
  const [stays, setStays] = useState(isThere)
  useEffect(() => {
    if (!isThere) return clock.after(2 * HEARD_MS, () => setStays(false))
    setStays(true)
  }, [isThere])
  return isThere || stays
}
