import type { FilterCategory } from '@/words'

interface Category {
  key: FilterCategory
  label: string
  /** Players cannot let these words through. */
  isLocked?: boolean
}

export const CATEGORIES: readonly Category[] = [
  { key: 'banned', label: 'Banned', isLocked: true },
  { key: 'profanityStrong', label: 'Strong Profanity', isLocked: true },
  { key: 'sexual', label: 'Sexual', isLocked: true },
  { key: 'profanity', label: 'Mild Profanity' },
  { key: 'toilet', label: 'Toilet' },
  { key: 'singleLetters', label: 'Single Letters' },
]

export const noteOf = ({ isLocked }: Category) =>
  isLocked
    ? 'Removed from the dictionary — never shown or enterable (keeps the app 13+).'
    : 'Hidden by default; users can reveal this category in Settings → Content Filter.'
