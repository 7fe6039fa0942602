import { type RefObject, useEffect } from 'react'
import { ignoreDragClick } from '../ignoreDragClick'
import type { ScrollView } from '../kit/ScrollView'
import { swallow } from '../swallow'

/** A hand that only presses also moves a little. */
const SLACK = 6

/** A mouse pulls the row along, as a finger does: its wheel scrolls the page. */
export function useMouseDrag(row: RefObject<ScrollView | null>): void {
  useEffect(() => {
    const node = row.current?.getScrollableNode() as HTMLElement | undefined
    if (!node) return
    const end = new AbortController()
    node.addEventListener('pointerdown', event => startDrag(node, event), end)
    node.addEventListener(
      'pointerenter',
      () => {
        node.style.cursor = node.scrollWidth > node.clientWidth ? 'grab' : ''
      },
      end,
    )
    return () => end.abort()
  }, [row])
}

function startDrag(node: HTMLElement, { pointerType, button, target, clientX: startX }: PointerEvent) {
  if (node.scrollWidth <= node.clientWidth) return
  // Within the field that has the focus a mouse selects text.
  if (pointerType !== 'mouse' || button !== 0 || target === document.activeElement) return
  const startLeft = node.scrollLeft
  let isDragged = false
  const end = new AbortController()
  const always = { signal: end.signal, capture: true }

  const move = (event: PointerEvent) => {
    const way = event.clientX - startX
    if (!isDragged && Math.abs(way) < SLACK) return
    if (!isDragged && target === document.activeElement) (target as HTMLElement).blur()
    isDragged = true
    node.scrollLeft = startLeft - way
  }
  const stop = () => {
    if (isDragged) ignoreDragClick()
    end.abort()
  }
  addEventListener('pointermove', move, always)
  addEventListener('pointerup', stop, always)
  addEventListener('pointercancel', stop, always)
  addEventListener('selectstart', swallow, always)
  addEventListener('dragstart', swallow, always)
}
