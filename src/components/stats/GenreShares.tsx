/*
 * Draws a ring of genre shares with a legend beside it. Both go through `shares` in the same order
 * and take their colours by index from one array, so a swatch matches its arc. Each arc is a whole
 * circle whose dash pattern shows only its share, turned to where the previous one ends.
 */
import { StyleSheet, View } from 'react-native'
import Svg, { Circle } from 'react-native-svg'
import { asColored, CardSurfaceV2, ThemedTextV2, useDesignTokens } from '@/design'
import { type GenreShare, OTHER_GENRES } from './summary'

const SIZE = 120
/**
 * The stroke of 24 lies half outside the radius, so the ring reaches 48 + 12 = 60, exactly half of
 * `SIZE`. A larger radius or stroke would be clipped.
 */
const RADIUS = 48
/**
 * The circumference, about 301.6: the dash length of a share of 1.
 */
const AROUND = 2 * Math.PI * RADIUS

function useColors(shares: readonly GenreShare[]): string[] {
  const { cta, rhyme, text } = useDesignTokens()
  const colors = [cta.accentBright, rhyme.orange.block, rhyme.blue.block, rhyme.green.block]
  // Colours go by position. The collected rest, and any genre after the fourth, turns grey instead
  // of leaving the stroke undefined.
  return shares.map(
    ({ label }, index) => (label === OTHER_GENRES ? text.inactive : colors[index]) ?? text.inactive,
  )
}

export function GenreShares({ shares }: { shares: readonly GenreShare[] }) {
  const colors = useColors(shares)
  // Adds up the shares before this one, as fractions of 1. With 0.5, 0.3 and 0.2 the third starts
  // at 0.8, is rotated by 288 - 90 = 198 degrees and has a dash of about 60.
  const startOf = (index: number) => shares.slice(0, index).reduce((sum, { share }) => sum + share, 0)
  return (
    <CardSurfaceV2 style={styles.card}>
      <View aria-hidden>
        <Svg width={SIZE} height={SIZE}>
          {shares.map(({ label, share }, index) => (
            <Circle
              key={label}
              cx={SIZE / 2}
              cy={SIZE / 2}
              r={RADIUS}
              fill="none"
              stroke={colors[index]}
              strokeWidth={24}
              strokeDasharray={`${share * AROUND} ${AROUND}`}
              // A ring begins on the right; ours at twelve o'clock.
              transform={`rotate(${360 * startOf(index) - 90} ${SIZE / 2} ${SIZE / 2})`}
            />
          ))}
        </Svg>
      </View>
      <View style={styles.legend}>
        {shares.map(({ label, percent }, index) => (
          <View key={label} style={styles.row}>
            <View {...asColored} style={[styles.swatch, { backgroundColor: colors[index] }]} />
            <ThemedTextV2 size="md" numberOfLines={1} style={styles.label}>
              {label}
            </ThemedTextV2>
            <ThemedTextV2 weight="bold" size="md">
              {percent}%
            </ThemedTextV2>
          </View>
        ))}
      </View>
    </CardSurfaceV2>
  )
}

const styles = StyleSheet.create({
  card: { flexDirection: 'row', alignItems: 'center', gap: 20 },
  legend: { flex: 1, gap: 8 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  swatch: { width: 10, height: 10, borderRadius: 2 },
  label: { flex: 1 },
})
