/*
 * Puts the statistics page together: the streak first, then totals, top beats and genres.
 * `useStats` is called once and its `stats` and `find` are handed down, so all cards work from the
 * same data. The lower cards join after the first paint.
 */
import { startTransition, useEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { CardSurfaceV2, ThemedTextV2 } from '@/design'
import { mostPlayedFirst } from '@/game'
import { painted } from '@/platform/clock'
import { GenreShares } from './GenreShares'
import { MetricRow } from './MetricRow'
import { StreakCard } from './StreakCard'
import { genreSharesOf } from './summary'
import { TopBeats } from './TopBeats'
import { useStats } from './useStats'

/** What the player has done so far. */
export function StatsViewV2() {
  // The cards do not wait for `isLoaded`; until then a status line stands above them.
  const { stats, isLoaded, find } = useStats()
  return (
    <View style={styles.column}>
      {!isLoaded && (
        <ThemedTextV2 variant="secondary" role="status" style={styles.loading}>
          Loading stats…
        </ThemedTextV2>
      )}
      <StreakCard stats={stats} />
      <LowerCards stats={stats} find={find} />
    </View>
  )
}

function LowerCards({ stats, find }: Pick<ReturnType<typeof useStats>, 'stats' | 'find'>) {
  // False on the first render, so the sums and lists below cost nothing before the paint. The
  // transition then lets React interrupt that larger render for more urgent work.
  const [isPainted, setPainted] = useState(false)
  // The first card does not wait for these.
  useEffect(() => void painted().then(() => startTransition(() => setPainted(true))), [])
  // Has to stay below the hooks, which must run on each render.
  if (!isPainted) return null
  // An empty result drops the genre section with its heading, whereas `TopBeats` keeps its place
  // and shows a text of its own.
  const genres = genreSharesOf(stats, find)
  // `toLocaleString` groups digits the local way: 12345 reads 12,345 in American English.
  const totals = [
    { label: 'Total Bars', value: stats.totalBarsPlayed.toLocaleString() },
    { label: 'Days Played', value: stats.totalDaysPlayed.toLocaleString() },
    { label: 'Games', value: stats.gamesCompleted.toLocaleString() },
  ]
  return (
    <>
      <SectionLabel>TOTALS</SectionLabel>
      <CardSurfaceV2 style={styles.totals}>
        <MetricRow metrics={totals} />
      </CardSurfaceV2>
      <SectionLabel>TOP PLAYED BEATS</SectionLabel>
      <TopBeats beats={mostPlayedFirst(stats.beatPlayCounts)} find={find} />
      {genres.length > 0 && (
        <>
          <SectionLabel>FAVORITE GENRES</SectionLabel>
          <GenreShares shares={genres} />
        </>
      )}
    </>
  )
}

/**
 * A real heading at level 2, so that screen readers can jump between the sections.
 */
function SectionLabel({ children }: { children: string }) {
  return (
    <ThemedTextV2 role="heading" aria-level={2} variant="secondary" weight="bold" style={styles.section}>
      {children}
    </ThemedTextV2>
  )
}

const styles = StyleSheet.create({
  column: { gap: 12, width: '100%' },
  loading: { textAlign: 'center' },
  totals: { paddingHorizontal: 0 },
  section: { letterSpacing: 1.5, paddingLeft: 6, marginTop: 8 },
})
