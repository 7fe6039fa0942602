import { useMemo } from 'react'
import type { GamePattern } from '../patterns/types'
import { VisualizerManager } from '../visualizer/VisualizerManager'
import { EMPTY_SLOTS, type RowSlots } from './drawRow'
import { slotsByBar } from './slotsByBar'

export type SlotsOf = (bar: number) => RowSlots

/** The words of any bar. Tap play has those that it has made so far. */
export function useBarSlots(pattern: GamePattern | null, isTapMode: boolean): SlotsOf {
  return useMemo(() => {
    const words = slotsByBar(isTapMode || !pattern ? [] : pattern.slots)
    return bar => {
      const found = isTapMode ? slotsByBar(VisualizerManager.getSlotsForBarAuto(bar)) : words
      return found.get(bar) ?? EMPTY_SLOTS
    }
  }, [pattern, isTapMode])
}
