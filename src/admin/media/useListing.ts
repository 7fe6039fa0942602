/*
 * Loads a folder's listing into React state when it becomes visible or its prefix or suffix
 * changes, and hands out the loader for a repeat. A failure ends up as text in the state, so the
 * loader's promise does not reject for a failed listing.
 */
import { useCallback, useEffect, useRef, useState } from 'react'
import { messageOf } from '@/core'
import { listR2 } from './r2Client'
import type { R2Listing } from './types'

interface Shown extends Pick<R2Listing, 'files' | 'folders'> {
  isLoading: boolean
  error: string | null
}

const LOADING: Shown = { isLoading: true, error: null, files: [], folders: [] }

/** What a folder holds, while somebody looks. Of several requests only the newest counts. */
export function useListing({
  visible,
  prefix,
  suffix,
}: {
  visible: boolean
  prefix: string
  suffix: string
}) {
  const [shown, setShown] = useState(LOADING)
  // Each request takes the next number; an answer whose number has been passed is dropped.
  const newest = useRef(0)
  const load = useCallback(
    async (force: boolean) => {
      const request = ++newest.current
      setShown(LOADING)
      const answer = await listR2({ prefix, suffix, force }).then(
        ({ files, folders }) => ({ ...LOADING, isLoading: false, files, folders }),
        error => ({ ...LOADING, isLoading: false, error: messageOf(error) || 'Failed to load R2 listing' }),
      )
      if (request === newest.current) setShown(answer)
    },
    [prefix, suffix],
  )
  useEffect(() => {
    if (!visible) return
    void load(false)
    // Raising the number makes an answer still under way count as outdated after closing or a
    // change of folder.
    return () => {
      newest.current++
    }
  }, [visible, load])
  return { ...shown, load }
}
