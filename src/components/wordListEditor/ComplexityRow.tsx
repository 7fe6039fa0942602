/*
 * Displays a difficulty rating worked out from the words in the editor's draft. The words pass
 * through a deferred value into calculateComplexity, whose result fills a large bucket and a line
 * of figures. Nothing is written back to the editor from here. Without a result, a dash and a
 * notice take their place.
 */
import { useDeferredValue, useMemo } from 'react'
import { StyleSheet, View } from 'react-native'
import { spacing, ThemedText, useTheme } from '@/design'
import { calculateComplexity } from '@/words'
import { SectionLabel } from './SectionLabel'
import { type ListEditor, useWords } from './useListEditor'

interface ComplexityRowProps {
  editor: ListEditor
  /** Whether pronunciations can be looked up. */
  isReady: boolean
}

/** How hard the list is to rhyme on, as the next save stores it. */
export function ComplexityRow({ editor, isReady }: ComplexityRowProps) {
  const { background, border, brand } = useTheme().colors
  // React may first draw with the former words and calculate for the new ones in a later render
  // that it can interrupt, so the figures can trail behind the typing.
  const words = useDeferredValue(useWords(editor))
  // isReady has to be a dependency: otherwise the result would stay undefined after the dictionary
  // is ready, until some word changed.
  const result = useMemo(() => (isReady ? calculateComplexity(words) : undefined), [words, isReady])
  return (
    <View style={styles.section}>
      <SectionLabel>Complexity (calculated)</SectionLabel>
      <View
        style={[styles.box, { backgroundColor: background.surfaceElevated, borderColor: border.primary }]}
      >
        <ThemedText font="body" weight="bold" size="2xl" style={{ color: brand.cta }}>
          {result?.bucket ?? '—'}
        </ThemedText>
        <ThemedText variant="secondary" size="md" style={styles.details}>
          {result ? detailsOf(result) : 'The rhyme dictionary is not ready yet.'}
        </ThemedText>
      </View>
    </View>
  )
}

/**
 * Takes the result without its empty case, so the caller has to check for one first.
 */
function detailsOf({ score, breakdown }: NonNullable<ReturnType<typeof calculateComplexity>>) {
  const { avgSyllables, avgRarity, avgRhymeScarcity, sampleSize } = breakdown
  return `score ${score} · syll ${avgSyllables} · rarity ${avgRarity} · scarcity ${avgRhymeScarcity} · n=${sampleSize}`
}

const styles = StyleSheet.create({
  section: { gap: spacing.md, marginBottom: spacing.xxl },
  box: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'baseline',
    columnGap: spacing.xl,
    padding: spacing.xl,
    borderWidth: 1,
    borderRadius: 8,
  },
  details: { flexShrink: 1 },
})
