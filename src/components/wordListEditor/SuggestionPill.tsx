import { memo, useRef } from 'react'
import { StyleSheet, type View } from 'react-native'
import { Control, spacing, ThemedText, useTheme } from '@/design'
import { getCommonalityBucket, type PoolMatch } from '@/words'
import { boxOf, CELL_HEIGHT, CELL_WIDTH, type WordActions } from './WordCell'

interface SuggestionPillProps {
  match: PoolMatch
  familyId: number
  openChipPopup: WordActions['openChipPopup']
}

/** A rhyme that the app has found and the list does not have yet. */
export const SuggestionPill = memo(function SuggestionPill({
  match,
  familyId,
  openChipPopup,
}: SuggestionPillProps) {
  const { colors } = useTheme()
  const pill = useRef<View>(null)
  const { word, type, zipf } = match
  const isPerfect = type === 'perfect'
  return (
    <Control
      ref={pill}
      gap={{ x: spacing.md }}
      onPress={() =>
        boxOf(pill.current, anchor => openChipPopup({ mode: 'suggestion', word, familyId, anchor }))
      }
      style={[
        styles.pill,
        {
          borderColor: colors.text.secondary,
          borderStyle: isPerfect ? 'dashed' : 'dotted',
          opacity: isPerfect ? 0.9 : 0.75,
        },
      ]}
    >
      <ThemedText size="md" numberOfLines={1} style={styles.word}>
        {word}
      </ThemedText>
      <ThemedText variant="secondary" size="xs" numberOfLines={1}>
        {`${getCommonalityBucket(zipf)} / ${type}`}
      </ThemedText>
    </Control>
  )
})

const styles = StyleSheet.create({
  pill: {
    height: CELL_HEIGHT,
    minWidth: CELL_WIDTH,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: spacing.lg,
    borderWidth: 1,
    borderRadius: 8,
  },
  word: { fontStyle: 'italic', lineHeight: 17 },
})
