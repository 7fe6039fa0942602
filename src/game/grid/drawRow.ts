/*
 * Paints one bar of the first design in the row's own coordinates, with its top at 0. drawRow
 * paints the bar numbers if asked, then goes through the boxes of cellBoxes, and the index of a
 * box is also the index of its slot. The state before the drop outranks a word, and a word
 * outranks a mere rhyme group. Row, RowSlots and cellBoxes also serve the second design.
 */
import { type Ms, rgbaOf } from '@/design'
import type { PatternSlot } from '../patterns/types'
import { darkenColor, type GameColors, lightenColor } from './colors'
import type { Box, GridFont, Pen } from './drawing'
import { BORDER_RADIUS } from './measures'
import { drawBarNumbers, drawCentred, drawWord } from './rowText'

export type RowSlots = readonly (PatternSlot | null)[]

export const EMPTY_SLOTS: RowSlots = [null, null, null, null]

/** What both designs need to paint one bar. */
export interface Row {
  barNumber: number
  slots: RowSlots
  /** Before the words begin. */
  isPreDrop: boolean
  cellLefts: readonly number[]
  cellWidth: number
  cellHeight: number
  barHeight: number
  containerWidth: number
  beatsMargin: number
  wordFont: GridFont
  labelFont: GridFont
  /** Fits sizes to the window. */
  ms: Ms
  showBarNumbers: boolean
}

/**
 * The cells are centred in the height of the bar: 50 high in a bar of 60, they start at y = 5.
 */
export const cellBoxes = ({ cellLefts, cellWidth, cellHeight, barHeight }: Row): Box[] =>
  cellLefts.map(x => ({ x, y: (barHeight - cellHeight) / 2, width: cellWidth, height: cellHeight }))

/** One bar in the first design: flat cells with outlines. */
export function drawRow(pen: Pen, row: Row, colors: GameColors, groupColorMap: Record<string, string>): void {
  const { cellOutlineWidth = 4 } = colors
  if (row.showBarNumbers) {
    drawBarNumbers(pen, { ...row, font: row.labelFont, color: rgbaOf(colors.textMuted, 1) })
  }

  cellBoxes(row).forEach((box, beat) => {
    // The fill goes first, or it would cover the outline.
    const cell = (fill: string, outline: string, lineWidth: number) => {
      pen.roundRect(box, BORDER_RADIUS, fill)
      pen.outline(box, BORDER_RADIUS, lineWidth, outline)
    }
    // A null or absent slot becomes an empty object and ends up as an empty cell.
    const { word, rhymeGroup } = row.slots[beat] ?? {}
    // A group without a colour of its own is muted but still counts as a group; null means there
    // is none.
    const group = rhymeGroup ? (groupColorMap[rhymeGroup] ?? colors.textMuted) : null
    const middle = { x: box.x + box.width / 2, y: box.y + box.height / 2 }

    if (row.isPreDrop) {
      cell(colors.preDropCell, colors.preDropBorder, cellOutlineWidth / 2)
      const square = { x: middle.x - 6, y: middle.y - 6, width: 12, height: 12 }
      pen.roundRect(square, 0, colors.preDropSquare)
    } else if (word) {
      const fill = group ?? colors.cellBorderPositive
      cell(fill, darkenColor(fill), cellOutlineWidth)
      drawWord(pen, word, box, row.wordFont, '#000000')
    } else if (group) {
      // The lightened fill and the question mark tell a word still to be found from one that is
      // shown.
      cell(rgbaOf(lightenColor(group), 0.65), group, cellOutlineWidth)
      drawCentred(pen, '?', box, row.wordFont, 'rgba(0,0,0,0.5)')
    } else {
      cell(colors.cellBackgroundPositive, colors.emptyDot, cellOutlineWidth / 2)
      pen.roundRect({ x: middle.x - 4, y: middle.y - 4, width: 8, height: 8 }, 4, colors.emptyDot)
    }
  })
}
