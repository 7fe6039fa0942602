/*
 * Builds from one list of labels both the rows of rights and the levels a new member starts with.
 * The type of that list demands a label for each permission key but the excluded one, so a new key
 * does not compile until it is named here.
 */
import type { PermissionKey, PermissionLevel } from '@/admin/access'

interface PermissionChoice {
  key: PermissionKey
  label: string
  levels: readonly PermissionLevel[]
}

const ALL: readonly PermissionLevel[] = ['none', 'view', 'edit']

/** What an owner can give, in the order of the rows. The right to mark what ships stays with owners. */
const LABELS: Record<Exclude<PermissionKey, 'preShipped'>, string> = {
  beats: 'Beats',
  artists: 'Artists',
  genres: 'Genres',
  wordLists: 'Word Lists',
  contentFilters: 'Content Filters',
  patterns: 'Patterns',
  phrases: 'Phrases',
  writtens: 'Writtens',
  learningTracks: 'Learning Tracks',
  homeFeed: 'Home Feed',
  dailyChallenges: 'Daily Challenges',
  operatingPlan: 'Operating Plan',
}

/**
 * The operating plan can be seen but not edited, so its row has no "edit".
 */
export const PERMISSION_TABLE = Object.entries(LABELS).map(
  ([key, label]): PermissionChoice => ({
    key: key as PermissionKey,
    label,
    levels: key === 'operatingPlan' ? ['none', 'view'] : ALL,
  }),
)

/**
 * Derived from the table, so a right without a row gets no level here.
 */
export const NEW_MEMBER: Partial<Record<PermissionKey, PermissionLevel>> = Object.fromEntries(
  PERMISSION_TABLE.map(({ key }) => [key, 'view']),
)
