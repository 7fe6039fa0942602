import { playbackActions, useCurrentTrack, useIsFavorite, usePlayback } from '@/components/playback'
import { RepeatMode } from '@/playback'

const run = (action: () => Promise<void>) => () => void action().catch(() => {}) // logged by the player

/** What both designs' large players show and do. */
export function useLargePlayer() {
  const track = useCurrentTrack()
  const isPlaying = usePlayback(state => state.isPlaying)
  const beatId = track?.beatId
  return {
    track,
    isPlaying,
    isFavorite: useIsFavorite(beatId),
    isShuffled: usePlayback(state => state.shuffleEnabled),
    repeatsOne: usePlayback(state => state.repeatMode) === RepeatMode.ONE,
    back: run(playbackActions.smartBack),
    playOrPause: run(isPlaying ? playbackActions.pause : playbackActions.play),
    next: run(playbackActions.next),
    toggleShuffle: playbackActions.toggleShuffle,
    cycleRepeat: playbackActions.cycleRepeatMode,
    toggleFavorite: run(async () => {
      if (beatId) await playbackActions.toggleFavorite(beatId)
    }),
  }
}

export type LargePlayer = ReturnType<typeof useLargePlayer>
