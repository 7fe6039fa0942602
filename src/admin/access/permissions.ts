export const ADMIN_USERS_COLLECTION = 'adminUsers'

export const PERMISSION_KEYS = [
  'beats',
  'artists',
  'genres',
  'wordLists',
  'contentFilters',
  'preShipped',
  'patterns',
  'phrases',
  'writtens',
  'learningTracks',
  'homeFeed',
  'dailyChallenges',
  'operatingPlan',
] as const
export type PermissionKey = (typeof PERMISSION_KEYS)[number]

const RANKS = { none: 0, view: 1, edit: 2 }
export type PermissionLevel = keyof typeof RANKS
export type PermissionMap = Record<PermissionKey, PermissionLevel>

/** The record that makes an account one of the app's makers. */
export interface AdminUser {
  uid: string
  email?: string
  role?: string
  /** As it is stored: anything may be missing. */
  permissions?: unknown
}

const isLevel = (value: unknown): value is PermissionLevel =>
  typeof value === 'string' && Object.hasOwn(RANKS, value)

export const everywhere = (level: PermissionLevel) =>
  Object.fromEntries(PERMISSION_KEYS.map(key => [key, level])) as PermissionMap

/** What a stored record allows; whatever it does not say clearly is not allowed. */
export function normalizePermissions(stored: unknown): PermissionMap {
  const given = (typeof stored === 'object' && stored !== null ? stored : {}) as Record<string, unknown>
  const entries = PERMISSION_KEYS.map(key => [key, isLevel(given[key]) ? given[key] : 'none'])
  return Object.fromEntries(entries) as PermissionMap
}

export const allows = (permissions: PermissionMap, key: PermissionKey, level: PermissionLevel = 'view') =>
  !(RANKS[permissions[key] ?? 'none'] < RANKS[level])
