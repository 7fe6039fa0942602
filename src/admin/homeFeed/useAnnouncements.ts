import { useMemo } from 'react'
import { useFeedDocuments } from '@/admin/data'
import type { Announcement } from '@/components/feed'

export type StoredAnnouncement = Announcement & { id: string }

/** All announcements, the trash included. */
export function useAnnouncements() {
  const { value, error, retry } = useFeedDocuments('announcements')
  const announcements = useMemo(
    () => value?.map(({ id, fields }): StoredAnnouncement => ({ ...fields, id })),
    [value],
  )
  return { announcements, error, retry }
}

export const isTrashed = ({ deletedAt }: Announcement) => deletedAt !== undefined && deletedAt !== null
