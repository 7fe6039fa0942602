import { useRef, useState } from 'react'

/** The same function every time, which does what it was last told: whoever is given it need not draw again. */
export function useSteady(run: () => void): () => void {
  const latest = useRef(run)
  latest.current = run
  return useState(() => () => latest.current())[0]
}
