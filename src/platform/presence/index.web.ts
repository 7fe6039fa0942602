import { heldLocks } from '@/platform/tabLocks'
import type { Presence } from './types'

/** The browser lets go of a lock when its tab ends, however that comes. */
const lockOf = (name: string) => `lyrivo-open ${name}`

export const presence: Presence = {
  show(name) {
    let end = () => {}
    const isOver = new Promise<void>(resolve => {
      end = resolve
    })
    // Only secure pages have locks.
    navigator.locks?.request(lockOf(name), { mode: 'shared' }, () => isOver).catch(() => {})
    return end
  },
  isInOtherTab: async name => (await heldLocks()).includes(lockOf(name)),
}
