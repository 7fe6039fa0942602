/*
 * Shows the play button, the running position, the bar and beat, and the elapsed and total time.
 * Most of it follows the published playback state; Playhead alone also asks the player directly on
 * a timer, for a finer reading. While another track is loaded, the numbers fall back to zero and
 * the bar and beat to null, so foreign music is never shown as the preview's.
 */
import { useEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { formatMs } from '@/components/fields'
import { usePlayback } from '@/components/playback'
import { BeatBarIndicator, formatTime } from '@/components/player'
import { Control, spacing, ThemedText, useTheme } from '@/design'
import { clock } from '@/platform/clock'
import { PlaybackManager } from '@/playback'
import type { BeatPreview } from './useBeatPreview'

/**
 * Ten readings a second while playing.
 */
const READ_EVERY_MS = 100

/** Play and pause, and where the sound stands: in hundredths, in bars and in all. */
export function Transport({ preview }: { preview: BeatPreview }) {
  const { isCurrent, isPlaying, hasSound, playOrPause } = preview
  const { interactive } = useTheme().colors
  const bar = usePlayback(state => state.currentBarInt)
  const beat = usePlayback(state => state.currentBeatInt)
  const positionMs = usePlayback(state => state.positionMs)
  const durationMs = usePlayback(state => state.durationMs)
  // Both are zeroed together, giving a plain start for a sound that is not loaded. The division by
  // 1000 further down turns them into the seconds that formatTime is given.
  const [position, duration] = isCurrent ? [positionMs, durationMs] : [0, 0]
  return (
    <View style={styles.row}>
      <Control
        label={isPlaying ? 'Pause preview' : 'Play preview'}
        disabled={!hasSound}
        onPress={playOrPause}
        style={({ pressed }) => [
          styles.play,
          { backgroundColor: interactive.buttonCta, opacity: hasSound ? (pressed ? 0.8 : 1) : 0.5 },
        ]}
      >
        <ThemedText size="xl" style={{ color: interactive.buttonCtaText }}>
          {isPlaying ? '❚❚' : '▶'}
        </ThemedText>
      </Control>
      <View style={styles.times}>
        <Playhead isCurrent={isCurrent} isPlaying={isPlaying} publishedMs={positionMs} />
        <BeatBarIndicator currentBarInt={isCurrent ? bar : null} currentBeatInt={isCurrent ? beat : null} />
      </View>
      <ThemedText variant="secondary" font="body" size="md" style={styles.digits}>
        {formatTime(position / 1000)} / {formatTime(duration / 1000)}
      </ThemedText>
    </View>
  )
}

interface PlayheadProps {
  isCurrent: boolean
  isPlaying: boolean
  publishedMs: number
}

/**
 * Keeps its own state, so the frequent readings redraw this text and not the whole transport.
 */
function Playhead({ isCurrent, isPlaying, publishedMs }: PlayheadProps) {
  const [readMs, setReadMs] = useState(0)
  // biome-ignore lint/correctness/useExhaustiveDependencies: a published position is news while nothing plays
  useEffect(() => {
    // No reading is taken from a foreign track. An older readMs may remain, which is why the text
    // below checks isCurrent again.
    if (!isCurrent) return
    const read = () => setReadMs(PlaybackManager.getPositionMs())
    // Reads at once, since a paused sound has no timer. A seek during a pause arrives as a new
    // publishedMs, which runs the effect again and brings the text up to date.
    read()
    // What clock.every returns becomes the effect's cleanup, so each rerun ends the former timer
    // before another starts.
    return isPlaying ? clock.every(READ_EVERY_MS, read) : undefined
  }, [isCurrent, isPlaying, publishedMs])
  return (
    <ThemedText font="body" weight="bold" size="3xl" style={styles.digits}>
      {formatMs(isCurrent ? readMs : 0)}
    </ThemedText>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: spacing.xxl },
  play: { width: 52, height: 52, borderRadius: 26, alignItems: 'center', justifyContent: 'center' },
  times: { flex: 1 },
  digits: { fontVariant: ['tabular-nums'] },
})
