import { useRef } from 'react'
import { useStore } from '../useStore'
import type { RowWindow } from './RowWindow'
import { useLater } from './useLater'

/**
 * The rows to draw, with their items. What nobody sees waits until the others are painted, where rows are used again:
 * those out of sight come and take their new items later, and those that go stay at first, cut off below the list.
 */
export function useRowsInSteps<Item>(rowWindow: RowWindow, data: readonly Item[], reusesRows = false) {
  const { first, end, focused } = useStore(rowWindow, rowWindow.getRows)
  const later = useLater(reusesRows ? data : undefined) ?? data
  const count = data.length

  // The keyboard moves on from what is taken away: where it is, rows go at once and do not come again.
  const hadFocus = useRef(false)
  hadFocus.current = focused >= 0 || (hadFocus.current && later !== data)
  const last = Math.min(end, hadFocus.current ? count : Math.max(count, later.length))

  const rows: { index: number; item: Item }[] = []
  const draw = (index: number) => {
    const item = (rowWindow.isInSight(index) && data[index]) || later[index] || data[index]
    rows.push({ index, item: item as Item })
  }
  const isElsewhere = focused >= 0 && focused < count && (focused < first || focused >= end)
  if (isElsewhere && focused < first) draw(focused)
  for (let index = first; index < last; index++) {
    if (index >= count || index < later.length || rowWindow.isInSight(index)) draw(index)
  }
  if (isElsewhere && focused >= end) draw(focused)
  return { rows, isCut: last > count }
}
