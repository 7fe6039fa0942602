import { useMemo } from 'react'
import { usePlayback } from '@/components/playback'
import type { BeatRecord } from '@/core'

/** Not on the device, hidden ones included. */
export function useUndownloadedCount(beats: readonly BeatRecord[]): number {
  const downloaded = usePlayback(state => state.downloadedBeats)
  return useMemo(() => beats.filter(({ beatId }) => !downloaded[beatId]).length, [beats, downloaded])
}

/** Those of the list that are neither on the device nor hidden. */
export function useMissingBeats(beats: readonly BeatRecord[]): readonly BeatRecord[] {
  const downloaded = usePlayback(state => state.downloadedBeats)
  const hidden = usePlayback(state => state.hiddenBeats)
  return useMemo(() => {
    const hiddenIds = new Set(hidden)
    return beats.filter(({ beatId }) => !downloaded[beatId] && !hiddenIds.has(beatId))
  }, [beats, downloaded, hidden])
}
