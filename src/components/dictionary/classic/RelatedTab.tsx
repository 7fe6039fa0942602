/*
 * Lists a word's related words, one section for each entry of THESAURUS, as chips that wrap over
 * several lines. A pressed chip passes its word and its box straight to onWordPress.
 */
import { StyleSheet, View } from 'react-native'
import { type Box, ThemedText, useTheme } from '@/design'
import type { WordInfo } from '@/words'
import { THESAURUS } from '../lookup/wordSenses'
import { Section, WordChip, WordDetails } from './WordDetails'

interface Props {
  offline: WordInfo
  onWordPress: (word: string, anchor: Box) => void
}

/**
 * A list that is absent and a list that is empty both end in the section's own empty text, so
 * every title stays on the page.
 */
export function RelatedTab({ offline, onWordPress }: Props) {
  const { spacing } = useTheme()
  return (
    <WordDetails>
      {THESAURUS.map(({ title, list, empty }) => (
        <Section key={list} title={title}>
          {offline[list]?.length ? (
            <View style={[styles.words, { gap: spacing.md }]}>
              {offline[list].map(word => (
                <WordChip key={word} word={word} onPress={onWordPress} />
              ))}
            </View>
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

const styles = StyleSheet.create({ words: { flexDirection: 'row', flexWrap: 'wrap' } })
