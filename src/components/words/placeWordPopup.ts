import type { Box } from '@/design'

export const POPUP_WIDTH = 200
export const CARET_WIDTH = 18
const EDGE = 8
const GAP = 4
/** The caret keeps clear of the card's round corners. */
const CARET_INSET = 18

/** Above the word where there is room, else below it; always whole between the window's sides. */
export function placeWordPopup(anchor: Box, height: number, windowWidth: number) {
  const centre = anchor.x + anchor.width / 2
  const left = Math.max(EDGE, Math.min(centre - POPUP_WIDTH / 2, windowWidth - POPUP_WIDTH - EDGE))
  const topAbove = anchor.y - GAP - height
  const isAbove = topAbove >= EDGE
  const farthest = POPUP_WIDTH - CARET_INSET - CARET_WIDTH
  return {
    isAbove,
    left,
    top: isAbove ? topAbove : anchor.y + anchor.height + GAP,
    caretLeft: Math.max(CARET_INSET, Math.min(centre - left - CARET_WIDTH / 2, farthest)),
  }
}
