import { useIsFocused } from '@react-navigation/native'
import { useEffect, useState } from 'react'
import type { BeatRecord } from '@/core'
import { useStore } from '@/design'
import { clock } from '@/platform/clock'
import { transition } from '@/platform/transition'
import { BeatDownloads, DownloadedBeatsManager, HiddenBeatsManager } from '@/playback'

const PERIOD_MS = 8000

/**
 * While a library exists, the newest beats find their way onto the device. Null while the catalogue is being read.
 * Answers whether they have been asked for by now.
 */
export function useAutoDownloads(beats: readonly BeatRecord[] | null): boolean {
  const [hasAsked, setAsked] = useState(false)
  const isFocused = useIsFocused()
  const isVerifying = useStore(DownloadedBeatsManager, state => state.isVerifying)
  useEffect(() => {
    if (!beats || isVerifying) return
    const offer = () => {
      BeatDownloads.offer(beats.filter(({ beatId }) => !HiddenBeatsManager.has(beatId)))
      setAsked(true)
    }
    if (isFocused) void transition.finished().then(offer)
    return clock.every(PERIOD_MS, offer)
  }, [beats, isFocused, isVerifying])
  return hasAsked
}
