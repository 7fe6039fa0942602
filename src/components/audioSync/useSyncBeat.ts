import { useCallback, useEffect, useRef, useState } from 'react'
import { playbackActions, swapEngine } from '@/components/playback'
import { Logger, unawaited } from '@/core'
import { appState } from '@/platform/appState'
import { packagedBeat } from '@/platform/packagedBeat'
import { BeatPlayerOrchestrator, PlaybackManager, QueueManager, type Track } from '@/playback'

const SYNC_BEAT_ID = '__sync_beat__'

const syncTrack = (uri: string): Track => ({
  beatId: SYNC_BEAT_ID,
  title: 'Sync Beat',
  bpm: 100,
  uri,
  localPath: uri,
  loop: true,
})

const isSyncBeatOn = () => QueueManager.getCurrentTrack()?.beatId === SYNC_BEAT_ID

/** The queue waits beneath the sync beat. Answers how to go on with it, at the place where it stood. */
function keepPlayback() {
  const wasOn = BeatPlayerOrchestrator.isOn()
  const positionMs = PlaybackManager.getCurrentTrack() ? PlaybackManager.getPositionMs() : null
  return async () => {
    await swapEngine(false)
    QueueManager.setGuest(null)
    if (!QueueManager.getCurrentTrack()) await playbackActions.unload()
    else if (wasOn) await playbackActions.playAtPosition(positionMs ?? 0)
    else if (positionMs !== null) await BeatPlayerOrchestrator.seek(positionMs)
  }
}

/** Plays the sync beat while the calling component lives. Afterwards everything plays on as before. */
export function useSyncBeat() {
  const [state, setState] = useState<'loading' | 'ready' | 'error'>('loading')
  const kept = useRef<(() => Promise<void>) | null>(null)

  const latest = useRef(0)

  const start = useCallback(async () => {
    const own = ++latest.current
    const isWanted = () => own === latest.current // neither put back nor tried again since
    setState('loading')
    try {
      const uri = await packagedBeat.syncBeat()
      if (!isWanted()) return
      kept.current ??= keepPlayback()
      await swapEngine(true) // the ball is to fit the games
      if (!isWanted()) return
      QueueManager.setGuest(syncTrack(uri))
      const isThere = await BeatPlayerOrchestrator.loadCurrentTrack()
      if (!isWanted()) return
      if (!isThere) throw new Error('It is not there')
      setState('ready')
    } catch (error) {
      Logger.warn('[AudioSyncCalibrator]', 'Failed to load sync beat:', error)
      if (isWanted()) setState('error')
      return
    }
    unawaited(playbackActions.play())
  }, [])

  /** It also rests when the app was away, or a media key or another tab has stopped it. */
  const wake = useCallback(() => {
    if (isSyncBeatOn() && !BeatPlayerOrchestrator.isOn()) unawaited(playbackActions.play())
  }, [])

  const putBack = useCallback(() => {
    latest.current++
    unawaited(kept.current?.())
    kept.current = null
  }, [])

  useEffect(() => {
    void start()
    const stopFollowing = appState.subscribe(app => app === 'active' && wake())
    return () => {
      stopFollowing()
      putBack()
    }
  }, [start, wake, putBack])

  return { state, retry: () => void start(), wake, putBack }
}
