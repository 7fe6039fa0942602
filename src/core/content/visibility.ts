/*
 * Decides whether a viewer may see a stored item and whether its release is recent. Stored fields
 * arrive as unknown, so dates and versions are first brought to one form. The visibility check
 * then runs from hard refusals, which bind developers too, to the question of who may see what is
 * not public.
 */
import { APP_VERSION } from '@/platform/build'
import { DAY_MS } from '@/platform/clock'
import { DevMode } from '../device/DevMode'
import { MAX_KNOWN_SCHEMA_VERSION } from '../wordLists'

export interface Viewer {
  uid?: string
  isDev: boolean
  appVersion: string
  maxKnownSchemaVersion: number
  now: Date
}

/** What the rules read of an item. */
interface Publishable {
  deletedAt?: unknown
  schemaVersion?: unknown
  minAppVersion?: unknown
  releaseDate?: unknown
  ownerId?: unknown
  publicList?: unknown
}

export const getCurrentViewer = (): Viewer => ({
  isDev: DevMode.isEnabled(),
  appVersion: APP_VERSION || '0.0.0',
  maxKnownSchemaVersion: MAX_KNOWN_SCHEMA_VERSION,
  now: new Date(),
})

/** The many forms in which a date comes from the store, as one. */
export function normalizeReleaseDate(value: unknown): Date | null {
  if (typeof value === 'string') return valid(new Date(value))
  if (typeof value !== 'object' || value === null) return null
  if (value instanceof Date) return valid(value)
  const { toDate, seconds } = value as { toDate?: () => unknown; seconds?: unknown }
  // Covers timestamp objects, with a toDate method or just a seconds count; a bare number gives
  // null.
  if (typeof toDate === 'function') {
    try {
      // Taken off its object, toDate has lost its this, so call gives it back.
      const date = toDate.call(value)
      return date instanceof Date ? valid(date) : null
    } catch {
      return null
    }
  }
  return typeof seconds === 'number' ? valid(new Date(seconds * 1000)) : null
}

const valid = (date: Date) => (Number.isNaN(date.getTime()) ? null : date)

const versionParts = (version: unknown) => {
  // "v1.4.0-beta" becomes "1.4.0" and then [1, 4, 0]; what is no text gives [0, 0, 0].
  const [numbers = ''] = typeof version === 'string' ? version.trim().replace(/^v/i, '').split(/[-+]/) : []
  const parts = numbers.split('.').map(part => Number.parseInt(part, 10) || 0)
  return [parts[0] ?? 0, parts[1] ?? 0, parts[2] ?? 0]
}

/** Negative when `a` is the older one. Only major, minor and patch count. */
export function compareVersions(a: unknown, b: unknown): number {
  const other = versionParts(b)
  const differences = versionParts(a).map((part, index) => part - (other[index] ?? 0))
  // The first part that differs decides: 1.10.0 against 1.9.5 gives 0, 1, -5, hence 1.
  return differences.find(difference => difference !== 0) ?? 0
}

/** Developers also see what is not public, but nothing that is not out yet. */
export function isVisibleToViewer(item: Publishable | null | undefined, viewer: Viewer): boolean {
  if (!item || (item.deletedAt !== undefined && item.deletedAt !== null)) return false
  const schema = typeof item.schemaVersion === 'number' ? item.schemaVersion : 1
  if (schema > viewer.maxKnownSchemaVersion) return false
  if (item.minAppVersion && compareVersions(item.minAppVersion, viewer.appVersion) > 0) return false
  const releaseDate = normalizeReleaseDate(item.releaseDate)
  // A missing or unreadable date holds nothing back.
  if (releaseDate && releaseDate > viewer.now) return false
  // Without the check for undefined, a viewer without uid would own every item that has no
  // ownerId.
  const isOwner = viewer.uid !== undefined && viewer.uid === item.ownerId
  return viewer.isDev || isOwner || item.publicList === true
}

export function isNewRelease(releaseDate: unknown, now = new Date(), days = 3): boolean {
  const date = normalizeReleaseDate(releaseDate)
  if (!date) return false
  const age = now.getTime() - date.getTime()
  // With three days, an age of exactly 72 hours is no longer new.
  return age >= 0 && age < days * DAY_MS
}
