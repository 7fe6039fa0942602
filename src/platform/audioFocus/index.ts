import { AudioManager } from 'react-native-audio-api'
import { clock } from '@/platform/clock'
import type { AudioFocus, FocusOwner } from './types'

export type { FocusOwner } from './types'

/** With cable or Bluetooth; the package has only Android's numbers for USB, hearing aids and the newest. */
const HEADPHONES = /Wired|A2DP|Other \((11|22|23|26)\)/
const LOOK_EVERY_MS = 500

let owner: FocusOwner | null = null
let losses = 0
let stopLooking = () => {}

function listen() {
  AudioManager.addSystemEventListener('interruption', ({ type, shouldResume }) => {
    if (type === 'began') {
      losses++
      owner?.onLost()
    } else if (shouldResume) owner?.onReturned()
  })
}

/** Without its headphones Android goes on through the loudspeaker, and no package tells of it. */
function lookForHeadphones() {
  let known = 0
  const look = async () => {
    const { availableOutputs } = await AudioManager.getDevicesInfo()
    const found = availableOutputs.filter(({ category }) => HEADPHONES.test(category)).length
    if (found < known) owner?.onLost()
    known = found
  }
  stopLooking()
  stopLooking = clock.every(LOOK_EVERY_MS, () => void look().catch(() => {})) // old systems cannot say
}

export const audioFocus: AudioFocus = {
  take(next) {
    if (!owner) listen()
    owner = next
    AudioManager.observeAudioInterruptions(true)
    lookForHeadphones()
  },
  losses: () => losses,
  rest: () => stopLooking(),
  isInOtherTab: async () => false,
}
