import type { Haptics } from './types'

const TICK_MS = 8
const IMPACT_MS = { light: 12, medium: 20, heavy: 32 }
/** Buzz, pause, buzz. */
const SUCCESS_MS = [24, 60, 40]

/** Browsers without it lack the function; the others refuse, with an error in the console, until the first tap. */
function vibrate(pattern: number | number[]) {
  if (navigator.userActivation?.hasBeenActive !== false) navigator.vibrate?.(pattern)
}

export const haptics: Haptics = {
  tick: () => vibrate(TICK_MS),
  impact: strength => vibrate(IMPACT_MS[strength]),
  success: () => vibrate(SUCCESS_MS),
}
