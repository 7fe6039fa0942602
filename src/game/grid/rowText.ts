import type { Box, GridFont, Pen } from './drawing'
import { drawing } from './drawing'

const TEXT_MARGIN = 12
/** Stays free above and below a word in low cells. */
const EDGE = 3
const MOST_ENLARGED = 1.15

/** How the numbers of the bars stand beside the cells. */
export interface BarLabel {
  barNumber: number
  barHeight: number
  containerWidth: number
  beatsMargin: number
  font: GridFont
  color: string
}

/** Short words grow a little, long ones shrink until they fit. */
export function drawWord(pen: Pen, word: string, box: Box, font: GridFont, color: string): void {
  const { width, height } = drawing.measure(word, font)
  const fitting = Math.min((box.width - TEXT_MARGIN) / width, (box.height - 2 * EDGE) / height)
  drawCentred(pen, word, box, { ...font, size: font.size * Math.min(MOST_ENLARGED, fitting) }, color)
}

export function drawCentred(pen: Pen, text: string, box: Box, font: GridFont, color: string): void {
  const ink = drawing.measure(text, font)
  const x = box.x + (box.width - ink.width) / 2 - ink.left
  const baseline = box.y + (box.height - ink.height) / 2 - ink.top
  pen.text(text, x, baseline, font, color)
}

export function drawBarNumbers(pen: Pen, label: BarLabel): void {
  const { barNumber, barHeight, containerWidth, beatsMargin, font, color } = label
  const text = String(barNumber)
  const baseline = (barHeight + drawing.measure(text, font).height) / 2
  for (const x of [2, containerWidth - beatsMargin + 4]) pen.text(text, x, baseline, font, color)
}
