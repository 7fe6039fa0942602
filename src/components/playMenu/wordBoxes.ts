/*
 * Turns the slots of a pattern into positioned rectangles, taking the columns from the shared grid
 * layout and the rows from the bar numbers. Slots without a word, a column or a bar in view are
 * left out.
 */
import type { GamePattern } from '@/game'
import { computeLayout, type WordBox } from '@/game/grid'

interface Rows {
  width: number
  barsToShow: number
  barHeight: number
  cellHeight: number
  barMargin: number
  beatsMargin: number
}

/** Where the still grid draws each word of the bars in view. */
export function wordBoxes({ slots, startBar = 1, endBar }: GamePattern, rows: Rows): WordBox[] {
  const { width, barsToShow, barHeight, cellHeight, barMargin, beatsMargin } = rows
  const pitch = barHeight + barMargin
  const layout = computeLayout({
    containerWidth: width,
    containerHeight: barsToShow * pitch,
    beatsMargin,
    bottomPadding: 0,
    barsToShow,
    totalBarHeight: pitch,
  })
  if (!layout || layout.cellWidth <= 0) return []
  const lastBar = Math.min(endBar ?? Infinity, startBar + barsToShow - 1)
  return slots.flatMap(({ word, absoluteBar, beatIndex }) => {
    const left = layout.cellLefts[beatIndex]
    if (!word || left === undefined || absoluteBar < startBar || absoluteBar > lastBar) return []
    // Centres the cell in its bar: with bars of 40, a margin of 10 and cells of 30, the third bar
    // shown gives 2 * 50 + 5 = 105.
    const top = (absoluteBar - startBar) * pitch + (barHeight - cellHeight) / 2
    return [{ word, left, top, width: layout.cellWidth, height: cellHeight }]
  })
}
