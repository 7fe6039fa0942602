import type { PermissionKey, PermissionLevel } from '@/admin/access'

interface PermissionChoice {
  key: PermissionKey
  label: string
  levels: readonly PermissionLevel[]
}

const ALL: readonly PermissionLevel[] = ['none', 'view', 'edit']

/** What an owner can give, in the order of the rows. The right to mark what ships stays with owners. */
export const PERMISSION_TABLE: readonly PermissionChoice[] = [
  { key: 'beats', label: 'Beats', levels: ALL },
  { key: 'artists', label: 'Artists', levels: ALL },
  { key: 'genres', label: 'Genres', levels: ALL },
  { key: 'wordLists', label: 'Word Lists', levels: ALL },
  { key: 'contentFilters', label: 'Content Filters', levels: ALL },
  { key: 'patterns', label: 'Patterns', levels: ALL },
  { key: 'phrases', label: 'Phrases', levels: ALL },
  { key: 'writtens', label: 'Writtens', levels: ALL },
  { key: 'learningTracks', label: 'Learning Tracks', levels: ALL },
  { key: 'homeFeed', label: 'Home Feed', levels: ALL },
  { key: 'dailyChallenges', label: 'Daily Challenges', levels: ALL },
  { key: 'operatingPlan', label: 'Operating Plan', levels: ['none', 'view'] },
]

export const NEW_MEMBER: Partial<Record<PermissionKey, PermissionLevel>> = Object.fromEntries(
  PERMISSION_TABLE.map(({ key }) => [key, 'view']),
)
