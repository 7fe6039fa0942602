import { useSyncExternalStore } from 'react'
import { BeatDownloadQueueManager, type DownloadQueueSnapshot } from '@/playback'

export const useBeatDownloadQueue = (): DownloadQueueSnapshot =>
  useSyncExternalStore(BeatDownloadQueueManager.subscribe, BeatDownloadQueueManager.getState)
