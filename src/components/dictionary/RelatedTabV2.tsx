/*
 * Lists a word's related words in the titled sections that thesaurusOf derives from its entry. A
 * section without words shows its own text instead.
 */
import { StyleSheet } from 'react-native'
import { type Box, spacing, ThemedTextV2, Toolbar } from '@/design'
import type { WordInfo } from '@/words'
import { thesaurusOf } from './lookup/wordSenses'
import { Section, WordChip, WordDetailsV2 } from './WordDetailsV2'

interface Props {
  offline: WordInfo
  onWordPress: (word: string, anchor: Box) => void
}

/**
 * A pressed chip reports its word and its place on the screen, so that the caller can put a popup
 * there. Words are keys and must not repeat within a section.
 */
export function RelatedTabV2({ offline, onWordPress }: Props) {
  return (
    <WordDetailsV2>
      {thesaurusOf(offline).map(({ title, words, empty }) => (
        <Section key={title} title={title}>
          {words.length ? (
            <Toolbar label={title} style={styles.words}>
              {words.map(word => (
                <WordChip key={word} word={word} onPress={onWordPress} />
              ))}
            </Toolbar>
          ) : (
            <ThemedTextV2 variant="secondary" size="md">
              {empty}
            </ThemedTextV2>
          )}
        </Section>
      ))}
    </WordDetailsV2>
  )
}

const styles = StyleSheet.create({ words: { flexDirection: 'row', flexWrap: 'wrap', gap: spacing.md } })
