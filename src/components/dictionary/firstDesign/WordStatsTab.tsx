import { StyleSheet, View } from 'react-native'
import { ThemedSurface, ThemedText, useTheme } from '@/design'
import type { WordInfoAnswer } from '../lookup/useWordDetails'
import {
  factsOf,
  type RhymeBreakdown,
  rowsOfStats,
  UNKNOWN_SOUND,
  type WordStats,
} from '../lookup/wordDetails'
import { WordInfoNotice } from '../WordInfoNotice'
import { PhonemeRow } from './PhonemeRow'
import { Section, WordDetails } from './WordDetails'

interface Props {
  stats: WordStats
  info: WordInfoAnswer
  breakdown: RhymeBreakdown | null
}

export function WordStatsTab({ stats, info, breakdown }: Props) {
  const { borderWidth, colors, spacing } = useTheme()
  return (
    <WordDetails>
      <Section title="Word Stats">
        <ThemedSurface elevated radius="lg" style={{ paddingHorizontal: spacing.xl }}>
          {rowsOfStats(stats, info.offline).map(([label, value], index) => (
            <View
              key={label}
              style={[
                styles.row,
                { gap: spacing.xl, paddingVertical: spacing.lg },
                index > 0 && { borderTopWidth: borderWidth.thin, borderTopColor: colors.border.primary },
              ]}
            >
              <ThemedText variant="muted" font="body">
                {label}
              </ThemedText>
              <ThemedText font="body" weight="semibold" style={styles.value}>
                {value}
              </ThemedText>
            </View>
          ))}
        </ThemedSurface>
        {!stats.known && (
          <ThemedText variant="muted" font="body" size="sm">
            {UNKNOWN_SOUND}
          </ThemedText>
        )}
        {info.hasFailed && <WordInfoNotice {...info} />}
      </Section>
      {breakdown && <Breakdown {...breakdown} />}
    </WordDetails>
  )
}

function Breakdown(breakdown: RhymeBreakdown) {
  const { spacing } = useTheme()
  const { examples } = breakdown
  return (
    <Section title="Rhyme Breakdown">
      <PhonemeRow {...breakdown} />
      <View style={[styles.facts, { gap: spacing.lg }]}>
        {factsOf(breakdown).map(fact => (
          <ThemedText key={fact} variant="muted" font="body" size="sm">
            {fact}
          </ThemedText>
        ))}
      </View>
      {examples.length > 0 && (
        <ThemedText variant="secondary" font="body" weight="semibold">
          Why these rhyme
        </ThemedText>
      )}
      {examples.map(example => (
        <PhonemeRow key={example.word} label={example.word} {...example} />
      ))}
    </Section>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row' },
  value: { flex: 1, textAlign: 'right' },
  facts: { flexDirection: 'row', flexWrap: 'wrap' },
})
