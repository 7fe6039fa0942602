/*
 * Holds the filter categories in the order of their chips, and words the note that tells how
 * players meet each one.
 */
import { DEFAULT_PREFERENCES } from '@/core'
import type { FilterCategory } from '@/words'

interface Category {
  key: FilterCategory
  label: string
  /** Players cannot let these words through. */
  isLocked?: boolean
}

/**
 * The first entry is the one the viewer opens with.
 */
export const CATEGORIES: readonly Category[] = [
  { key: 'banned', label: 'Banned', isLocked: true },
  { key: 'profanityStrong', label: 'Strong Profanity', isLocked: true },
  { key: 'sexual', label: 'Sexual', isLocked: true },
  { key: 'profanity', label: 'Mild Profanity' },
  { key: 'toilet', label: 'Toilet' },
  { key: 'singleLetters', label: 'Single Letters' },
]

const HIDDEN: Partial<Record<FilterCategory, boolean>> = DEFAULT_PREFERENCES.contentFilters

/**
 * The lock is looked at first, so a default stored for a locked key has no effect. A key missing
 * from HIDDEN reads as undefined and counts as shown by default.
 */
export function noteOf({ key, isLocked }: Category): string {
  if (isLocked) return 'Removed from the dictionary — never shown or enterable (keeps the app 13+).'
  return HIDDEN[key]
    ? 'Hidden by default; users can reveal this category in Settings → Content Filter.'
    : 'Shown by default; users can hide this category in Settings → Content Filter.'
}
