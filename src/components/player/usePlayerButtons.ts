import { useNavigation } from '@react-navigation/native'
import { playbackActions, useCurrentTrack, useIsOn } from '@/components/playback'
import { unawaited } from '@/core'
import { useDesignTokens } from '@/design'
import { consumeBeatLibraryEntryRoute } from '@/game'

/** What the small players show and do. Without a beat, playing means choosing one. */
export function usePlayerButtons() {
  const navigation = useNavigation()
  const isV2 = useDesignTokens().name === 'v2'
  const track = useCurrentTrack()
  const isPlaying = useIsOn()

  const openLibrary = () => navigation.navigate(isV2 ? consumeBeatLibraryEntryRoute() : 'ChooseYourVibe')
  return {
    track,
    isPlaying,
    openLibrary,
    playOrPause() {
      if (isPlaying) unawaited(playbackActions.pause())
      else if (track) unawaited(playbackActions.play())
      else openLibrary()
    },
    previous() {
      if (track) unawaited(playbackActions.previous())
    },
    next() {
      if (track) unawaited(playbackActions.next())
    },
  }
}
