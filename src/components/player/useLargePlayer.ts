import { playbackActions, useCurrentTrack, useIsFavorite, useIsOn, usePlayback } from '@/components/playback'
import { unawaited } from '@/core'
import { RepeatMode } from '@/playback'

/** What both designs' large players show and do. */
export function useLargePlayer() {
  const track = useCurrentTrack()
  const isPlaying = useIsOn()
  const beatId = track?.beatId
  return {
    track,
    isPlaying,
    isFavorite: useIsFavorite(beatId),
    isShuffled: usePlayback(state => state.shuffleEnabled),
    repeatsOne: usePlayback(state => state.repeatMode) === RepeatMode.ONE,
    back: () => unawaited(playbackActions.smartBack()),
    playOrPause: () => unawaited(isPlaying ? playbackActions.pause() : playbackActions.play()),
    next: () => unawaited(playbackActions.next()),
    toggleShuffle: playbackActions.toggleShuffle,
    cycleRepeat: playbackActions.cycleRepeatMode,
    toggleFavorite() {
      if (beatId) unawaited(playbackActions.toggleFavorite(beatId))
    },
  }
}

export type LargePlayer = ReturnType<typeof useLargePlayer>
