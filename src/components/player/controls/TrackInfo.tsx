import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { ThemedText } from '@/design'
import { formatBeatGenres, formatBeatMoods } from '@/game'
import type { Track } from '@/playback'
import { artistOf, tempoOf, titleOf } from '../trackText'

interface TrackInfoProps {
  currentTrack: Track
  /** Of the beat clock, for tracks that name no tempo. */
  bpm?: number | null
  /** In two lines, with tempo and genres or without, or in one. */
  layout?: 'full' | 'compact' | 'inline' | 'single-line'
  style?: StyleProp<ViewStyle>
}

/** Title and artist, as the first design's players show them. */
export function TrackInfo({ currentTrack, bpm = null, layout = 'full', style }: TrackInfoProps) {
  const title = titleOf(currentTrack)
  const artist = artistOf(currentTrack)
  const hasArtist = artist !== '—'
  if (layout === 'full') {
    const genres = formatBeatGenres(currentTrack) || currentTrack.genre || '—'
    const tags = [genres, formatBeatMoods(currentTrack)].filter(Boolean).join('/')
    return (
      <View style={style}>
        <View style={styles.line}>
          <ThemedText verbatim font="heading" size="md" numberOfLines={1} style={styles.left}>
            {title}
          </ThemedText>
          <Fact>{tempoOf(currentTrack, bpm)}</Fact>
        </View>
        <View style={styles.line}>
          <ThemedText
            verbatim
            variant="secondary"
            font="body"
            size="sm"
            numberOfLines={1}
            style={styles.left}
          >
            {artist}
          </ThemedText>
          <Fact>{tags}</Fact>
        </View>
      </View>
    )
  }
  if (layout === 'compact') {
    return (
      <View style={style}>
        <ThemedText verbatim font="heading" weight="semibold" size="md" numberOfLines={1}>
          {title}
        </ThemedText>
        <ThemedText verbatim variant="muted" font="body" size="sm" numberOfLines={1}>
          {artist}
        </ThemedText>
      </View>
    )
  }
  return (
    <View style={style}>
      <ThemedText verbatim font="body" size="sm" numberOfLines={1}>
        {title}
        {hasArtist && layout === 'single-line' && ` - ${artist}`}
        {hasArtist && layout === 'inline' && <ThemedText variant="muted">{`  ${artist}`}</ThemedText>}
      </ThemedText>
    </View>
  )
}

const Fact = ({ children }: { children: string }) => (
  <ThemedText variant="secondary" font="body" size="sm" numberOfLines={1} style={styles.right}>
    {children}
  </ThemedText>
)

const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  left: { flex: 1, minWidth: 0 },
  right: { flexShrink: 1 },
})
