import { View } from 'react-native'
import { playbackActions, useCurrentTrack, useIsOn } from '@/components/playback'
import { unawaited } from '@/core'
import { useTheme } from '@/design'
import { IconButton } from '../controls/IconButton'
import { TrackInfo } from '../controls/TrackInfo'

export function MicroVariant() {
  const { colors, spacing } = useTheme()
  const isPlaying = useIsOn()
  const track = useCurrentTrack()
  return (
    <View
      style={{
        flex: 1,
        flexDirection: 'row',
        alignItems: 'center',
        justifyContent: 'space-between',
        gap: spacing.md,
        padding: spacing.md,
        backgroundColor: colors.chrome.playerBackground,
      }}
    >
      <IconButton
        icon="skipBack"
        label="Previous beat"
        onPress={() => unawaited(playbackActions.smartBack())}
        size={16}
      />
      <View style={{ flex: 1 }}>{track && <TrackInfo currentTrack={track} layout="single-line" />}</View>
      <IconButton
        icon={isPlaying ? 'pause' : 'playArrow'}
        label={isPlaying ? 'Pause' : 'Play'}
        onPress={() => unawaited(isPlaying ? playbackActions.pause() : playbackActions.play())}
        size={18}
      />
      <IconButton
        icon="skipForward"
        label="Next beat"
        onPress={() => unawaited(playbackActions.next())}
        size={16}
      />
    </View>
  )
}
