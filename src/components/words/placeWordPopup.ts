import { within } from '@/core'
import type { Box, Size } from '@/design'

const WIDTH = 200
export const CARET_WIDTH = 18
const EDGE = 8
/** The caret keeps clear of the card's round corners. */
const CARET_INSET = 18

interface Placing {
  anchor: Box
  height: number
  window: Size
  gap?: number
}

/** Above the word where there is room, else below it; always whole inside the window. */
export function placeWordPopup({ anchor, height, window, gap = 4 }: Placing) {
  const centre = anchor.x + anchor.width / 2
  const width = Math.min(WIDTH, window.width - 2 * EDGE)
  const left = within(centre - width / 2, EDGE, window.width - width - EDGE)
  const topAbove = anchor.y - gap - height
  const isAbove = topAbove >= EDGE
  const top = isAbove ? topAbove : anchor.y + anchor.height + gap
  return {
    isAbove,
    left,
    width,
    top: within(top, EDGE, window.height - height - EDGE),
    caretLeft: within(centre - left - CARET_WIDTH / 2, CARET_INSET, width - CARET_INSET - CARET_WIDTH),
  }
}
