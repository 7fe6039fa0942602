/*
 * Decides whether a viewer gets to see an announcement, and names its state without regard to a
 * viewer. Both answers share the same checks for deletion and time, so they agree on what is
 * trashed, scheduled or expired. They part after that: visibility also weighs schema, app version
 * and audience, while the status merely notes that a version bound exists.
 */
import { compareVersions, DevMode, normalizeReleaseDate as normalizeDate } from '@/core'
import { APP_VERSION } from '@/platform/build'
import type { Announcement } from './types'
import { CURRENT_SCHEMA_VERSION } from './vocabulary'

export interface AnnouncementViewer {
  isDev: boolean
  appVersion: string
  maxKnownSchemaVersion: number
  now: Date
  tier: string
}

export const getAnnouncementViewer = (now = new Date()): AnnouncementViewer => ({
  isDev: DevMode.isEnabled(),
  appVersion: APP_VERSION || '0.0.0',
  maxKnownSchemaVersion: CURRENT_SCHEMA_VERSION,
  now,
  tier: 'pro',
})

/**
 * The value is not read as a date: anything but null and undefined counts as deleted, even 0.
 */
export const isTrashed = ({ deletedAt }: Announcement) => deletedAt !== undefined && deletedAt !== null
/**
 * Where no date comes back now stands in for it, and as now is not before itself, the announcement
 * does not expire. One that ends exactly now still shows.
 */
const isExpired = ({ expiresAt }: Announcement, now: Date) => (normalizeDate(expiresAt) ?? now) < now
const isScheduled = ({ publishedAt }: Announcement, now: Date) => (normalizeDate(publishedAt) ?? now) > now

/**
 * Is asked before the exception for developers, so a schema or version that does not fit hides the
 * announcement from them too. Both version bounds are inclusive.
 */
function suitsApp(announcement: Announcement, viewer: AnnouncementViewer): boolean {
  const { schemaVersion, minAppVersion, maxAppVersion } = announcement
  if (typeof schemaVersion === 'number' && schemaVersion > viewer.maxKnownSchemaVersion) return false
  if (minAppVersion && compareVersions(minAppVersion, viewer.appVersion) > 0) return false
  return !maxAppVersion || compareVersions(maxAppVersion, viewer.appVersion) >= 0
}

/** Developers also see drafts and what is meant for others, but nothing outside its time. */
export function isAnnouncementVisible(
  announcement: Announcement | null | undefined,
  viewer: AnnouncementViewer,
): boolean {
  if (!announcement || isTrashed(announcement) || !suitsApp(announcement, viewer)) return false
  if (isScheduled(announcement, viewer.now) || isExpired(announcement, viewer.now)) return false
  if (viewer.isDev) return true
  const audience = announcement.audience || 'all'
  // Only an explicit false makes a draft; a missing publicList counts as public.
  return announcement.publicList !== false && (audience === 'all' || audience === viewer.tier)
}

export type AnnouncementStatus = 'trashed' | 'expired' | 'scheduled' | 'draft' | 'live-gated' | 'live'

/**
 * The first match wins, so the order matters: with an end in the past and a start in the future
 * the answer is 'expired', not 'scheduled'.
 */
export function getAnnouncementStatus(
  announcement: Announcement | null | undefined,
  now = new Date(),
): AnnouncementStatus {
  if (!announcement || isTrashed(announcement)) return 'trashed'
  if (isExpired(announcement, now)) return 'expired'
  if (isScheduled(announcement, now)) return 'scheduled'
  if (announcement.publicList === false) return 'draft'
  return announcement.minAppVersion || announcement.maxAppVersion ? 'live-gated' : 'live'
}
