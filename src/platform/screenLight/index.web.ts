import type { ScreenLight } from './types'

let wishes = 0
let lock: Promise<WakeLockSentinel | null> | null = null

/** Browsers take it back whenever the page is hidden. */
function follow() {
  void lock?.then(held => held?.release())
  const isWanted = wishes > 0 && document.visibilityState === 'visible'
  // Only secure pages have it, and a phone with an empty battery refuses.
  lock = isWanted ? (navigator.wakeLock?.request('screen').catch(() => null) ?? null) : null
}

export const screenLight: ScreenLight = {
  keepOn() {
    if (++wishes === 1) {
      follow()
      document.addEventListener('visibilitychange', follow)
    }
    return () => {
      if (--wishes > 0) return
      document.removeEventListener('visibilitychange', follow)
      follow()
    }
  },
}
