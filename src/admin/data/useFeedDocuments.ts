/*
 * Loads a feed collection as a live list and calls its retry when homeFeedRevision changes. A
 * failed load is logged, and a dialog tells of it if the list is still the one that was there at
 * the press.
 */
import { useEffect, useRef } from 'react'
import { FEED_TAG } from '@/admin/kit'
import { useLiveList } from '@/admin/live'
import { useIsOnShow } from '@/components/editor'
import { Logger, messageOf } from '@/core'
import { useStore } from '@/design'
import { dialogs } from '@/platform/dialogs'
import { ConsoleData } from './ConsoleData'

/** What the home feed is made of, as it is stored now; the Refresh button asks anew. */
export function useFeedDocuments<T>(collection: 'announcements' | 'systemMessages') {
  const isOnShow = useIsOnShow()
  /** What the Refresh button was pressed for. */
  const outdated = useRef<T[]>(undefined)
  const documents = useLiveList<T>(collection, {}, error => {
    const noun = collection === 'announcements' ? collection : 'system messages'
    Logger.error(FEED_TAG, `Failed to load ${noun}`, error)
    // With nothing loaded at the press, value is undefined and no dialog opens.
    if (isOnShow && value && value === outdated.current) void dialogs.tell('Refresh Failed', messageOf(error))
    outdated.current = undefined
  })
  const { value, retry } = documents
  const revision = useStore(ConsoleData, state => state.homeFeedRevision)
  const lastRevision = useRef(revision)
  useEffect(() => {
    // The effect also reruns when value or retry changes; this check keeps that from asking again.
    if (revision === lastRevision.current) return
    lastRevision.current = revision
    outdated.current = value
    retry()
  }, [revision, value, retry])
  return documents
}
