/*
 * Explains how a word rhymes: its sounds and some facts on one card, then example words with their
 * own sounds on a second. Both cards draw sounds through PhonemeRowV2, so the highlighted parts
 * can be compared by eye.
 */
import { StyleSheet, View } from 'react-native'
import { CardSurfaceV2, spacing, ThemedTextV2 } from '@/design'
import { factsOf, type RhymeBreakdown } from './lookup/wordDetails'
import { PhonemeRowV2 } from './PhonemeRowV2'
import { PromptV2 } from './PromptV2'
import { Section, WordDetailsV2 } from './WordDetailsV2'

export function RhymeBreakdownTabV2({ breakdown }: { breakdown: RhymeBreakdown | null }) {
  // Null stands for a word that cannot be broken down, and the prompt replaces both sections.
  if (!breakdown) return <PromptV2>No rhyme breakdown available for this word.</PromptV2>
  // With no examples the second section is left out altogether, heading included.
  const { examples } = breakdown
  return (
    <WordDetailsV2>
      <Section title="Rhyme Breakdown">
        <CardSurfaceV2 style={styles.card}>
          <PhonemeRowV2 {...breakdown} />
          <View style={styles.facts}>
            {factsOf(breakdown).map(fact => (
              <ThemedTextV2 key={fact} variant="secondary" size="body">
                {fact}
              </ThemedTextV2>
            ))}
          </View>
        </CardSurfaceV2>
      </Section>
      {examples.length > 0 && (
        <Section title="Why these rhyme">
          <CardSurfaceV2 style={styles.card}>
            {examples.map(example => (
              <View key={example.word} style={styles.example}>
                <ThemedTextV2 verbatim font="display" weight="semibold" size="md" style={styles.word}>
                  {example.word}
                </ThemedTextV2>
                <PhonemeRowV2 {...example} />
              </View>
            ))}
          </CardSurfaceV2>
        </Section>
      )}
    </WordDetailsV2>
  )
}

/**
 * Capitals are a matter of style only; the word in the data, which is also the key, stays as it
 * is.
 */
const styles = StyleSheet.create({
  card: { gap: spacing.xxl },
  facts: { flexDirection: 'row', flexWrap: 'wrap', columnGap: spacing.xxl, rowGap: spacing.xs },
  example: { gap: spacing.sm },
  word: { textTransform: 'capitalize' },
})
