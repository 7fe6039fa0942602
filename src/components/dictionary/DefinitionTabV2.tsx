/*
 * Shows a word's definitions, one card for each part of speech that groupDefs returns. In a card,
 * each sense has its number, its text and, if there is one, a quoted example. Nothing is loaded
 * here: the entry comes in complete through the props.
 */
import { StyleSheet, View } from 'react-native'
import { CardSurfaceV2, spacing, ThemedTextV2 } from '@/design'
import type { WordInfo } from '@/words'
import { groupDefs, POS_LABEL } from './lookup/wordSenses'
import { PromptV2 } from './PromptV2'
import { Section, WordDetailsV2 } from './WordDetailsV2'

/**
 * Numbers come from the place within a group, so they start again at 1 on each card. The
 * definition's text serves as the key, which requires it to be unique within its group.
 */
export function DefinitionTabV2({ offline }: { offline: WordInfo }) {
  // An entry can exist and still hold no definitions; without this, the heading would stand over
  // nothing.
  if (offline.defs.length === 0) return <PromptV2>No definitions found for this word.</PromptV2>
  return (
    <WordDetailsV2>
      <Section title="Definitions">
        {groupDefs(offline.defs).map(({ pos, items }) => (
          <CardSurfaceV2 key={pos} style={styles.group}>
            <ThemedTextV2 variant="accent" font="display" weight="semibold" size="md">
              {POS_LABEL[pos]}
            </ThemedTextV2>
            {items.map(({ def, ex }, index) => (
              <View key={def} style={styles.sense}>
                <ThemedTextV2 variant="secondary" size="md" style={styles.number}>
                  {`${index + 1}.`}
                </ThemedTextV2>
                <View style={styles.text}>
                  <ThemedTextV2 size="md" style={styles.definition}>
                    {def}
                  </ThemedTextV2>
                  {ex && <ThemedTextV2 variant="secondary" style={styles.example}>{`“${ex}”`}</ThemedTextV2>}
                </View>
              </View>
            ))}
          </CardSurfaceV2>
        ))}
      </Section>
    </WordDetailsV2>
  )
}

const styles = StyleSheet.create({
  group: { gap: spacing.lg },
  sense: { flexDirection: 'row', gap: spacing.md },
  number: { minWidth: 20, lineHeight: 21 },
  text: { flex: 1, gap: 2 },
  definition: { lineHeight: 21 },
  example: { lineHeight: 19 },
})
