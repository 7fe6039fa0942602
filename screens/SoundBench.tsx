import { StyleSheet, View } from 'react-native'
import { playbackActions, usePlayback, usePlaybackPosition } from '@/components'
import { Control, ThemedTextV2, useDesignTokens } from '@/design'
import { BeatFileStore, ensureBundledBeatsOnDisk, withBundledBeats } from '@/playback'

const ACTIONS: Record<string, () => unknown> = {
  async 'Load the built-in beat'() {
    await ensureBundledBeatsOnDisk()
    const tracks = withBundledBeats([]).map(beat => ({
      ...beat,
      uri: BeatFileStore.getBeatPath(beat.beatId),
    })) as never
    playbackActions.setQueue(tracks, { autoPlay: true })
  },
  'Play or pause': playbackActions.togglePlayPause,
  'Next beat': playbackActions.next,
  'Back 1 bar': () => playbackActions.seekByBars(-1),
  'Forward 8 bars': () => playbackActions.seekByBars(8),
  Loopback: playbackActions.toggleLoopback,
}

/** Plain buttons for everything that plays. */
export function SoundBench() {
  const bar = usePlayback(state => state.currentBarInt)
  const beat = usePlayback(state => state.currentBeatInt)
  const playbackState = usePlayback(state => state.playbackState)
  const { positionMs } = usePlaybackPosition()
  const { surface } = useDesignTokens()
  return (
    <View style={styles.bench}>
      <ThemedTextV2
        role="status"
        size="md"
      >{`${playbackState} bar ${bar ?? '—'} beat ${beat ?? '—'} ${(positionMs / 1000).toFixed(1)} s`}</ThemedTextV2>
      {Object.entries(ACTIONS).map(([name, run]) => (
        <Control
          key={name}
          onPress={() => void run()}
          style={[styles.button, { backgroundColor: surface.chipInactive }]}
        >
          <ThemedTextV2>{name}</ThemedTextV2>
        </Control>
      ))}
    </View>
  )
}

const styles = StyleSheet.create({
  bench: { flexDirection: 'row', flexWrap: 'wrap', gap: 8, paddingVertical: 12 },
  button: { padding: 12, borderRadius: 12 },
})
