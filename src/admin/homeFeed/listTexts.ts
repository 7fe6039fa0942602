/*
 * Supplies the labels, schedule texts and sort order for the list of announcements. Dates are
 * parsed on each call, and one that is missing or unreadable leads to a fallback instead of an
 * error.
 */
import { stateColors } from '@/admin/kit'
import { type Announcement, type AnnouncementStatus, shortDay } from '@/components/feed'
import { normalizeReleaseDate as parseAnyDate } from '@/core'
import { DAY_MS } from '@/platform/clock'

/**
 * The `Record` type demands an entry for each status, so a new status fails to compile until it
 * has a pill.
 */
export const STATUS_PILLS: Record<AnnouncementStatus, { label: string; color: string }> = {
  live: { label: 'Live', color: stateColors.live },
  'live-gated': { label: '🔒 Live (gated)', color: stateColors.gated },
  draft: { label: 'Draft', color: stateColors.draft },
  scheduled: { label: '⏱ Scheduled', color: stateColors.scheduled },
  expired: { label: 'Expired', color: '#444444' },
  trashed: { label: 'Trashed', color: '#7a2222' },
}

export function publishInfo({ deletedAt }: Announcement): string {
  const date = parseAnyDate(deletedAt)
  // Counts whole days: 36 hours ago gives "Trashed 1d ago". A deletion time ahead of this device's
  // clock gives 0 and not a negative number.
  return date ? `Trashed ${Math.max(0, Math.floor((Date.now() - date.getTime()) / DAY_MS))}d ago` : ''
}

export function scheduleInfo({ publishedAt, expiresAt }: Announcement, status: AnnouncementStatus): string {
  const [published, expires] = [parseAnyDate(publishedAt), parseAnyDate(expiresAt)]
  const end = expires ? shortDay(expires) : 'No end date'
  if (status === 'live' || status === 'live-gated') return `Live today · ${end}`
  return published ? `${shortDay(published)} – ${end}` : end
}

/**
 * Without a readable publish or update date the moment is 0, which sorts the post to the end.
 */
const momentOf = ({ publishedAt, updatedAt }: Announcement) =>
  (parseAnyDate(publishedAt) ?? parseAnyDate(updatedAt))?.getTime() ?? 0

export const newestFirst = (a: Announcement, b: Announcement) => momentOf(b) - momentOf(a)
