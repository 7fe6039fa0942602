import type { FillMode } from './fillModes'
import type { PatternSlot } from './types'

/** Where a group shows its last word alone, that is its keyword: the player rhymes into it. */
export function placeKeywords(slots: readonly PatternSlot[], mode: FillMode): readonly PatternSlot[] {
  if (mode !== 'setup-punchline') return slots
  return slots.map(slot => {
    const group = slots.filter(({ rhymeGroup }) => rhymeGroup !== null && rhymeGroup === slot.rhymeGroup)
    const [first, last] = [group[0], group.at(-1)]
    if (slot === first) return { ...slot, word: last?.word ?? null }
    return slot === last ? { ...slot, word: first?.word ?? null } : slot
  })
}
