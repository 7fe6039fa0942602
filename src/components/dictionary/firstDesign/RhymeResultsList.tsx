/*
 * Shows the rhymes found for a word under a line that sums them up, or a loading state until the
 * engine is ready. The summary is both displayed and spoken, and RhymeMatches gets the results
 * together with the error and retry. Rows have one fixed height, which is given to the list and
 * set on each row. A pressed row reports its word and its box.
 */
import { memo, useCallback } from 'react'
import { StyleSheet, View } from 'react-native'
import { anchorOf } from '@/components/words'
import { type Box, Control, LoadingState, type Ms, SpokenNews, ThemedText, useMs, useTheme } from '@/design'
import type { RhymeMatch, RhymeType } from '@/words'
import type { RhymeSearch } from '../lookup/useRhymeSearch'
import { RhymeMatches } from '../RhymeMatches'

interface Props
  extends Pick<
    RhymeSearch,
    'results' | 'answerNumber' | 'answeredText' | 'isInitialized' | 'error' | 'retry'
  > {
  /** Kept free under the last row. */
  bottomPadding?: number
  onWordPress: (word: string, anchor: Box) => void
}

/**
 * Being memoised, the list is skipped when its parent renders for other reasons, as long as
 * onWordPress and the results keep their identity.
 */
export const RhymeResultsList = memo(function RhymeResultsList({
  results,
  answerNumber,
  isInitialized,
  error,
  retry,
  answeredText,
  bottomPadding = 0,
  onWordPress,
}: Props) {
  const ms = useMs()
  const { spacing } = useTheme()
  // True once there is an answer to speak of: a text has been answered, nothing failed and the
  // engine is up. The summary, the spoken news and the empty message all depend on it, so "no
  // rhymes" is not claimed before a search has run or after it failed.
  const isAnswered = answeredText !== '' && !error && isInitialized
  // It quotes answeredText, the word these results belong to. Twelve results for cat read: Results
  // for "cat" (12 rhymes).
  const summary =
    results.length > 0
      ? `Results for "${answeredText}" (${results.length} rhymes)`
      : `No rhymes found for "${answeredText}"`
  // Keeps its identity until onWordPress changes, so a render of this component alone gives the
  // list no new renderItem.
  const renderRow = useCallback(
    ({ item }: { item: RhymeMatch }) => <RhymeRow match={item} onWordPress={onWordPress} />,
    [onWordPress],
  )

  // An error before the engine is ready must get past this line, or the loading state would stay
  // and the retry would never be reached. All hooks are called above it.
  if (!isInitialized && !error) return <LoadingState message="Loading dictionary..." />
  return (
    <View style={styles.fill}>
      {isAnswered && (
        <ThemedText
          variant="secondary"
          font="body"
          style={{ paddingHorizontal: spacing.xl, paddingVertical: spacing.lg }}
        >
          {summary}
        </ThemedText>
      )}
      <SpokenNews>{isAnswered ? summary : ''}</SpokenNews>
      <RhymeMatches
        {...{ results, answerNumber, error, retry }}
        rowHeight={rowHeight(ms)}
        renderItem={renderRow}
        contentContainerStyle={{ paddingBottom: bottomPadding + ms(20) }}
        ListEmptyComponent={isAnswered ? NoMatches : null}
      />
    </View>
  )
})

/**
 * Used for the list's rowHeight and for the row's own style. The two must agree, so change the
 * height here and nowhere else.
 */
const rowHeight = (ms: Ms) => ms(52)

/**
 * The word takes the space left over and is cut to one line, which keeps the row within its fixed
 * height. The syllable count has a minimum width and is aligned right, so the badges before it
 * line up.
 */
function RhymeRow({ match, onWordPress }: { match: RhymeMatch } & Pick<Props, 'onWordPress'>) {
  const ms = useMs()
  const { borderRadius, borderWidth, colors, spacing } = useTheme()
  const { word, type, syllableCount } = match
  // Built inside the component because the colours come from the theme. The record type requires a
  // text and a colour for each rhyme type.
  const quality: Record<RhymeType, { text: string; color: string }> = {
    perfect: { text: 'perfect', color: colors.status.success },
    near: { text: 'near rhyme', color: colors.brand.primary },
  }
  return (
    <Control
      gap={{ x: 0, y: 0 }}
      onPress={event => anchorOf(event, anchor => onWordPress(word, anchor))}
      style={({ pressed }) => [
        styles.row,
        {
          height: rowHeight(ms),
          gap: spacing.md,
          paddingHorizontal: spacing.xl,
          borderBottomWidth: borderWidth.thin,
          borderBottomColor: colors.border.primary,
        },
        pressed && { backgroundColor: colors.background.surface },
      ]}
    >
      <ThemedText verbatim font="body" weight="medium" size="xl" numberOfLines={1} style={styles.word}>
        {word}
      </ThemedText>
      <View
        style={{
          paddingHorizontal: spacing.md,
          paddingVertical: spacing.xs,
          borderRadius: borderRadius.sm,
          backgroundColor: quality[type].color,
        }}
      >
        <ThemedText font="body" weight="semibold" size="xs" style={styles.quality}>
          {quality[type].text}
        </ThemedText>
      </View>
      <ThemedText variant="muted" font="body" size="sm" style={{ minWidth: ms(45), textAlign: 'right' }}>
        {`${syllableCount} syl`}
      </ThemedText>
    </Control>
  )
}

/**
 * Handed to the list only when a search was answered without error, so it does not show up beside
 * a failure.
 */
function NoMatches() {
  return (
    <View style={styles.empty}>
      <ThemedText variant="secondary" font="body" weight="semibold" size="lg">
        No matches found
      </ThemedText>
      <ThemedText variant="muted" font="body">
        Try adjusting your filters
      </ThemedText>
    </View>
  )
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  row: { flexDirection: 'row', alignItems: 'center' },
  word: { flex: 1 },
  quality: { textTransform: 'capitalize' },
  empty: { alignItems: 'center', gap: 4, paddingTop: 40 },
})
