import { within } from '@/core'

export interface Size {
  width: number
  height: number
}

/** In window coordinates. */
export interface Box extends Size {
  x: number
  y: number
}

export interface Placing {
  anchor: Box
  /** What the box would take if it could. */
  size: Size
  window: Size
  side?: 'below' | 'above'
  /** Which edges of anchor and box line up. */
  align?: 'left' | 'center' | 'right'
  gap?: number
}

/** Boxes keep this far from the window's edges. */
const EDGE = 8
/** A box stays this high even when it then covers its anchor. */
const LEAST_HEIGHT = 180

/** Where a box next to its anchor stands, so that all of it can be reached. */
export function placeBox({ anchor, size, window, side = 'below', align = 'left', gap = 6 }: Placing) {
  const anchorEnd = anchor.y + anchor.height
  const room = side === 'below' ? window.height - EDGE - anchorEnd - gap : anchor.y - gap - EDGE
  const maxHeight = Math.min(Math.max(LEAST_HEIGHT, room), window.height - 2 * EDGE)
  const height = Math.min(size.height, maxHeight)
  const width = Math.min(size.width, window.width - 2 * EDGE)

  const top = side === 'below' ? anchorEnd + gap : anchor.y - gap - height
  const spare = anchor.width - width
  const left = anchor.x + { left: 0, center: spare / 2, right: spare }[align]
  return {
    left: within(left, EDGE, window.width - EDGE - width),
    top: within(top, EDGE, window.height - EDGE - height),
    width,
    maxHeight,
  }
}
