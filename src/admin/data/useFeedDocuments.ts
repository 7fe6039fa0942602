import { useEffect, useRef } from 'react'
import { FEED_TAG } from '@/admin/kit'
import { useLiveList } from '@/admin/live'
import { Logger } from '@/core'
import { useStore } from '@/design'
import { ConsoleData } from './ConsoleData'

/** What the home feed is made of, as it is stored now; the Refresh button asks anew. */
export function useFeedDocuments<T>(collection: 'announcements' | 'systemMessages') {
  const documents = useLiveList<T>(collection, {}, error => {
    const noun = collection === 'announcements' ? collection : 'system messages'
    Logger.error(FEED_TAG, `Failed to load ${noun}`, error)
  })
  const { retry } = documents
  const revision = useStore(ConsoleData, state => state.homeFeedRevision)
  const lastRevision = useRef(revision)
  useEffect(() => {
    if (revision === lastRevision.current) return
    lastRevision.current = revision
    retry()
  }, [revision, retry])
  return documents
}
