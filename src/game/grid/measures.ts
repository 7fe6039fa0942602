/*
 * Works out where cells and rows stand in a container. Widths are shared out from the left margin,
 * while rows are stacked up from the bottom padding.
 */
import type { Ms } from '@/design'
import { BEATS_PER_BAR } from './bars'

export const BORDER_RADIUS = 8
export const cellSpacingOf = (ms: Ms) => ms(2) * 2

interface GridContainer {
  containerWidth: number
  containerHeight: number
  beatsMargin: number
  /** Between two cells. */
  cellSpacing: number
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
  const {
    containerWidth,
    containerHeight,
    beatsMargin,
    cellSpacing,
    bottomPadding,
    barsToShow,
    totalBarHeight,
  } = container
  // Asked this way round, NaN gives null too.
  if (!(containerWidth > 0) || !(containerHeight > 0)) return null
  // Four cells have three gaps between them: 390 wide with margins of 18 and gaps of 4 leaves (390
  // - 36 - 12) / 4 = 85.5 a cell, with left edges at 18, 107.5, 197 and 286.5.
  const cellWidth = (containerWidth - 2 * beatsMargin - (BEATS_PER_BAR - 1) * cellSpacing) / BEATS_PER_BAR
  const cellLefts = [0, 1, 2, 3].map(beat => beatsMargin + beat * (cellWidth + cellSpacing))
  return {
    cellWidth,
    cellLefts,
    colCenters: cellLefts.map(left => left + cellWidth / 2),
    barsAreaTop: containerHeight - bottomPadding - barsToShow * totalBarHeight,
  }
}
