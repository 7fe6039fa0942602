import { barOfRow } from './bars'
import type { RowPictures, Rows } from './drawFrame'
import { drawing, type Picture } from './drawing'

/** Paints a bar, or its letters alone. */
export type RecordBar = (bar: number, onlyLetters?: boolean) => Picture

function release({ whole, letters }: RowPictures) {
  drawing.release(whole)
  if (letters) drawing.release(letters)
}

/** Rows painted ahead at either end, so that none is missing while the grid moves. */
const AHEAD = 2

/** The pictures of the bars around the current one. */
export class RowCache {
  private rows: Record<number, RowPictures> = {}
  private recordBar: RecordBar | null = null

  /** Rows of another painter are painted anew. */
  around(row: number, barsToShow: number, lastRow: number, recordBar: RecordBar): Rows {
    const isKept = (other: number) =>
      recordBar === this.recordBar && other >= row - AHEAD - 1 && other <= row + barsToShow + AHEAD
    const kept = Object.entries(this.rows).filter(([key]) => isKept(Number(key)))
    const dropped = Object.entries(this.rows).filter(([key]) => !isKept(Number(key)))
    const rows: Record<number, RowPictures> = Object.fromEntries(kept)
    const last = Math.min(lastRow, row + barsToShow + AHEAD - 1)
    for (let next = row - AHEAD; next <= last; next++) rows[next] ??= { whole: recordBar(barOfRow(next)) }
    // Letters are shown alone in the current row only, and the next one is soon.
    for (const near of [row, row + 1]) {
      const pictures = rows[near]
      if (!pictures || pictures.letters) continue
      rows[near] = { ...pictures, letters: recordBar(barOfRow(near), true) }
    }
    for (const [, pictures] of dropped) release(pictures)
    this.rows = rows
    this.recordBar = recordBar
    return rows
  }

  clear(): void {
    for (const pictures of Object.values(this.rows)) release(pictures)
    this.rows = {}
  }
}
