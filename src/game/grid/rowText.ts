import { type Box, drawing, type GridFont, type Pen } from './drawing'

const TEXT_MARGIN = 12
/** Stays free above and below a word in low cells. */
const EDGE = 3
const MOST_ENLARGED = 1.15
/** Behind these a phrase can go on in a second line. */
const BREAKS = /[\s-]/g

/** Short words grow a little, long ones shrink until they fit. Phrases take two lines where that makes them larger. */
export function drawWord(pen: Pen, word: string, box: Box, font: GridFont, color: string): void {
  let best = { lines: [word], growth: growthOf([word], box, font) }
  for (const { index } of word.matchAll(BREAKS)) {
    const lines = [word.slice(0, index + 1).trim(), word.slice(index + 1).trim()]
    const growth = growthOf(lines, box, font)
    if (growth > best.growth && lines.every(Boolean)) best = { lines, growth }
  }
  const fitted = { ...font, size: font.size * Math.min(MOST_ENLARGED, best.growth) }
  const pitch = lineHeight(fitted)
  const above = ((best.lines.length - 1) * pitch) / 2
  best.lines.forEach((line, index) => {
    drawCentred(pen, line, { ...box, y: box.y - above + index * pitch }, fitted, color)
  })
}

/** By how much the font could grow until the lines fill the box. */
function growthOf(lines: readonly string[], box: Box, font: GridFont): number {
  const { ascent, descent } = lineOf(font)
  const widest = Math.max(...lines.map(line => drawing.measure(line, font).width))
  const height = ascent + 2 * descent + (lines.length - 1) * lineHeight(font)
  return Math.min((box.width - TEXT_MARGIN) / widest, (box.height - 2 * EDGE) / height)
}

/** All words of a row stand on one line, whether letters reach below it or not. */
export function drawCentred(pen: Pen, text: string, box: Box, font: GridFont, color: string): void {
  const ink = drawing.measure(text, font)
  const x = box.x + (box.width - ink.width) / 2 - ink.left
  pen.text(text, x, box.y + (box.height + lineOf(font).ascent) / 2, font, color)
}

function lineHeight(font: GridFont): number {
  const { ascent, descent } = lineOf(font)
  return ascent + descent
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

/** From bar 10 on they need the whole margin, and from bar 100 on they shrink to it. */
export function drawBarNumbers(pen: Pen, label: BarLabel): void {
  const { barNumber, barHeight, containerWidth, beatsMargin, color } = label
  const text = String(barNumber)
  const widthIn = (font: GridFont) => {
    const { left, width } = drawing.measure(text, font)
    return left + width
  }
  const room = beatsMargin - 1
  const font = { ...label.font, size: label.font.size * Math.min(1, room / widthIn(label.font)) }
  const width = widthIn(font)
  const baseline = (barHeight + drawing.measure(text, font).height) / 2
  pen.text(text, Math.min(2, room - width), baseline, font, color)
  pen.text(text, containerWidth - Math.max(beatsMargin - 4, width), baseline, font, color)
}
