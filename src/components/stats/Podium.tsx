/*
 * Draws a bar for each beat, as high as its plays compared with the first beat's. The beats must
 * come most played first, because the first sets the scale and the position gives both the number
 * and the colour. `find` adds title and artist, with the id standing in for a missing title.
 */
import { StyleSheet, View } from 'react-native'
import { counted } from '@/core'
import { ThemedTextV2, useDesignTokens, V2Gradient } from '@/design'
import type { TopBeatsProps } from './summary'

const PLACES = ['gold', 'silver', 'bronze'] as const
/**
 * The height at no plays, which leaves room for the two texts in the bar. With 20, 10 and 5 plays
 * the bars are 120, 83 and 64.5 high.
 */
const LOWEST = 46
const HIGHEST = 120

/** The winner stands in the middle. */
export function Podium({ beats, find }: TopBeatsProps) {
  const { podium } = useDesignTokens()
  // `||` also replaces a count of 0, which would otherwise make the height 0 / 0.
  const most = beats[0]?.playCount || 1
  // Three beats stand as second, first, third from left to right; one or two keep their order.
  const places = beats.length === 3 ? [1, 0, 2] : beats.map((_, index) => index)
  return (
    <View style={styles.row}>
      {places.map(index => {
        const { beatId, playCount } = beats[index] ?? { beatId: '', playCount: 0 }
        // Without a title the artist line below holds a space, so that it keeps its height.
        const beat = find(beatId)
        const place = PLACES[index] ?? 'bronze'
        const color = podium.text[place]
        return (
          <View key={beatId} style={styles.column}>
            <ThemedTextV2 weight="bold" numberOfLines={1} style={styles.name}>
              {beat?.beatTitle || beatId}
            </ThemedTextV2>
            <ThemedTextV2 variant="secondary" size="caption" numberOfLines={1} style={styles.name}>
              {beat?.beatTitle ? beat.beatArtist : ' '}
            </ThemedTextV2>
            <View style={[styles.bar, { height: LOWEST + (HIGHEST - LOWEST) * (playCount / most) }]}>
              <V2Gradient css={podium[place]} style={[StyleSheet.absoluteFill, styles.round]} />
              <ThemedTextV2 font="display" weight="bold" size="lg" style={{ color }}>
                {index + 1}
              </ThemedTextV2>
              <ThemedTextV2 weight="semibold" size="caption" style={{ color }}>
                {counted(playCount, 'play')}
              </ThemedTextV2>
            </View>
          </View>
        )
      })}
    </View>
  )
}

const round = { borderTopLeftRadius: 8, borderTopRightRadius: 8 }
/**
 * `flex-end` puts the bars on one floor; their tops show the difference.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'flex-end', justifyContent: 'center', gap: 8 },
  column: { flex: 1, maxWidth: 110 },
  name: { textAlign: 'center' },
  bar: { alignItems: 'center', justifyContent: 'center', marginTop: 6 },
  round,
})
