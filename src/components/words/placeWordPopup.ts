import type { Box } from '@/design'

const WIDTH = 200
export const CARET_WIDTH = 18
const EDGE = 8
/** The caret keeps clear of the card's round corners. */
const CARET_INSET = 18

const within = (value: number, least: number, most: number) => Math.max(least, Math.min(value, most))

interface Placing {
  anchor: Box
  height: number
  window: { width: number; height: number }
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
