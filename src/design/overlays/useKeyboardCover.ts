import { useSyncExternalStore } from 'react'
import { pageHeight } from '../pageHeight'

/** A browser's own bars take less. */
const LEAST_HEIGHT = 120

/** How much of the page's top and bottom is out of sight, as browsers lay the on-screen keyboard over it. */
function coverNow(): string {
  const seen = window.visualViewport
  const isZoomed = seen && seen.scale > 1.05
  const isOpen = seen && !isZoomed && pageHeight() - seen.height > LEAST_HEIGHT
  if (!isOpen) return '0 0'
  const top = Math.round(seen.offsetTop)
  return `${top} ${Math.max(0, Math.round(pageHeight() - seen.height - top))}`
}

function follow(onChange: () => void) {
  const seen = window.visualViewport
  seen?.addEventListener('resize', onChange)
  seen?.addEventListener('scroll', onChange)
  return () => {
    seen?.removeEventListener('resize', onChange)
    seen?.removeEventListener('scroll', onChange)
  }
}

/** For browsers: keeps a dialog's buttons above the keyboard. */
export function useKeyboardCover() {
  const [paddingTop, paddingBottom] = useSyncExternalStore(follow, coverNow).split(' ').map(Number)
  return { paddingTop, paddingBottom }
}
