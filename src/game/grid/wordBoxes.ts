/*
 * Turns the slots of a pattern into rectangles, one for each word in view, by means of the grid's
 * measures.
 */
import type { GamePattern } from '../patterns/types'
import { worldIndex } from './bars'
import type { GridLayout } from './measures'
import type { WordBox } from './WordHit'

interface Rows {
  layout: GridLayout
  barsToShow: number
  pitch: number
  barHeight: number
  cellHeight: number
}

/** Where the still grid draws each word of the bars in view. */
export function wordBoxes({ slots, startBar, endBar }: GamePattern, rows: Rows): WordBox[] {
  const { layout, barsToShow, pitch, barHeight, cellHeight } = rows
  return slots.flatMap(({ word, absoluteBar, beatIndex }) => {
    const left = layout.cellLefts[beatIndex]
    const row = worldIndex(absoluteBar, startBar)
    // The left edge is compared with undefined because 0 is a valid position.
    if (!word || left === undefined || row < 0 || row >= barsToShow || absoluteBar > endBar) return []
    // With a pitch of 56, a bar of 54 and a cell of 47, row 2 gets the top 112 + 3.5 = 115.5 and a
    // rowGap of 9.
    const top = row * pitch + (barHeight - cellHeight) / 2
    return [{ word, left, top, width: layout.cellWidth, height: cellHeight, rowGap: pitch - cellHeight }]
  })
}
