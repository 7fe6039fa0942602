/*
 * Paints one bar of the second design from the same Row and boxes as the first. drawRowV2 decides
 * for each beat between a well, painted by drawEmptySlot, and a raised block, painted by
 * drawBlock. drawBlock returns the face above the lip, and the lettering is placed in that and not
 * in the whole box.
 */
import type { Ms } from '@/design'
import type { BlockColors, V2GridColors } from './colorsV2'
import type { Box, Fill, Pen } from './drawing'
import { cellBoxes, type Row } from './drawRow'
import { BORDER_RADIUS } from './measures'
import { drawBarNumbers, drawCentred, drawWord } from './rowText'

const WORD_COLOR = 'rgba(0,0,0,0.8)'
/** Of a cell whose word the player has to find. */
const BLANK_OPACITY = 0.7

/** One bar in the second design: raised blocks for words, sunken wells for empty beats. */
export function drawRowV2(
  pen: Pen,
  row: Row,
  colors: V2GridColors,
  groupRhymeMap: Record<string, BlockColors>,
): void {
  if (row.showBarNumbers) drawBarNumbers(pen, { ...row, font: row.labelFont, color: colors.barLabel })

  for (const [beat, box] of cellBoxes(row).entries()) {
    const slot = row.slots[beat]
    const { word, rhymeGroup } = slot ?? {}
    // Before the drop even a filled slot is drawn as empty. Afterwards a flare gets a block
    // although it may have neither word nor group.
    if (row.isPreDrop || !(word || rhymeGroup || slot?.isFlare)) {
      drawEmptySlot(pen, box, colors.empty, row)
      continue
    }
    // A flare outranks the colour of its rhyme group; a word whose group is missing or unknown
    // gets cream.
    const block = slot?.isFlare
      ? { block: flareFill(box, colors.flare), shadow: colors.flare.shadow }
      : (rhymeGroup && groupRhymeMap[rhymeGroup]) || colors.cream
    const top = drawBlock(pen, box, block, !word && rhymeGroup ? BLANK_OPACITY : 1, row.ms)
    if (word) drawWord(pen, word, top, row.wordFont, WORD_COLOR)
    else if (rhymeGroup) drawCentred(pen, '?', top, row.wordFont, WORD_COLOR)
  }
}

/**
 * The gradient runs from the top left corner of the box to the bottom right one.
 */
function flareFill({ x, y, width, height }: Box, { start, end }: V2GridColors['flare']): Fill {
  return { from: { x, y }, to: { x: x + width, y: y + height }, colors: [start, end], stops: [0, 1] }
}

/** How far a block stands above its lip. */
const lipDepth = (cellHeight: number, ms: Ms) =>
  Math.max(ms(2), Math.min(Math.floor(cellHeight * 0.1 + 0.5), cellHeight - 6))

function drawBlock(pen: Pen, box: Box, fill: { block: Fill; shadow: string }, opacity: number, ms: Ms): Box {
  // A cell 50 high gets a lip of 5, unless ms(2) is more, which leaves a face of 45.
  const lip = lipDepth(box.height, ms)
  const top = { ...box, height: box.height - lip }
  // The lip is the face once more, moved down to end at the bottom of the box. It has to be
  // painted first, so that only its lower edge stays visible.
  pen.roundRect({ ...top, y: top.y + lip }, BORDER_RADIUS, fill.shadow, opacity)
  pen.roundRect(top, BORDER_RADIUS, fill.block, opacity)
  return top
}

function drawEmptySlot(pen: Pen, box: Box, colors: V2GridColors['empty'], { isPreDrop, ms }: Row): void {
  if (isPreDrop) {
    // Twice, because the shadow is translucent.
    pen.roundRect(box, BORDER_RADIUS, colors.insetShadow)
    pen.roundRect(box, BORDER_RADIUS, colors.insetShadow)
  } else {
    pen.roundRect(box, BORDER_RADIUS, colors.background)
    // The shade under the upper edge is at most 7% of the height: 3.5 for a cell of 50.
    pen.brim(box, BORDER_RADIUS, Math.min(ms(3), box.height * 0.07), colors.insetShadow)
  }
  pen.outline(box, BORDER_RADIUS, 1, colors.border)
}
