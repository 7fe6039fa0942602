import { useRef, useState } from 'react'

/** So few rows are all drawn. */
const FEW = 30
/** Of more rows these come first, before the sheet knows its height. */
const FIRST_ABOVE = 3
const FIRST_BELOW = 12
/** Rows are drawn so far beyond what is in sight, and come in such steps. */
const STEP = 300

interface DrawnRow {
  row: number
  /** In place of the rows before it that are left out. */
  space: number
}

/**
 * Of many rows only those around what is in sight are drawn, the chosen one (or -1), and those that the arrow keys lead
 * to next. `usualHeight` counts for rows that were never drawn.
 */
export function useDrawnRows(count: number, chosen: number, usualHeight: number) {
  const [near, setNear] = useState({ first: chosen - FIRST_ABOVE, end: Math.max(0, chosen) + FIRST_BELOW })
  const [focused, noteFocus] = useState(-1)
  const inSight = useRef({ top: 0, height: 0 })
  const heights = useRef(new Map<number, number>())
  const heightOf = (row: number) => heights.current.get(row) ?? usualHeight

  const isNextToFocus = (row: number) => {
    const way = Math.abs(row - focused)
    return focused >= 0 && (way <= 1 || way === count - 1) // the arrow keys go round
  }
  const drawn: DrawnRow[] = []
  let space = 0
  for (let row = 0; row < count; row++) {
    const isNear = row >= near.first && row < near.end
    if (isNear || count <= FEW || row === chosen || isNextToFocus(row)) {
      drawn.push({ row, space })
      space = 0
    } else space += heightOf(row)
  }

  const follow = (change: { top: number } | { height: number }) => {
    Object.assign(inSight.current, change)
    const { top, height } = inSight.current
    const from = (Math.floor(top / STEP) - 1) * STEP
    const to = (Math.ceil((top + height) / STEP) + 1) * STEP
    let first = 0
    let y = 0
    while (first < count && y + heightOf(first) <= from) y += heightOf(first++)
    let end = first
    while (end < count && y < to) y += heightOf(end++)
    setNear(before => (before.first === first && before.end === end ? before : { first, end }))
  }
  const noteHeight = (row: number, height: number) => heights.current.set(row, height)
  return { drawn, spaceBelow: space, follow, noteHeight, noteFocus }
}
