import { useFocusEffect } from '@react-navigation/native'
import { useCallback, useRef, useState } from 'react'
import { playbackActions } from '@/components/playback'
import { Logger, unawaited } from '@/core'
import { appState } from '@/platform/appState'
import { packagedBeat } from '@/platform/packagedBeat'
import { BeatPlayerOrchestrator, giveSoundBack, SoundHolder, type Track, takeSound } from '@/playback'

const syncTrack = (uri: string): Track => ({
  beatId: '__sync_beat__',
  title: 'Sync Beat',
  bpm: 100,
  uri,
  localPath: uri,
  loop: true,
  keepsTempo: true, // the ball belongs on the clap, at any pace
})

/** Plays the sync beat while the calling screen is in front. Afterwards everything plays on as before. */
export function useSyncBeat() {
  const [state, setState] = useState<'loading' | 'ready' | 'error'>('loading')
  const latest = useRef(0)

  const start = useCallback(async () => {
    const own = ++latest.current
    const isWanted = () => own === latest.current // neither left nor tried again since
    setState('loading')
    try {
      const uri = await packagedBeat.syncBeat()
      if (!isWanted()) return
      await takeSound('audioSync', syncTrack(uri))
      const isThere = isWanted() && (await BeatPlayerOrchestrator.loadCurrentTrack())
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
    const isOurs = SoundHolder.getState() === 'audioSync'
    if (isOurs && !BeatPlayerOrchestrator.isOn()) unawaited(playbackActions.play())
  }, [])

  useFocusEffect(
    useCallback(() => {
      void start()
      const stopFollowing = appState.subscribe(app => app === 'active' && wake())
      return () => {
        latest.current++
        stopFollowing()
        unawaited(giveSoundBack('audioSync'))
      }
    }, [start, wake]),
  )

  return { state, retry: () => void start(), wake }
}
