import { View } from 'react-native'
import { playbackActions, usePlayback } from '@/components/playback'
import { ThemedText, useTheme } from '@/design'
import { IconButton } from '../controls/IconButton'
import { artistOf, titleOf } from '../trackText'

const run = (action: () => Promise<void>) => () => void action().catch(() => {}) // logged by the player

export function MicroVariant() {
  const { colors, spacing } = useTheme()
  const isPlaying = usePlayback(state => state.isPlaying)
  const track = usePlayback(state => state.currentTrack)
  const artist = track ? artistOf(track) : '—'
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
      <IconButton icon="skipBack" label="Back" onPress={run(playbackActions.smartBack)} size={16} />
      <ThemedText verbatim font="body" size="sm" numberOfLines={1} style={{ flex: 1 }}>
        {track ? titleOf(track) : '—'}
        {artist === '—' ? '' : ` - ${artist}`}
      </ThemedText>
      <IconButton
        icon={isPlaying ? 'pause' : 'playArrow'}
        label={isPlaying ? 'Pause' : 'Play'}
        onPress={run(isPlaying ? playbackActions.pause : playbackActions.play)}
        size={18}
      />
      <IconButton icon="skipForward" label="Next beat" onPress={run(playbackActions.next)} size={16} />
    </View>
  )
}
