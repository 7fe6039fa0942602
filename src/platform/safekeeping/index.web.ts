import type { Safekeeping } from './types'

function refuses() {
  try {
    return !localStorage
  } catch {
    return true
  }
}

/** It would put the question to the player. */
const asksThePlayer = navigator.userAgent.includes('Firefox')

export const safekeeping: Safekeeping = {
  isRefused: refuses(),
  ask() {
    if (!asksThePlayer) navigator.storage?.persist?.().catch(() => {}) // then it stays as it was
  },
}
