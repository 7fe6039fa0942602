import { type Box, drawing, type GridFont, type Pen } from './drawing'

const TEXT_MARGIN = 12
/** Stays free above and below a word in low cells. */
const EDGE = 3
const MOST_ENLARGED = 1.15

/** Short words grow a little, long ones shrink until they fit. */
export function drawWord(pen: Pen, word: string, box: Box, font: GridFont, color: string): void {
  const { ascent, descent } = lineOf(font)
  const fitting = Math.min(
    (box.width - TEXT_MARGIN) / drawing.measure(word, font).width,
    (box.height - 2 * EDGE) / (ascent + 2 * descent),
  )
  drawCentred(pen, word, box, { ...font, size: font.size * Math.min(MOST_ENLARGED, fitting) }, color)
}

/** All words of a row stand on one line, whether letters reach below it or not. */
export function drawCentred(pen: Pen, text: string, box: Box, font: GridFont, color: string): void {
  const ink = drawing.measure(text, font)
  const x = box.x + (box.width - ink.width) / 2 - ink.left
  pen.text(text, x, box.y + (box.height + lineOf(font).ascent) / 2, font, color)
}

function lineOf(font: GridFont) {
  const { top, height } = drawing.measure('dp', font)
  return { ascent: -top, descent: height + top }
}

/** How the numbers of the bars stand beside the cells. */
interface BarLabel {
  barNumber: number
  barHeight: number
  containerWidth: number
  beatsMargin: number
  font: GridFont
  color: string
}

export function drawBarNumbers(pen: Pen, label: BarLabel): void {
  const { barNumber, barHeight, containerWidth, beatsMargin, font, color } = label
  const text = String(barNumber)
  const baseline = (barHeight + drawing.measure(text, font).height) / 2
  for (const x of [2, containerWidth - beatsMargin + 4]) pen.text(text, x, baseline, font, color)
}
