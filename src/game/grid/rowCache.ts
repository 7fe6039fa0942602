import { barOfRow } from './bars'
import type { RowPictures, Rows } from './drawFrame'
import { drawing } from './drawing'

export type RecordBar = (bar: number) => RowPictures

function release({ whole, words }: RowPictures) {
  drawing.release(whole)
  drawing.release(words)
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
    for (let next = row - AHEAD; next <= last; next++) rows[next] ??= recordBar(barOfRow(next))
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
