import { StyleSheet, View } from 'react-native'
import { playbackActions, useCurrentTrack, useIsOn, usePlayback } from '@/components/playback'
import { ArtistImage, formatTime } from '@/components/player'
import { factLine, unawaited } from '@/core'
import {
  AppIcon,
  Control,
  fontFace,
  fontSizes,
  italicFace,
  radii,
  rgbaOf,
  spacing,
  ThemedTextV2,
  useDesignTokens,
  useMs,
  usePreference,
} from '@/design'
import { formatBeatGenres } from '@/game'
import type { Track } from '@/playback'
import { MarqueeBlock } from './MarqueeBlock'

interface Props {
  /** Called by a tap on the beat. */
  onOpenBeatLibrary: () => void
  /** Leaves the look of a card to the owner. */
  bare?: boolean
}

/** "16 bars", or the beat's own length. */
function lengthOf(track: Track, beatDuration: string, durationMs: number): string | null {
  if (beatDuration !== 'full') return `${Number.parseInt(beatDuration, 10)} bars`
  const length = Number(track.beatEndMs || track.beatEnd || durationMs)
  return length > 0 && Number.isFinite(length) ? formatTime(Math.round(length / 1000)) : null
}

/** The beat of the next game, and the way to another one. */
export function PlayMenuInlinePlayer({ onOpenBeatLibrary, bare = false }: Props) {
  const { surface } = useDesignTokens()
  const track = useCurrentTrack()
  const look = !bare && [styles.card, { backgroundColor: surface.chipInactive }]
  if (track) return <BeatRow track={track} onPress={onOpenBeatLibrary} style={look} />
  return (
    <Control onPress={onOpenBeatLibrary} style={[styles.empty, look]}>
      <ThemedTextV2 variant="secondary" size="md" style={styles.emptyText}>
        No beat selected. Tap to select a beat.
      </ThemedTextV2>
    </Control>
  )
}

interface BeatRowProps {
  track: Track
  onPress: () => void
  style: React.ComponentProps<typeof View>['style']
}

function BeatRow({ track, onPress, style }: BeatRowProps) {
  const ms = useMs()
  const { text } = useDesignTokens()
  const isPlaying = useIsOn()
  const bpm = usePlayback(state => state.bpm) || track.beatBpm
  const durationMs = usePlayback(state => state.durationMs)
  const length = lengthOf(track, usePreference('game', 'beatDuration'), durationMs)
  const artist = track.beatArtist || track.artist
  const small = { fontSize: fontSizes.caption, color: rgbaOf(text.primary, 0.8) }
  const lines = [
    {
      text: track.beatTitle || track.title || '—',
      style: { fontFamily: fontFace('display', 'semibold'), fontSize: fontSizes.md },
    },
    { text: factLine(artist, formatBeatGenres(track)), style: small },
    { text: factLine(bpm ? `${bpm} BPM` : null, length), style: small },
  ]
  return (
    <View style={[styles.row, { maxWidth: ms(340) }, style]}>
      <Control
        gap={{ x: spacing.xl }}
        onPress={onPress}
        style={({ pressed }) => [styles.beat, { opacity: pressed ? 0.7 : 1 }]}
      >
        <ArtistImage beatId={track.beatId} artistName={artist} size={ms(52)} />
        <View style={styles.text}>
          <MarqueeBlock lines={lines.filter(line => line.text)} />
        </View>
      </Control>
      <Transport icon="chevronLeft" label="Previous beat" act={() => playbackActions.previous(true)} />
      <Transport
        icon={isPlaying ? 'pause' : 'playArrow'}
        label={isPlaying ? 'Pause the beat' : 'Play the beat'}
        act={isPlaying ? playbackActions.pause : playbackActions.play}
      />
      <Transport icon="chevronRight" label="Next beat" isLast act={() => playbackActions.next(true)} />
    </View>
  )
}

interface TransportProps {
  icon: 'chevronLeft' | 'chevronRight' | 'pause' | 'playArrow'
  label: string
  isLast?: boolean
  act: () => Promise<void>
}

function Transport({ icon, label, isLast, act }: TransportProps) {
  const { text } = useDesignTokens()
  return (
    <Control
      label={label}
      gap={{ left: spacing.xl, right: isLast ? 2 * spacing.xl : spacing.xl }}
      onPress={() => unawaited(act())}
      style={({ pressed }) => [styles.button, { backgroundColor: rgbaOf(text.primary, pressed ? 0.2 : 0.1) }]}
    >
      <AppIcon name={icon} size={20} color={text.primary} />
    </Control>
  )
}

const styles = StyleSheet.create({
  card: { borderRadius: radii.button, marginTop: spacing.md, padding: spacing.lg },
  empty: {
    minHeight: 52,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radii.cell,
    backgroundColor: 'rgba(0,0,0,0.25)',
  },
  emptyText: { fontFamily: italicFace },
  row: {
    width: '100%',
    alignSelf: 'center',
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.xl,
  },
  beat: { flex: 1, minWidth: 0, flexDirection: 'row', alignItems: 'center', gap: spacing.lg },
  text: { flex: 1, minWidth: 0 },
  button: { width: 32, height: 32, borderRadius: 16, alignItems: 'center', justifyContent: 'center' },
})
