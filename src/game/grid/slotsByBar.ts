import type { PatternSlot } from '../patterns/types'
import { BEATS_PER_BAR } from './bars'
import { EMPTY_SLOTS, type RowSlots } from './drawRow'

/** One place per beat; of two slots on the same beat the later one counts. */
export function slotsByBar(slots: readonly PatternSlot[]): ReadonlyMap<number, RowSlots> {
  const bars = new Map<number, (PatternSlot | null)[]>()
  for (const slot of slots) {
    if (!(slot.beatIndex in EMPTY_SLOTS)) continue
    const bar = bars.get(slot.absoluteBar) ?? Array<PatternSlot | null>(BEATS_PER_BAR).fill(null)
    bar[slot.beatIndex] = slot
    bars.set(slot.absoluteBar, bar)
  }
  return bars
}
