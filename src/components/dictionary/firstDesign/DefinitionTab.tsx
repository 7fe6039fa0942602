/*
 * Shows a word's definitions grouped by part of speech, each with its example sentence in quotes
 * where there is one. A word without definitions gets a prompt in place of the whole page.
 */
import { View } from 'react-native'
import { ThemedText, useThemedStyles } from '@/design'
import type { WordInfo } from '@/words'
import { groupDefs, POS_LABEL } from '../lookup/wordSenses'
import { Prompt } from './Prompt'
import { Section, WordDetails } from './WordDetails'
import { createWordDetailStyles } from './wordDetailStyles'

/**
 * The styles hook runs before the early return, so the order of hooks is the same with and without
 * definitions. Numbering starts again in each group: two senses in the first and one in the second
 * read 1., 2. and then 1. The definition text is the key, so it must not occur twice within a
 * group.
 */
export function DefinitionTab({ offline }: { offline: WordInfo }) {
  const styles = useThemedStyles(createWordDetailStyles)
  if (offline.defs.length === 0) return <Prompt>No definitions found for this word.</Prompt>
  return (
    <WordDetails>
      <Section title="Definitions">
        {groupDefs(offline.defs).map(({ pos, items }) => (
          <View key={pos} style={styles.section}>
            <ThemedText font="body" weight="semiboldItalic" size="lg" style={styles.accent}>
              {POS_LABEL[pos]}
            </ThemedText>
            {items.map(({ def, ex }, index) => (
              <View key={def} style={styles.senses}>
                <ThemedText variant="muted" font="body" size="lg">
                  {`${index + 1}.`}
                </ThemedText>
                <View style={styles.sense}>
                  <ThemedText font="body" size="lg">
                    {def}
                  </ThemedText>
                  {ex && <ThemedText variant="muted" font="body" weight="italic">{`“${ex}”`}</ThemedText>}
                </View>
              </View>
            ))}
          </View>
        ))}
      </Section>
    </WordDetails>
  )
}
