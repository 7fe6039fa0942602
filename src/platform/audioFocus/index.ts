import { AudioManager } from 'react-native-audio-api'
import { clock } from '@/platform/clock'
import type { AudioFocus, FocusOwner } from './types'

export type { FocusOwner } from './types'

/** With cable or Bluetooth; the package has only Android's numbers for USB, hearing aids and the newest. */
const HEADPHONES = /Wired|A2DP|Other \((11|22|23|26)\)/
const LOOK_EVERY_MS = 500

let owner: FocusOwner | null = null
let losses = 0
let isLost = false
let headphones = 0
let stopLooking = () => {}

/** Without its headphones Android goes on through the loudspeaker, and no package tells of it. */
async function haveHeadphonesGone(): Promise<boolean> {
  const before = headphones
  try {
    const { availableOutputs } = await AudioManager.getDevicesInfo()
    headphones = availableOutputs.filter(({ category }) => HEADPHONES.test(category)).length
  } catch {
    // Old systems cannot say.
  }
  return headphones < before
}

async function giveBack() {
  if (await haveHeadphonesGone()) return
  isLost = false
  owner?.onReturned()
}

function listen() {
  AudioManager.addSystemEventListener('interruption', ({ type, shouldResume }) => {
    if (type === 'began') {
      losses++
      isLost = true
      owner?.onLost()
    } else if (shouldResume) void giveBack()
  })
}

function lookForHeadphones() {
  const look = async () => {
    if (await haveHeadphonesGone()) owner?.onLost()
  }
  stopLooking()
  stopLooking = clock.every(LOOK_EVERY_MS, () => void look())
  headphones = 0
  void look() // they may go right after the start
}

export const audioFocus: AudioFocus = {
  take(next) {
    if (!owner) listen()
    owner = next
    isLost = false
    AudioManager.observeAudioInterruptions(true)
    lookForHeadphones()
  },
  losses: () => losses,
  isLost: () => isLost,
  rest: () => stopLooking(),
  isInOtherTab: async () => false,
}
