/*
 * Reads the feed's announcements under a plainer name and tells which of them are trashed.
 */
import { useFeedDocuments } from '@/admin/data'
import type { Announcement } from '@/components/feed'

export type StoredAnnouncement = Announcement & { id: string }

/** All announcements, the trash included. */
export function useAnnouncements() {
  const { value: announcements, error, retry } = useFeedDocuments<StoredAnnouncement>('announcements')
  return { announcements, error, retry }
}

/**
 * Null counts like a missing field, so a restored post may carry either.
 */
export const isTrashed = ({ deletedAt }: Announcement) => deletedAt !== undefined && deletedAt !== null
