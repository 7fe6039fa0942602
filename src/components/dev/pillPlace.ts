import { within } from '@/core'
import type { Size } from '@/design'

interface Shift {
  x: number
  y: number
}

/** Where the pill rests: from the window's left edge, and from its vertical middle. */
export const ANCHOR_LEFT = 12
export const ANCHOR_TOP_OFFSET = -16
/** So much of the pill stays in the window, so that it can be pulled back. */
const KEEP_VISIBLE_PX = 4

/** The shift from the resting place that is nearest to the wanted one and leaves the pill within reach. */
export function keepInReach({ x, y }: Shift, pill: Size, window: Size): Shift {
  const restTop = window.height / 2 + ANCHOR_TOP_OFFSET
  return {
    x: within(x, KEEP_VISIBLE_PX - ANCHOR_LEFT - pill.width, window.width - KEEP_VISIBLE_PX - ANCHOR_LEFT),
    y: within(y, KEEP_VISIBLE_PX - restTop - pill.height, window.height - KEEP_VISIBLE_PX - restTop),
  }
}
