/*
 * Draws the player's statistics as one column: counts and streaks first, then the most played
 * beats. The numbers and the lookup of beats come from useStats, and nothing is kept in state
 * here. The rows are drawn from whatever stats hold even before loading is done, with a notice
 * above them until then. Both blocks pass plain strings to Row, which does the layout.
 */
import { StyleSheet, View } from 'react-native'
import { italicFace, ThemedText, useTheme } from '@/design'
import { useStats } from '../useStats'

const MEDALS = ['🥇', '🥈', '🥉']

/** The first design's statistics. */
export function StatsView() {
  const { stats, isLoaded, find } = useStats()
  // The labels double as React keys below, so no two rows may share one. Values are a mix of
  // numbers and finished strings, hence the String() at the row.
  const overview = [
    ['Total Bars Played:', stats.totalBarsPlayed],
    ['Bars Today:', stats.todayBarsPlayed],
    ['Current Streak:', `${stats.currentStreak} days 🔥`],
    ['Longest Streak:', `${stats.longestStreak} days 🏆`],
  ] as const
  return (
    <View style={styles.column}>
      {!isLoaded && (
        <ThemedText variant="muted" font="body" style={styles.centred}>
          Loading stats...
        </ThemedText>
      )}
      <Heading>📊 Overview</Heading>
      {overview.map(([label, value]) => (
        <Row key={label} label={label} value={String(value)} />
      ))}
      <Heading>🎵 Top 3 Most Played Beats</Heading>
      {stats.topBeats.map(({ beatId, playCount }, index) => {
        const beat = find(beatId)
        // Both fallbacks keep the row readable: an entry past the third repeats the last medal,
        // and a beat that find doesn't know appears under its id.
        const name = `${MEDALS[index] ?? MEDALS[2]} ${beat?.beatTitle ?? beatId}`
        // For an unknown beat the artist is undefined, and Row then leaves out its second line.
        return <Row key={beatId} label={name} below={beat?.beatArtist} value={`${playCount} plays`} />
      })}
      {stats.topBeats.length === 0 && (
        <ThemedText variant="muted" font="body" style={styles.none}>
          No beats played yet (play a beat for 2+ bars)
        </ThemedText>
      )}
    </View>
  )
}

const Heading = ({ children }: { children: string }) => (
  <ThemedText role="heading" aria-level={2} font="heading" size="lg" style={styles.heading}>
    {children}
  </ThemedText>
)

function Row({ label, below, value }: { label: string; below?: string; value: string }) {
  const { colors } = useTheme()
  return (
    <View style={styles.row}>
      <View style={styles.label}>
        <ThemedText font="body" size="md">
          {label}
        </ThemedText>
        {below ? (
          <ThemedText variant="muted" font="body" size="sm" style={styles.below}>
            {below}
          </ThemedText>
        ) : null}
      </View>
      <ThemedText font="body" weight="bold" size="md" style={{ color: colors.interactive.buttonCta }}>
        {value}
      </ThemedText>
    </View>
  )
}

const styles = StyleSheet.create({
  column: { gap: 10, width: '100%' },
  centred: { textAlign: 'center' },
  heading: { marginTop: 12 },
  row: { flexDirection: 'row', justifyContent: 'space-between', alignItems: 'center', gap: 12 },
  label: { flexShrink: 1 },
  below: { paddingLeft: 24 },
  none: { fontFamily: italicFace },
})
