import { useEffect, useRef, useState } from 'react'
import { afterLatePresses } from '@/platform/clock'

/** After the focus has left a family: a press may lead back into it, such as on its "+". */
const HOLD_MS = 1000

/**
 * The family without rhymes that somebody types in. It stays on show among the others, although a rhyme may have been
 * found by now. `noteTyping` is to be told of every field that gets the focus, and with null that it has lost it.
 */
export function useHeldFamily(rhymeless: ReadonlySet<number>) {
  const [held, setHeld] = useState<number | null>(null)
  const latest = useRef({ rhymeless, held })
  const stopTimer = useRef(() => {})
  useEffect(() => {
    latest.current = { rhymeless, held }
  })
  useEffect(() => () => stopTimer.current(), [])

  const [noteTyping] = useState(() => (familyId: number | null) => {
    stopTimer.current()
    if (familyId === null) {
      stopTimer.current = afterLatePresses(HOLD_MS, () => setHeld(null))
      return
    }
    const { rhymeless, held } = latest.current
    setHeld(familyId === held || rhymeless.has(familyId) ? familyId : null)
  })
  return { held, noteTyping }
}
