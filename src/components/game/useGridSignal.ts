import { useState } from 'react'

/** Tells whoever waits for the grid that it can draw. */
export function useGridSignal() {
  const [signal] = useState(() => {
    let onReady = () => {}
    const ready = new Promise<void>(resolve => {
      onReady = resolve
    })
    return { ready, onReady }
  })
  return signal
}
