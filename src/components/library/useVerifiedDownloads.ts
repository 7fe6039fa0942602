import { useEffect, useRef } from 'react'
import { playbackActions } from '@/components/playback'
import type { BeatRecord } from '@/core'
import { transition } from '@/platform/transition'

/** Looks once, when the catalogue is there, which of its beats really lie on the device. */
export function useVerifiedDownloads(beats: readonly BeatRecord[], isLoading: boolean): void {
  const isDone = useRef(false)
  useEffect(() => {
    if (isLoading || isDone.current || beats.length === 0) return
    isDone.current = true
    void transition.finished().then(() => playbackActions.verifyDownloads(beats.map(({ beatId }) => beatId)))
  }, [beats, isLoading])
}
