/*
 * Shows the thesaurus of a word, one titled section for each group that thesaurusOf returns. A
 * group with words becomes a toolbar of chips, and one without shows its own empty text.
 */
import { type Box, ThemedText, Toolbar, useThemedStyles } from '@/design'
import type { WordInfo } from '@/words'
import { thesaurusOf } from '../lookup/wordSenses'
import { Section, WordChip, WordDetails } from './WordDetails'
import { createWordDetailStyles } from './wordDetailStyles'

interface Props {
  offline: WordInfo
  onWordPress: (word: string, anchor: Box) => void
}

/**
 * Titles are keys among the sections and words are keys within one, so neither may repeat there.
 * The toolbar carries the same title as its label.
 */
export function RelatedTab({ offline, onWordPress }: Props) {
  const styles = useThemedStyles(createWordDetailStyles)
  return (
    <WordDetails>
      {thesaurusOf(offline).map(({ title, words, empty }) => (
        <Section key={title} title={title}>
          {words.length ? (
            <Toolbar label={title} style={styles.words}>
              {words.map(word => (
                <WordChip key={word} word={word} onPress={onWordPress} />
              ))}
            </Toolbar>
          ) : (
            <ThemedText variant="muted" font="body">
              {empty}
            </ThemedText>
          )}
        </Section>
      ))}
    </WordDetails>
  )
}
