/*
 * Shows a word's facts as labelled rows on a card, with notes underneath when the sound is unknown
 * or the word information failed to load. The rows are built from stats and whatever info.offline
 * holds at the time, so the card is there before the information is, and also without it.
 */
import { StyleSheet, View } from 'react-native'
import { CardSurfaceV2, spacing, ThemedTextV2, useDesignTokens } from '@/design'
import type { WordInfoAnswer } from './lookup/useWordDetails'
import { rowsOfStats, UNKNOWN_SOUND, type WordStats } from './lookup/wordDetails'
import { Section, WordDetailsV2 } from './WordDetailsV2'
import { WordInfoNotice } from './WordInfoNotice'

interface Props {
  stats: WordStats
  info: WordInfoAnswer
}

/**
 * The notice is mounted only after a failure, so mere waiting shows nothing here, and a failure
 * leaves the rows standing with the retry button below them. Labels serve as keys and must differ
 * from row to row.
 */
export function WordStatsTabV2({ stats, info }: Props) {
  const { surface } = useDesignTokens()
  return (
    <WordDetailsV2>
      <Section title="Word Stats">
        <CardSurfaceV2 style={styles.card}>
          {rowsOfStats(stats, info.offline).map(([label, value], index) => (
            <View
              key={label}
              style={[styles.row, index > 0 && { borderTopWidth: 1, borderTopColor: surface.cardBorder }]}
            >
              <ThemedTextV2 variant="secondary" size="md">
                {label}
              </ThemedTextV2>
              <ThemedTextV2 font="display" weight="semibold" size="md" style={styles.value}>
                {value}
              </ThemedTextV2>
            </View>
          ))}
        </CardSurfaceV2>
        {!stats.known && (
          <ThemedTextV2 variant="secondary" size="body">
            {UNKNOWN_SOUND}
          </ThemedTextV2>
        )}
        {info.hasFailed && <WordInfoNotice {...info} />}
      </Section>
    </WordDetailsV2>
  )
}

/**
 * The card gives up its vertical padding because each row brings 14 of its own.
 */
const styles = StyleSheet.create({
  card: { paddingVertical: 0 },
  row: { flexDirection: 'row', justifyContent: 'space-between', gap: spacing.xxl, paddingVertical: 14 },
  value: { flexShrink: 1, textAlign: 'right' },
})
