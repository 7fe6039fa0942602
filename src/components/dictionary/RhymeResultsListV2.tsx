/*
 * Shows what a rhyme search has answered: a summary with the filter button, the rows, and the
 * popover for the filters. Results and filters come from the parent; only the popover's open state
 * and its anchor are kept here. A changed filter goes up through setFilters, and the new answer
 * comes back as props. Errors are left to RhymeMatches, which shows them above the rows.
 */
import { memo, useCallback, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { counted } from '@/core'
import { type Box, SpokenNews, spacing, ThemedTextV2, useAnchor, useMs } from '@/design'
import type { RhymeMatch } from '@/words'
import type { RhymeSearch } from './lookup/useRhymeSearch'
import { FilterButtonV2, RhymeFilterModalV2 } from './RhymeFilterModalV2'
import { RhymeMatches } from './RhymeMatches'
import { RhymeRowV2, rowHeight } from './RhymeRowV2'

interface Props
  extends Pick<
    RhymeSearch,
    'results' | 'answerNumber' | 'error' | 'retry' | 'answeredText' | 'filters' | 'setFilters'
  > {
  /** Kept free under the last row. */
  bottomPadding?: number
  /**
   * Takes the pressed word and the place to hang a popup from.
   */
  onWordPress?: (word: string, anchor: Box) => void
}

/** The rhymes of the searched word, with the way to filter them. */
export const RhymeResultsListV2 = memo(function RhymeResultsListV2({
  results,
  answerNumber,
  error,
  retry,
  answeredText,
  filters,
  setFilters,
  bottomPadding = 0,
  onWordPress,
}: Props) {
  const ms = useMs()
  // The button is measured first and the popover opened in the callback, so that it has a current
  // anchor to hang from.
  const { ref, anchor, measure } = useAnchor()
  const [isFilterOpen, setFilterOpen] = useState(false)
  // An empty answeredText means that no search has been answered yet. Summary, button and the text
  // for an empty list then stay away, as they do after an error, when 'No rhymes found' would be
  // misleading.
  const isAnswered = answeredText !== '' && !error
  // Names the answered text, not what is being typed, so the line matches the rows below it. It is
  // also what SpokenNews receives.
  const summary =
    results.length > 0
      ? `Results for “${answeredText}” · ${counted(results.length, 'rhyme')}`
      : `No rhymes found for “${answeredText}”`
  // Keeps its identity until onWordPress changes, so that a render for another reason, such as
  // opening the filter, does not hand the list a new row renderer.
  const renderRow = useCallback(
    ({ item }: { item: RhymeMatch }) => <RhymeRowV2 match={item} onWordPress={onWordPress} />,
    [onWordPress],
  )

  return (
    <View style={styles.fill}>
      {isAnswered && (
        <View style={styles.header}>
          <ThemedTextV2
            variant="secondary"
            weight="bold"
            size="caption"
            numberOfLines={3}
            style={styles.summary}
          >
            {summary}
          </ThemedTextV2>
          <FilterButtonV2 ref={ref} onPress={() => measure(() => setFilterOpen(true))} />
        </View>
      )}
      <SpokenNews>{isAnswered ? summary : ''}</SpokenNews>
      <RhymeMatches
        {...{ results, answerNumber, error, retry }}
        rowHeight={rowHeight(ms)}
        renderItem={renderRow}
        contentContainerStyle={{ paddingBottom: bottomPadding + ms(12) }}
        ListEmptyComponent={isAnswered ? NoMatches : null}
      />
      <RhymeFilterModalV2
        visible={isFilterOpen}
        onClose={() => setFilterOpen(false)}
        anchor={anchor}
        filters={filters}
        setFilters={setFilters}
      />
    </View>
  )
})

/**
 * Passed to the list as a component and rendered only when an answered search has no rows.
 */
function NoMatches() {
  const ms = useMs()
  return (
    <View style={[styles.empty, { paddingTop: ms(40) }]}>
      <ThemedTextV2 font="display" weight="semibold" size="lg">
        No matches found
      </ThemedTextV2>
      <ThemedTextV2 variant="secondary" size="md">
        Try adjusting your filters
      </ThemedTextV2>
    </View>
  )
}

/**
 * The summary starts from a width of 100, grows into free space and may shrink, so a long word
 * wraps in its own column; the row itself wraps if the button no longer fits beside it.
 */
const styles = StyleSheet.create({
  fill: { flex: 1 },
  header: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    columnGap: spacing.lg,
    minHeight: 48,
    paddingTop: spacing.xxl,
    zIndex: 1,
  },
  summary: {
    flexGrow: 1,
    flexShrink: 1,
    flexBasis: 100,
    minWidth: 0,
    letterSpacing: 0.8,
    textTransform: 'uppercase',
  },
  empty: { alignItems: 'center', gap: spacing.xs },
})
