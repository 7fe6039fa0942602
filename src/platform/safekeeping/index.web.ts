import { files } from '@/platform/files'
import { keyValue } from '@/platform/keyValue'
import type { Safekeeping } from './types'

/** It would put the question to the player. */
const asksThePlayer = navigator.userAgent.includes('Firefox')

export const safekeeping: Safekeeping = {
  loss: keyValue.lasts ? files.lost.then(() => 'beats') : Promise.resolve('everything'),
  ask() {
    if (!asksThePlayer) navigator.storage?.persist?.().catch(() => {}) // then it stays as it was
  },
}
