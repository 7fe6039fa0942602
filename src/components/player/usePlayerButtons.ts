import { useNavigation } from '@react-navigation/native'
import { playbackActions, useCurrentTrack, usePlayback } from '@/components/playback'
import { useDesignTokens } from '@/design'
import { consumeBeatLibraryEntryRoute } from '@/game'

/** What the small players show and do. Without a beat, playing means choosing one. */
export function usePlayerButtons() {
  const navigation = useNavigation()
  const isV2 = useDesignTokens().name === 'v2'
  const track = useCurrentTrack()
  const isPlaying = usePlayback(state => state.isPlaying)

  const openLibrary = () => navigation.navigate(isV2 ? consumeBeatLibraryEntryRoute() : 'ChooseYourVibe')
  // A failure of these is logged where it happens, and the player goes on showing what plays.
  const run = (action: () => Promise<void>) => () => void action().catch(() => {})
  return {
    track,
    isPlaying,
    openLibrary,
    playOrPause: isPlaying ? run(playbackActions.pause) : track ? run(playbackActions.play) : openLibrary,
    previous: run(async () => {
      if (track) await playbackActions.previous(true)
    }),
    next: run(async () => {
      if (track) await playbackActions.next(true)
    }),
  }
}
