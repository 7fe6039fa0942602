// Says when a change of screens has come to rest, so that heavy work does not make it stutter.

/** A page that nobody looks at draws no frames. */
const HIDDEN_PAGE_MS = 100

let moving = 0
let waiting: (() => void)[] = []

function settle() {
  if (moving > 0) return
  for (const resolve of waiting) resolve()
  waiting = []
}

export const transition = {
  /** Called by the navigator. */
  started() {
    moving++
  },
  ended() {
    moving = Math.max(0, moving - 1)
    settle()
  },
  /** Resolves when no screen is moving, and after the limit at the latest. */
  async finished(limitMs = 1000) {
    // The new screen mounts before its movement is announced, and is to be seen before anything else happens.
    await new Promise(resolve => {
      requestAnimationFrame(() => setTimeout(resolve, 0))
      setTimeout(resolve, HIDDEN_PAGE_MS)
    })
    if (moving === 0) return
    await new Promise<void>(resolve => {
      waiting.push(resolve)
      setTimeout(resolve, limitMs)
    })
  },
}
