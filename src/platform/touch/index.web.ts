import type { Touch } from './types'

/** Both come last of their press, and browsers then let sound begin. */
const EVENTS = ['click', 'keyup'] as const

export const touch: Touch = {
  next: () =>
    new Promise(resolve => {
      // A pressed button keeps the event to itself, so it is caught on its way down.
      const heard = () => {
        for (const event of EVENTS) window.removeEventListener(event, heard, true)
        setTimeout(resolve, 0)
      }
      for (const event of EVENTS) window.addEventListener(event, heard, true)
    }),
}
