/*
 * Shows a word's facts and, where there is a breakdown, which of its sounds rhyme and with which
 * examples. The facts come from stats and from info.offline as far as it is loaded, so they don't
 * wait for it. A failed load adds a notice with a retry below the facts and leaves the rest in
 * place.
 */
import { View } from 'react-native'
import { ThemedSurface, ThemedText, useThemedStyles } from '@/design'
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
import { Section, StatRow, WordDetails } from './WordDetails'
import { createWordDetailStyles } from './wordDetailStyles'

interface Props {
  stats: WordStats
  info: WordInfoAnswer
  breakdown: RhymeBreakdown | null
}

/**
 * A null breakdown drops the whole second section, heading included. The stats card is drawn
 * either way.
 */
export function WordStatsTab({ stats, info, breakdown }: Props) {
  const styles = useThemedStyles(createWordDetailStyles)
  return (
    <WordDetails>
      <Section title="Word Stats">
        <ThemedSurface elevated radius="lg" style={styles.stats}>
          {rowsOfStats(stats, info.offline).map(([label, value], index) => (
            <StatRow key={label} label={label} value={value} isFirst={index === 0} />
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

/**
 * The word's own sounds come first, without a label, and each example follows in the same kind of
 * row, labelled with its word so that the parts set off can be compared. Without examples their
 * heading goes too. Facts are keyed by their text and examples by their word, so neither may occur
 * twice.
 */
function Breakdown(breakdown: RhymeBreakdown) {
  const styles = useThemedStyles(createWordDetailStyles)
  const { examples } = breakdown
  return (
    <Section title="Rhyme Breakdown">
      <PhonemeRow {...breakdown} />
      <View style={styles.facts}>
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
