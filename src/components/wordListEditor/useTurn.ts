import { startTransition, useEffect, useState } from 'react'

type Draw = () => void

const waiting = new Set<Draw>()
let drawing: Draw | null = null

function drawNext() {
  const [next = null] = waiting
  drawing = next
  if (!next) return
  waiting.delete(next)
  startTransition(next)
}

/**
 * True when it is this component's turn: one after another is drawn, so that many never hold up the screen. One that
 * somebody waits for need not queue.
 */
export function useTurn(isAwaited: boolean): boolean {
  const [isDrawn, setDrawn] = useState(isAwaited)
  useEffect(() => {
    if (isDrawn) return
    const draw = () => setDrawn(true)
    waiting.add(draw)
    if (!drawing) drawNext()
    // Drawn by now, or gone.
    return () => {
      waiting.delete(draw)
      if (drawing === draw) drawNext()
    }
  }, [isDrawn])
  return isDrawn
}
