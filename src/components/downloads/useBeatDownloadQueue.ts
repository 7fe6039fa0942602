/*
 * Re-renders the calling component whenever the beat download queue changes.
 */
import { useStore } from '@/design'
import { BeatDownloadQueueManager, type DownloadQueueSnapshot } from '@/playback'

export const useBeatDownloadQueue = (): DownloadQueueSnapshot => useStore(BeatDownloadQueueManager)
