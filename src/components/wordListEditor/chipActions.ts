/*
 * Lists the choices that the popup offers for each kind of chip, in a full and a simplified set.
 * Both use the same ChipAction values, so whatever carries out an action need not know which set
 * it came from.
 */
import type { ChipMode } from './types'
import type { ChipAction } from './wordChanges'

export interface ChipChoice {
  icon: string
  label: string
  action: ChipAction
  destructive?: boolean
}

const removeKeyword: ChipChoice = {
  icon: '🚫',
  label: 'Remove Keyword',
  action: 'remove-keyword',
  destructive: true,
}

/**
 * The Record type demands an entry for each ChipMode, so a new mode does not compile until both
 * tables have it.
 */
const FULL: Record<ChipMode, readonly ChipChoice[]> = {
  suggestion: [
    { icon: '⏪', label: 'Set Keyword', action: 'set-keyword' },
    { icon: '⬅️', label: 'Favor Rhyme', action: 'favor-rhyme' },
    { icon: '🚫', label: 'Hide Rhyme', action: 'hide-rhyme' },
  ],
  keyword: [removeKeyword, { icon: '➡️', label: 'Favor Rhyme', action: 'favor-rhyme' }],
  favored: [
    { icon: '⬅️', label: 'Set Keyword', action: 'set-keyword' },
    { icon: '➡️', label: 'Un-Favor Rhyme', action: 'unfavor-rhyme', destructive: true },
    { icon: '🚫', label: 'Hide Rhyme', action: 'hide-rhyme' },
  ],
  hidden: [{ icon: '⬅️', label: 'Show Rhyme', action: 'show-rhyme' }],
}

/**
 * Offers no way to set a keyword, and a keyword can only be removed.
 */
const SIMPLE: Record<ChipMode, readonly ChipChoice[]> = {
  suggestion: [
    { icon: '⭐', label: 'Favorite', action: 'favor-rhyme' },
    { icon: '🚫', label: 'Hide', action: 'hide-rhyme' },
  ],
  keyword: [removeKeyword],
  favored: [
    { icon: '➡️', label: 'Unfavorite', action: 'unfavor-rhyme', destructive: true },
    { icon: '🚫', label: 'Hide', action: 'hide-rhyme' },
  ],
  hidden: [{ icon: '⬅️', label: 'Show', action: 'show-rhyme' }],
}

export const chipChoices = (mode: ChipMode, simplified: boolean) => (simplified ? SIMPLE : FULL)[mode]
