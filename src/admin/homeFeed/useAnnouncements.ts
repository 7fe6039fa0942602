import { useEffect, useMemo, useRef } from 'react'
import { useConsoleData } from '@/admin/data'
import { useLiveList } from '@/admin/live'
import { ANNOUNCEMENTS_COLLECTION, type Announcement } from '@/components/feed'

export type StoredAnnouncement = Announcement & { id: string }

/** All announcements as they are stored now, the trash included. */
export function useAnnouncements() {
  const { value, error, isLoading, retry } = useLiveList(ANNOUNCEMENTS_COLLECTION, {})
  const announcements = useMemo(
    () => value?.map(({ id, fields }): StoredAnnouncement => ({ ...fields, id })),
    [value],
  )
  const revision = useConsoleData(state => state.homeFeedRevision)
  const readRevision = useRef(revision)
  useEffect(() => {
    if (revision === readRevision.current) return
    readRevision.current = revision
    retry()
  }, [revision, retry])
  return { announcements, error, isLoading, retry }
}

export const isTrashed = ({ deletedAt }: Announcement) => deletedAt !== undefined && deletedAt !== null
