import { useSyncExternalStore } from 'react'

const getDensity = () => window.devicePixelRatio || 1

/** Changes when the page is zoomed, or moved to another screen. */
function followDensity(listener: () => void): () => void {
  const query = window.matchMedia(`(resolution: ${getDensity()}dppx)`)
  let stop = () => query.removeEventListener('change', change)
  const change = () => {
    stop()
    stop = followDensity(listener) // a query knows but one density
    listener()
  }
  query.addEventListener('change', change)
  return () => stop()
}

/** The screen's own pixels in one of the app's. */
export const usePixelDensity = () => useSyncExternalStore(followDensity, getDensity)
