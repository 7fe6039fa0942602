import type { Breakpoint, Ms } from '@/design'

/** The grid's measures in a window. All are whole numbers. */
export interface VisualizerLayout {
  isV2: boolean
  /** From the bottom of the grid's container to the bottom of its rows. */
  bottomPadding: number
  barHeight: number
  /** A cell stands in the vertical middle of its row. */
  cellHeight: number
  /** Left and right of the four cells. */
  beatsMargin: number
  /** Below each row. */
  barMargin: number
  /** The second design's only, from here on. */
  stageWidth?: number
  ballSize?: number
  bounceHeight?: number
  /** Room above the container into which the ball may rise. */
  topBuffer?: number
}

interface GridWindow {
  width: number
  height: number
  breakpoint: Breakpoint
  bottomInset: number
}

const PHONE_CELL_HEIGHT = 47

/** The second design's measures on a stage of this height: the ball's room and five rows. */
const STAGE_HEIGHT = 357
const STAGE = { bar: 54, cell: 47, beatsMargin: 18, barMargin: 2, ball: 30, bounce: 36, topBuffer: 77 }
const WIDEST_STAGE = 1800
const TALLEST_STAGE = 0.5
const SIDE_MARGIN = 0.05

/** Rows of the first design. */
export const rowMeasures = (ms: Ms) => ({ BAR_HEIGHT: ms(54), BAR_MARGIN: ms(2), BEATS_MARGIN: ms(18) })

/** Puts the middle of five rows in the middle of the window. */
const bottomPaddingOf = ({ height, bottomInset }: GridWindow, barHeight: number, barMargin: number) =>
  Math.round(height / 2 - bottomInset - 2.5 * barHeight - barMargin)

export function firstDesignLayout(window: GridWindow, ms: Ms): VisualizerLayout {
  const { BAR_HEIGHT, BAR_MARGIN, BEATS_MARGIN } = rowMeasures(ms)
  const isPhone = window.breakpoint === 'phone'
  const barMargin = isPhone ? BAR_MARGIN : ms(2) * 2
  return {
    isV2: false,
    bottomPadding: bottomPaddingOf(window, BAR_HEIGHT, barMargin),
    barHeight: BAR_HEIGHT,
    cellHeight: isPhone ? PHONE_CELL_HEIGHT : BAR_HEIGHT,
    beatsMargin: BEATS_MARGIN,
    barMargin,
  }
}

export function secondDesignLayout(window: GridWindow): VisualizerLayout {
  const isPhone = window.breakpoint === 'phone'
  const aspect = isPhone ? 1.35 : 1.5
  const available = window.width - 2 * Math.round(window.width * SIDE_MARGIN)
  const widest = isPhone ? Number.POSITIVE_INFINITY : WIDEST_STAGE
  const stage = Math.max(1, Math.min(available, widest, window.height * TALLEST_STAGE * aspect))
  const scale = stage / (STAGE_HEIGHT * aspect)
  const scaled = (size: number) => Math.round(size * scale)

  const barHeight = scaled(STAGE.bar)
  const barMargin = Math.max(1, scaled(STAGE.barMargin))
  return {
    isV2: true,
    bottomPadding: bottomPaddingOf(window, barHeight, barMargin),
    barHeight,
    cellHeight: scaled(STAGE.cell),
    beatsMargin: scaled(STAGE.beatsMargin),
    barMargin,
    stageWidth: Math.round(stage),
    ballSize: Math.round(STAGE.ball * (1 + (scale - 1) / 2)), // stays readable on small stages
    bounceHeight: scaled(STAGE.bounce),
    topBuffer: scaled(STAGE.topBuffer),
  }
}
