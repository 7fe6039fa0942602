/*
 * Draws a word's sounds as a wrapping row of small tiles and highlights those that take part in
 * the rhyme, from the stressed one to the end.
 */
import { StyleSheet, View } from 'react-native'
import { spacing, ThemedTextV2, useDesignTokens } from '@/design'

interface Props {
  phonemes: readonly string[]
  /** From here on the word rhymes; -1 for nowhere. */
  stressedIndex: number
}

export function PhonemeRowV2({ phonemes, stressedIndex }: Props) {
  const { cta, grid } = useDesignTokens()
  return (
    <View style={styles.row}>
      {phonemes.map((phoneme, index) => {
        // With four sounds and a stressedIndex of 2, the tiles 2 and 3 light up. The first check
        // is needed for -1: every index is greater than that, so the whole word would be
        // highlighted.
        const rhymes = stressedIndex >= 0 && index >= stressedIndex
        return (
          <ThemedTextV2
            // biome-ignore lint/suspicious/noArrayIndexKey: a sound may occur twice, and none ever moves
            key={index}
            variant="secondary"
            weight={rhymes ? 'semibold' : 'regular'}
            style={[
              styles.sound,
              rhymes
                ? { color: cta.textOnAccent, backgroundColor: cta.accentBright }
                : { backgroundColor: grid.cellEmptyBackground },
            ]}
          >
            {phoneme}
          </ThemedTextV2>
        )
      })}
    </View>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', flexWrap: 'wrap', gap: spacing.xs },
  sound: { minWidth: 30, textAlign: 'center', borderRadius: 8, paddingHorizontal: 7, paddingVertical: 4 },
})
