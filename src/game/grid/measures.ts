import { ms } from '@/design'
import { BEATS_PER_BAR } from './bars'

// Fitted to the window once, when the grid's code is first used.
export const CELL_SPACING = ms(2) * 2
export const BORDER_RADIUS = 8
export const BALL_SIZE = ms(30)
export const BOUNCE_HEIGHT = ms(36)

interface GridContainer {
  containerWidth: number
  containerHeight: number
  beatsMargin: number
  bottomPadding: number
  barsToShow: number
  /** One row and the gap below it. */
  totalBarHeight: number
}

export interface GridLayout {
  cellWidth: number
  cellLefts: readonly number[]
  colCenters: readonly number[]
  barsAreaTop: number
}

/** Null while the container has no size. */
export function computeLayout(container: GridContainer): GridLayout | null {
  const { containerWidth, containerHeight, beatsMargin, bottomPadding, barsToShow, totalBarHeight } =
    container
  if (!(containerWidth > 0) || !(containerHeight > 0)) return null
  const cellWidth = (containerWidth - 2 * beatsMargin - (BEATS_PER_BAR - 1) * CELL_SPACING) / BEATS_PER_BAR
  const cellLefts = [0, 1, 2, 3].map(beat => beatsMargin + beat * (cellWidth + CELL_SPACING))
  return {
    cellWidth,
    cellLefts,
    colCenters: cellLefts.map(left => left + cellWidth / 2),
    barsAreaTop: containerHeight - bottomPadding - barsToShow * totalBarHeight,
  }
}
