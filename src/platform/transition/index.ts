// Says when a change of screens has come to rest, so that heavy work does not make it stutter.

/** A page that nobody looks at draws no frames. */
const HIDDEN_PAGE_MS = 100

const moving = new Set<string>()
let waiting: (() => void)[] = []

function settle() {
  if (moving.size > 0) return
  for (const resolve of waiting) resolve()
  waiting = []
}

export const transition = {
  /** Called by the navigator, with the page's own key. */
  started(page: string) {
    moving.add(page)
  },
  ended(page: string) {
    moving.delete(page)
    settle()
  },
  /** A page that has gone never tells that it has come to rest. */
  left(remaining: readonly string[]) {
    for (const page of moving) if (!remaining.includes(page)) moving.delete(page)
    settle()
  },
  /** Resolves when no screen is moving, and after the limit at the latest. */
  async finished(limitMs = 1000) {
    // The new screen mounts before its movement is announced, and is to be seen before anything else happens.
    await new Promise(resolve => {
      requestAnimationFrame(() => setTimeout(resolve, 0))
      setTimeout(resolve, HIDDEN_PAGE_MS)
    })
    if (moving.size === 0) return
    await new Promise<void>(resolve => {
      waiting.push(resolve)
      setTimeout(resolve, limitMs)
    })
  },
}
