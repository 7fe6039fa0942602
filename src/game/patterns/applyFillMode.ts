import type { FillMode } from './fillModes'
import type { PatternSlot } from './types'

/** Whether a word stays, by its place among the words of its rhyme group. */
const SHOWS: Record<FillMode, (place: number, last: number) => boolean> = {
  'all-rhymes-filled': () => true,
  'off-the-cliff': place => place === 0,
  'setup-punchline': (place, last) => place === last,
  blank: () => false,
}

/** Copies the slots, without the words that the player is to find. A word without a group stands alone. */
export function applyFillMode(slots: readonly PatternSlot[], mode: FillMode): PatternSlot[] {
  const shows = SHOWS[mode] ?? SHOWS['all-rhymes-filled']
  return slots.map(slot => {
    const { rhymeGroup } = slot
    const group = rhymeGroup === null ? [slot] : slots.filter(other => other.rhymeGroup === rhymeGroup)
    return shows(group.indexOf(slot), group.length - 1) ? { ...slot } : { ...slot, word: null, isEmpty: true }
  })
}
