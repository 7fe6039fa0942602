import { useMemo, useSyncExternalStore } from 'react'
import { DynamicPatternService, type PatternWindow } from '../patterns/DynamicPatternService'
import type { GamePattern } from '../patterns/types'
import { VisualizerManager } from '../visualizer/VisualizerManager'
import { EMPTY_SLOTS, type RowSlots } from './drawRow'
import { slotsByBar } from './slotsByBar'

export type SlotsOf = (bar: number) => RowSlots

const madeInTapPlay: SlotsOf = bar =>
  slotsByBar(VisualizerManager.getSlotsForBarAuto(bar)).get(bar) ?? EMPTY_SLOTS

/** The words of any bar. Tap play has those that it has made so far. */
export function useBarSlots(pattern: GamePattern | null, isTapMode: boolean): SlotsOf {
  const words = isTapMode ? null : pattern
  return useMemo(() => {
    if (isTapMode) return madeInTapPlay
    const bars = slotsByBar(words?.slots ?? [])
    return bar => bars.get(bar) ?? EMPTY_SLOTS
  }, [words, isTapMode])
}

const never = () => () => {}

/** Changes when tap play has made words for bars that may be in view already. */
export const useNewWords = (isTapMode: boolean): PatternWindow | null =>
  useSyncExternalStore(isTapMode ? DynamicPatternService.subscribe : never, () =>
    isTapMode ? DynamicPatternService.getState() : null,
  )
