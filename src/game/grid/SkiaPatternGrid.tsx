import { useCallback } from 'react'
import { ms } from '@/design'
import type { GamePattern } from '../patterns/types'
import { nextBar } from './bars'
import { DEFAULT_GAME_COLORS, type GameColors } from './colors'
import { type Pen, StillView } from './drawing'
import { EMPTY_SLOTS } from './drawRow'
import { computeLayout } from './measures'
import { slotsByBar } from './slotsByBar'
import { useRowPainter } from './useRowPainter'

export interface SkiaPatternGridProps {
  pattern?: GamePattern | null
  barsToShow?: number
  containerWidth?: number
  containerHeight?: number
  beatsMargin?: number
  barHeight?: number
  cellHeight?: number
  barMargin?: number
  /** Of the first design. */
  gameColors?: GameColors
  showBarNumbers?: boolean
  /** Of the second design, before it is fitted to the window. */
  wordFontSize?: number
}

function barsOf({ startBar = 1, endBar }: GamePattern, most: number): number[] {
  const bars: number[] = []
  for (let bar = startBar; bars.length < most && bar <= (endBar ?? Infinity); bar = nextBar(bar))
    bars.push(bar)
  return bars
}

/** The words of a game as a still picture. */
export function SkiaPatternGrid({
  pattern = null,
  barsToShow = 4,
  containerWidth = 0,
  containerHeight = 0,
  beatsMargin = ms(18),
  barHeight = ms(54),
  cellHeight = ms(47),
  barMargin = ms(2),
  gameColors = DEFAULT_GAME_COLORS,
  showBarNumbers = false,
  wordFontSize,
}: SkiaPatternGridProps) {
  const paintRow = useRowPainter(gameColors, wordFontSize)
  const paint = useCallback(
    (pen: Pen) => {
      const pitch = barHeight + barMargin
      const area = { containerWidth, containerHeight, beatsMargin, barsToShow }
      const layout = computeLayout({ ...area, bottomPadding: 0, totalBarHeight: pitch })
      if (!pattern || !layout) return
      const rows = slotsByBar(pattern.slots)
      const look = { ...layout, containerWidth, beatsMargin, barHeight, cellHeight, showBarNumbers }
      barsOf(pattern, barsToShow).forEach((barNumber, index) => {
        const slots = rows.get(barNumber) ?? EMPTY_SLOTS
        pen.at(0, index * pitch, () => paintRow(pen, { ...look, barNumber, slots, isPreDrop: false }))
      })
    },
    [
      pattern,
      barsToShow,
      containerWidth,
      containerHeight,
      beatsMargin,
      barHeight,
      cellHeight,
      barMargin,
      showBarNumbers,
      paintRow,
    ],
  )
  if (!pattern || !(containerWidth > 0) || !(containerHeight > 0)) return null
  return <StillView width={containerWidth} height={containerHeight} paint={paint} />
}
