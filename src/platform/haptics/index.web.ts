import type { Haptics } from './types'

const TICK_MS = 8

export const haptics: Haptics = {
  tick() {
    // Browsers without it lack the function.
    navigator.vibrate?.(TICK_MS)
  },
}
