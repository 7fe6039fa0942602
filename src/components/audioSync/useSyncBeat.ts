import { useCallback, useEffect, useState } from 'react'
import { PlaybackState, playbackActions, swapEngine } from '@/components/playback'
import { Logger } from '@/core'
import { appState } from '@/platform/appState'
import { packagedBeat } from '@/platform/packagedBeat'
import { PlaybackManager, QueueManager, RepeatMode, type Track } from '@/playback'

const SYNC_BEAT_ID = '__sync_beat__'

const syncTrack = (uri: string): Track => ({
  beatId: SYNC_BEAT_ID,
  title: 'Sync Beat',
  bpm: 100,
  uri,
  localPath: uri,
  loop: true,
})

/** What plays now, and the function that puts it back. */
function keepPlayback() {
  const { queue, currentIndex, repeatMode } = QueueManager.getState()
  const hadTrack = PlaybackManager.getCurrentTrack() !== null
  const { isPlaying } = PlaybackState.getState()
  let isKept = true
  return async () => {
    if (!isKept) return
    isKept = false
    await swapEngine(false)
    if (!hadTrack) return void playbackActions.pause()
    playbackActions.setRepeatMode(repeatMode)
    void playbackActions.setQueue(queue, { startIndex: Math.max(0, currentIndex), autoPlay: isPlaying })
  }
}

/** Plays the sync beat while the calling component lives. Afterwards everything plays on as before. */
export function useSyncBeat() {
  const [hasFailed, setFailed] = useState(false)
  const [putBack] = useState(keepPlayback)

  const start = useCallback(async (isWanted: () => boolean) => {
    setFailed(false)
    try {
      const uri = await packagedBeat.syncBeat()
      if (!isWanted()) return
      await swapEngine(true) // the ball is to fit the games
      if (!isWanted()) return
      playbackActions.setRepeatMode(RepeatMode.ONE)
      await playbackActions.setQueue([syncTrack(uri)], { startIndex: 0, autoPlay: true })
    } catch (error) {
      Logger.warn('[AudioSyncCalibrator]', 'Failed to load sync beat:', error)
      if (isWanted()) setFailed(true)
    }
  }, [])

  useEffect(() => {
    let isOpen = true
    void start(() => isOpen)
    // The games' engine rests while the app is away, and waits for a press that this page has no button for.
    const stopFollowing = appState.subscribe(state => {
      const isHere = PlaybackManager.getCurrentTrack()?.beatId === SYNC_BEAT_ID
      if (state === 'active' && isHere) void playbackActions.play().catch(() => {}) // told there
    })
    return () => {
      isOpen = false
      stopFollowing()
      void putBack()
    }
  }, [start, putBack])

  return { hasFailed, retry: () => void start(() => true), putBack }
}
