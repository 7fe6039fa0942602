/** How many of a game's words the grid shows; the rest the player finds alone. */
export const FILL_MODES = {
  ALL_RHYMES_FILLED: 'all-rhymes-filled',
  SETUP_PUNCHLINE: 'setup-punchline',
  OFF_THE_CLIFF: 'off-the-cliff',
  BLANK: 'blank',
} as const

/**
 * Derived from the values above, so a mode added there must also get an entry in each Record keyed
 * by this type.
 */
export type FillMode = (typeof FILL_MODES)[keyof typeof FILL_MODES]

export interface FillModeOption {
  id: FillMode
  label: string
  description: string
  difficulty: number
}

/** In the order in which the selector steps through them. */
export const FILL_MODE_OPTIONS: readonly FillModeOption[] = [
  {
    id: 'all-rhymes-filled',
    label: 'All Rhymes Filled',
    description: 'Easiest - all words shown',
    difficulty: 0,
  },
  { id: 'off-the-cliff', label: 'First Word Only', description: 'Rhyme away from keyword', difficulty: 1 },
  { id: 'setup-punchline', label: 'Last Word Only', description: 'Rhyme into the keyword', difficulty: 2 },
  { id: 'blank', label: 'No Words', description: 'Full freestyle', difficulty: 3 },
]

export function getFillModeOption(id: string): FillModeOption | null {
  return FILL_MODE_OPTIONS.find(option => option.id === id) ?? null
}

/**
 * An unknown id counts as 0, the same as the easiest mode.
 */
export function getFillModeDifficulty(id: string): number {
  return getFillModeOption(id)?.difficulty ?? 0
}

export const getNextFillMode = (id: string) => step(id, 1)

export const getPreviousFillMode = (id: string) => step(id, -1)

function step(id: string, by: number): FillMode {
  const count = FILL_MODE_OPTIONS.length
  const place = FILL_MODE_OPTIONS.findIndex(option => option.id === id)
  // Adding the count keeps the index from turning negative: one step back from place 0 is (0 - 1 +
  // 4) % 4 = 3. An unknown id has place -1, so a step forward gives 0 and a step back gives 2.
  return FILL_MODE_OPTIONS[(place + by + count) % count]?.id ?? 'all-rhymes-filled'
}
