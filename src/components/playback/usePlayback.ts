import { useRef, useSyncExternalStore } from 'react'
import { useInSight, useStore } from '@/design'
import {
  BeatBusyStore,
  BeatPlayerOrchestrator,
  DownloadedBeatsManager,
  FavoritesManager,
  PlaybackManager,
  RepeatMode,
} from '@/playback'
import { ChosenBeat } from './newestChoice'
import { PlaybackPosition } from './PlaybackPosition'
import { type PlaybackProviderState, PlaybackState } from './PlaybackState'
import { playbackActions } from './playbackActions'

const never = () => () => {}

/**
 * One value of the playback state: the component draws again only when that value changes. Out of sight it keeps
 * what it showed last, and has the newest when it is back.
 */
export function usePlayback<T>(pick: (state: PlaybackProviderState) => T): T {
  const isInSight = useInSight()
  const seen = useRef<PlaybackProviderState>(null)
  return useSyncExternalStore(isInSight ? PlaybackState.subscribe : never, () => {
    if (isInSight || !seen.current) seen.current = PlaybackState.getState()
    return pick(seen.current)
  })
}

/** Whether there is something to pause: a beat that sounds, or that will as soon as it has loaded. */
export function useIsOn(): boolean {
  const isPlaying = usePlayback(state => state.isPlaying)
  return useStore(BeatPlayerOrchestrator.starting) || isPlaying
}

/** The whole record, for screens that read much of it. */
export function usePlaybackState() {
  const state = useStore(PlaybackState)
  return { state, actions: playbackActions, RepeatMode }
}

export function usePlaybackPosition() {
  return useStore(PlaybackPosition)
}

const isCurrent = (beatId: string | undefined) =>
  beatId !== undefined && PlaybackManager.getCurrentTrack()?.beatId === beatId

/** The flags of a single beat, so that a row of a list draws again only when its own beat changes. */
export function useIsCurrentTrack(beatId: string | undefined) {
  const { subscribe } = PlaybackManager
  const isCurrentTrack = useSyncExternalStore(subscribe, () => isCurrent(beatId))
  const isPlaying = useSyncExternalStore(
    subscribe,
    () => isCurrent(beatId) && PlaybackManager.getState() === 'PLAYING',
  )
  return { isCurrentTrack, isPlaying }
}

/** From the tap on, also while the beat is on its way. */
export const useIsChosen = (beatId: string): boolean => useStore(ChosenBeat, state => state === beatId)

export const useIsDownloaded = (beatId: string | undefined): boolean =>
  useStore(DownloadedBeatsManager, () => DownloadedBeatsManager.isDownloaded(beatId))

export const useIsFavorite = (beatId: string | undefined): boolean =>
  useStore(FavoritesManager, () => FavoritesManager.has(beatId))

export const useIsBusy = (beatId: string): boolean =>
  useStore(BeatBusyStore, () => BeatBusyStore.isBusy(beatId))
