/*
 * Draws one suggested rhyme as a pill with the word above its commonality and rhyme type. A press
 * measures the pill with boxOf and hands the resulting box, with the word and its family, to
 * openChipPopup; nothing in the list changes here. While mayEdit is false the pill still shows but
 * is disabled.
 */
import { memo, useRef } from 'react'
import { StyleSheet, type View } from 'react-native'
import { Control, italicFace, spacing, ThemedText, useTheme } from '@/design'
import { getCommonalityBucket, type PoolMatch } from '@/words'
import { boxOf, CELL_HEIGHT, CELL_WIDTH, type WordActions } from './WordCell'

interface SuggestionPillProps {
  match: PoolMatch
  /**
   * Goes into the request as it is. A suggestion has no place in the list, so its request carries
   * no idx.
   */
  familyId: number
  actions: WordActions
}

/** A rhyme that the app has found and the list does not have yet. */
export const SuggestionPill = memo(function SuggestionPill({
  match,
  familyId,
  actions,
}: SuggestionPillProps) {
  const { colors } = useTheme()
  const pill = useRef<View>(null)
  const { word, type, zipf } = match
  // A type other than 'perfect' counts as the weaker kind: dotted and 0.75 opaque instead of
  // dashed and 0.9.
  const isPerfect = type === 'perfect'
  return (
    <Control
      ref={pill}
      disabled={!actions.mayEdit}
      gap={{ x: spacing.md }}
      onPress={() =>
        boxOf(pill.current, anchor => actions.openChipPopup({ mode: 'suggestion', word, familyId, anchor }))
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
      <ThemedText verbatim numberOfLines={1} style={styles.word}>
        {word}
      </ThemedText>
      <ThemedText variant="secondary" font="body" numberOfLines={1} style={styles.kind}>
        {`${getCommonalityBucket(zipf)} / ${type}`}
      </ThemedText>
    </Control>
  )
})

/**
 * The borders leave 36 - 2 = 34 of the pill's height, and the two lines take 17 + 13 = 30 of it.
 */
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
  // The pill's height is fixed, and so are its texts.
  word: { fontFamily: italicFace, fontSize: 14, lineHeight: 17 },
  kind: { fontSize: 10, lineHeight: 13 },
})
