import { barOfRow } from './bars'
import type { RowPictures, Rows } from './drawFrame'
import { drawing, type Picture } from './drawing'
import type { RowSlots } from './drawRow'
import type { SlotsOf } from './useBarSlots'

/** Paints a bar, or its letters alone. */
export type RecordBar = (bar: number, onlyLetters?: boolean) => Picture

interface Painted extends RowPictures {
  /** What it shows. */
  text: string
}

function release({ whole, letters }: RowPictures) {
  drawing.release(whole)
  if (letters) drawing.release(letters)
}

/** Rows painted ahead at either end, so that none is missing while the grid moves. */
const AHEAD = 2

const textOf = (slots: RowSlots) =>
  slots.map(slot => slot && `${slot.rhymeGroup} ${slot.word} ${slot.isEmpty}`).join()

interface View {
  row: number
  barsToShow: number
  lastRow: number
  slotsOf: SlotsOf
  recordBar: RecordBar
}

/** The pictures of the bars around the current one. */
export class RowCache {
  private rows: Record<number, Painted> = {}
  private recordBar: RecordBar | null = null

  /** A row is painted anew when its words have changed, and every row when the painter has. */
  around({ row, barsToShow, lastRow, slotsOf, recordBar }: View): Rows {
    const isKept = (other: number, { text }: Painted) =>
      recordBar === this.recordBar &&
      other >= row - AHEAD - 1 &&
      other <= row + barsToShow + AHEAD &&
      text === textOf(slotsOf(barOfRow(other)))
    const rows: Record<number, Painted> = {}
    for (const [key, painted] of Object.entries(this.rows)) {
      if (isKept(Number(key), painted)) rows[Number(key)] = painted
      else release(painted) // first, so that the new ones are painted on its canvas
    }
    const last = Math.min(lastRow, row + barsToShow + AHEAD - 1)
    for (let next = row - AHEAD; next <= last; next++) {
      const bar = barOfRow(next)
      rows[next] ??= { whole: recordBar(bar), text: textOf(slotsOf(bar)) }
    }
    // Letters are shown alone in the current row only, and the next one is soon.
    for (const near of [row, row + 1]) {
      const pictures = rows[near]
      if (!pictures || pictures.letters) continue
      rows[near] = { ...pictures, letters: recordBar(barOfRow(near), true) }
    }
    this.rows = rows
    this.recordBar = recordBar
    return rows
  }

  clear(): void {
    for (const pictures of Object.values(this.rows)) release(pictures)
    this.rows = {}
  }
}
