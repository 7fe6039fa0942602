/*
 * Shows the current and the longest streak above a map of the last 28 days. Everything is derived
 * from the `stats` passed in and, for the map, the present time; the card keeps no state.
 */
import { StyleSheet, View } from 'react-native'
import { asColored, CardSurfaceV2, ThemedTextV2, useDesignTokens } from '@/design'
import type { StatsSnapshot } from '@/game'
import { heatDaysOf } from './summary'

/**
 * Only 1 is singular, so a streak of 0 reads "0 days".
 */
const days = (count: number) => (count === 1 ? 'day' : 'days')

export function StreakCard({ stats }: { stats: StatsSnapshot }) {
  const { cta } = useDesignTokens()
  const { currentStreak, longestStreak } = stats
  return (
    <CardSurfaceV2 style={styles.card}>
      <View style={styles.row}>
        <View>
          <Kicker>Current Streak</Kicker>
          <View style={styles.baseline}>
            <ThemedTextV2 font="display" weight="bold" size="hero" style={{ color: cta.accentBright }}>
              {currentStreak}
            </ThemedTextV2>
            <ThemedTextV2 font="display" weight="semibold" size="md">
              {days(currentStreak)} 🔥
            </ThemedTextV2>
          </View>
        </View>
        <View style={styles.right}>
          <Kicker>Longest</Kicker>
          <ThemedTextV2 font="display" weight="bold" size="lg" style={styles.longest}>
            {longestStreak} {days(longestStreak)} 🏆
          </ThemedTextV2>
        </View>
      </View>
      <HeatMap stats={stats} />
    </CardSurfaceV2>
  )
}

function Kicker({ children }: { children: string }) {
  return (
    <ThemedTextV2 variant="secondary" size="caption" style={styles.kicker}>
      {children}
    </ThemedTextV2>
  )
}

/**
 * Draws four rows of seven squares, in the order in which `heatDaysOf` returns the days.
 */
function HeatMap({ stats }: { stats: StatsSnapshot }) {
  const { cta, grid } = useDesignTokens()
  // The clock is read while rendering, so after midnight the map moves on with the next render,
  // not by itself.
  const heatDays = heatDaysOf(stats, Date.now())
  // The squares tell played from unplayed by colour alone. The map is therefore one image to a
  // screen reader, and this count goes into its label.
  const played = heatDays.filter(({ isPlayed }) => isPlayed).length
  // The four starts cut the days into 0–6, 7–13, 14–20 and 21–27. The number 28 is also written
  // out in the label and the caption, so another period means changing all three.
  return (
    <>
      <View accessible role="img" aria-label={`Played on ${played} of the last 28 days`} style={styles.map}>
        {[0, 7, 14, 21].map(start => (
          <View key={start} style={styles.week}>
            {heatDays.slice(start, start + 7).map(({ day, isPlayed }) => (
              <View
                {...asColored}
                key={day}
                style={[
                  styles.day,
                  { backgroundColor: isPlayed ? cta.accentBright : grid.cellEmptyBackground },
                ]}
              />
            ))}
          </View>
        ))}
      </View>
      <ThemedTextV2 variant="secondary" size="caption" style={styles.caption}>
        LAST 28 DAYS
      </ThemedTextV2>
    </>
  )
}

/**
 * `row` wraps, so the longest streak drops below the current one when both do not fit. A `day`
 * takes a seventh of the week's width and `aspectRatio` makes its height follow: at the full 420,
 * less six gaps of 4, about 56.6 each way.
 */
const styles = StyleSheet.create({
  card: { gap: 12 },
  row: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between', gap: 12 },
  baseline: { flexDirection: 'row', alignItems: 'baseline', gap: 6 },
  right: { alignItems: 'flex-end' },
  longest: { marginTop: 8 },
  kicker: { textTransform: 'uppercase', letterSpacing: 1 },
  map: { gap: 4, width: '100%', maxWidth: 420, alignSelf: 'center' },
  week: { flexDirection: 'row', gap: 4 },
  day: { flex: 1, aspectRatio: 1, borderRadius: 4 },
  caption: { letterSpacing: 1.2, textAlign: 'center' },
})
