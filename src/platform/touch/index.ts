import type { Touch } from './types'

/** Only browsers keep something back until the player has touched the page. */
export const touch: Touch = { next: async () => {} }
