import type { FillMode } from './fillModes'
import type { PatternSlot } from './types'

/** Whether a word stays, by its place among the words of its rhyme group. */
const SHOWS: Record<FillMode, (place: number, last: number) => boolean> = {
  'all-rhymes-filled': () => true,
  'off-the-cliff': place => place === 0,
  'setup-punchline': (place, last) => place === last,
  blank: () => false,
}

const showsAt = (mode: FillMode) => SHOWS[mode] ?? SHOWS['all-rhymes-filled']

/** Else one word of each group is shown at most, and the player finds what rhymes with it. */
export const showsRhymes = (mode: FillMode): boolean => showsAt(mode)(1, 2)

/** Copies the slots, without the words that the player is to find. A word without a group stands alone. */
export function applyFillMode(slots: readonly PatternSlot[], mode: FillMode): PatternSlot[] {
  const shows = showsAt(mode)
  return slots.map(slot => {
    const { rhymeGroup } = slot
    const group = rhymeGroup === null ? [slot] : slots.filter(other => other.rhymeGroup === rhymeGroup)
    return shows(group.indexOf(slot), group.length - 1) ? { ...slot } : { ...slot, word: null, isEmpty: true }
  })
}
