import { heldLocks } from '@/platform/tabLocks'
import type { AudioFocus, FocusOwner } from './types'

export type { FocusOwner } from './types'

/** Of Safari. */
interface WithAudioSession {
  audioSession?: { type: string }
}

/** Held by the tab that sounds. */
const LOCK = 'lyrivo-sound'

let turn: { owner: FocusOwner; end(): void } | null = null

function takeFromOtherTabs(owner: FocusOwner) {
  let end = () => {}
  const isOver = new Promise<void>(resolve => {
    end = resolve
  })
  const mine = { owner, end }
  turn = mine
  let isHeld = false
  // Only secure pages have locks.
  navigator.locks
    ?.request(LOCK, { steal: true }, () => {
      isHeld = true
      return isOver
    })
    .catch(() => {
      if (!isHeld || turn !== mine) return // the browser has refused it, or it had ended already
      turn = null
      mine.owner.onLost()
    })
}

export const audioFocus: AudioFocus = {
  take(owner) {
    // An iPhone then plays games like music: its mute switch leaves them alone, and its volume keys reach them.
    const { audioSession } = navigator as WithAudioSession
    if (audioSession) audioSession.type = 'playback'
    if (turn) turn.owner = owner
    else takeFromOtherTabs(owner)
  },
  losses: () => 0, // a tab holds it only while it sounds
  isLost: () => false,
  rest() {
    turn?.end()
    turn = null
  },
  isInOtherTab: async () => !turn && (await heldLocks()).includes(LOCK),
}
