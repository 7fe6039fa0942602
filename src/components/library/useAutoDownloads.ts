import { useIsFocused } from '@react-navigation/native'
import { useEffect, useState } from 'react'
import type { BeatRecord } from '@/core'
import { useStore } from '@/design'
import { clock } from '@/platform/clock'
import { connection } from '@/platform/connection'
import { transition } from '@/platform/transition'
import { BeatDownloads, DownloadedBeatsManager, HiddenBeatsManager } from '@/playback'

const PERIOD_MS = 8000

/**
 * While a library exists, the newest beats find their way onto the device. Null while the catalogue is being read.
 * Answers whether more could still be asked for: never without a network, or when the player saves data.
 */
export function useAutoDownloads(beats: readonly BeatRecord[] | null): boolean {
  const [isAsking, setAsking] = useState(() => !connection.isOff() && !connection.savesData())
  const isFocused = useIsFocused()
  const isVerifying = useStore(DownloadedBeatsManager, state => state.isVerifying)
  useEffect(() => {
    if (!beats || isVerifying) return
    const offer = () => {
      BeatDownloads.offer(beats.filter(({ beatId }) => !HiddenBeatsManager.has(beatId)))
      setAsking(false)
    }
    if (isFocused) void transition.finished().then(offer)
    return clock.every(PERIOD_MS, offer)
  }, [beats, isFocused, isVerifying])
  return isAsking
}
