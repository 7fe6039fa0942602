import { StyleSheet, View } from 'react-native'
import { ThemedText, useTheme } from '@/design'
import type { WordInfo } from '@/words'
import { groupDefs, POS_LABEL } from '../lookup/wordSenses'
import { Prompt } from './Prompt'
import { Section, WordDetails } from './WordDetails'

export function DefinitionTab({ offline }: { offline: WordInfo }) {
  const { colors, spacing } = useTheme()
  if (offline.defs.length === 0) return <Prompt>No definitions found for this word.</Prompt>
  return (
    <WordDetails>
      <Section title="Definitions">
        {groupDefs(offline.defs).map(({ pos, items }) => (
          <View key={pos} style={{ gap: spacing.md }}>
            <ThemedText font="body" weight="semiboldItalic" size="lg" style={{ color: colors.brand.cta }}>
              {POS_LABEL[pos]}
            </ThemedText>
            {items.map(({ def, ex }, index) => (
              <View key={def} style={[styles.sense, { gap: spacing.md }]}>
                <ThemedText variant="muted" font="body" size="lg">
                  {`${index + 1}.`}
                </ThemedText>
                <View style={styles.text}>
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

const styles = StyleSheet.create({ sense: { flexDirection: 'row' }, text: { flex: 1 } })
