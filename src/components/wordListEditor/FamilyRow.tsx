import { memo, type ReactNode, useState } from 'react'
import { ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native'
import { Control, spacing, ThemedText, useTheme } from '@/design'
import type { PoolMatch } from '@/words'
import type { FamilyRhymes } from './FamilyRhymes'
import { type Family, hasText, shownWords } from './families'
import { SuggestionPill } from './SuggestionPill'
import { useSuggestions } from './useFamilyRhymes'
import { CELL_HEIGHT, CELL_WIDTH, type WordActions, WordCell } from './WordCell'

export interface ShownRhymes {
  perfect: boolean
  near: boolean
  hidden: boolean
}

interface FamilyRowProps {
  family: Family
  rhymes: FamilyRhymes
  shown: ShownRhymes
  actions: WordActions
}

export const ROW_HEIGHT = CELL_HEIGHT + 2 * spacing.lg

export const FamilyRow = memo(function FamilyRow({ family, rhymes, shown, actions }: FamilyRowProps) {
  const { colors } = useTheme()
  const { familyId } = family
  const suggestions = useSuggestions(rhymes, familyId)
  const [lead, ...others] = shownWords(family, shown.hidden)
  const hasNoRhymes =
    suggestions?.length === 0 && family.words.some(word => hasText(word) && word.role !== 'hidden')
  return (
    <View style={[styles.row, { borderBottomColor: colors.border.primary }]}>
      <View style={[styles.number, { backgroundColor: colors.background.surface }]}>
        <ThemedText variant="secondary" font="body" weight="semibold" size="sm">
          {familyId}
        </ThemedText>
      </View>
      {lead && <WordCell key={lead.idx} {...lead} familyId={familyId} actions={actions} />}
      <Rest>
        {isWhole => (
          <>
            {others.map(word => (
              <WordCell key={word.idx} {...word} familyId={familyId} actions={actions} />
            ))}
            <AddWord familyId={familyId} onPress={() => actions.addWordToFamily(familyId)} />
            {suggestedRhymes(family, suggestions, shown)
              .slice(0, isWhole)
              .map(match => (
                <SuggestionPill
                  key={match.word}
                  match={match}
                  familyId={familyId}
                  openChipPopup={actions.openChipPopup}
                />
              ))}
            {hasNoRhymes && <NoRhymesNotice />}
          </>
        )}
      </Rest>
    </View>
  )
})

/** Scrolls sideways. It is given how many suggestions fit the window; once it is scrolled, there is no limit. */
function Rest({ children }: { children: (most: number | undefined) => ReactNode }) {
  const fitting = Math.ceil(useWindowDimensions().width / CELL_WIDTH)
  const [isWhole, setWhole] = useState(false)
  return (
    <ScrollView
      horizontal
      showsHorizontalScrollIndicator={false}
      keyboardShouldPersistTaps="handled"
      onScroll={() => setWhole(true)}
      scrollEventThrottle={100}
      contentContainerStyle={styles.rest}
    >
      {children(isWhole ? undefined : fitting)}
    </ScrollView>
  )
}

const NONE: readonly PoolMatch[] = []

function suggestedRhymes({ words }: Family, matches = NONE, { perfect, near }: ShownRhymes) {
  if (!perfect && !near) return NONE
  const known = new Set(words.map(({ word }) => word.trim().toLowerCase()))
  return matches.filter(({ type, word }) => (type === 'perfect' ? perfect : near) && !known.has(word))
}

function AddWord({ familyId, onPress }: { familyId: number; onPress: () => void }) {
  const { colors } = useTheme()
  return (
    <Control
      label={`Add a word to family ${familyId}`}
      gap={{ x: spacing.md }}
      onPress={onPress}
      style={[styles.add, { borderColor: colors.text.muted }]}
    >
      <ThemedText variant="secondary" size="xl">
        +
      </ThemedText>
    </Control>
  )
}

function NoRhymesNotice() {
  const { error } = useTheme().colors.status
  return (
    <View style={[styles.notice, { borderColor: error }]}>
      <ThemedText font="body" size="sm" numberOfLines={1} style={{ color: '#FF8A8A' }}>
        No rhymes found! Please add at least one more word to this rhyme family.
      </ThemedText>
    </View>
  )
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    height: ROW_HEIGHT,
    alignItems: 'center',
    gap: spacing.md,
    borderBottomWidth: StyleSheet.hairlineWidth,
  },
  number: { width: 28, height: 28, alignItems: 'center', justifyContent: 'center', borderRadius: 6 },
  rest: { alignItems: 'center', gap: spacing.md, height: ROW_HEIGHT - 1, paddingRight: spacing.xxl },
  add: {
    width: CELL_HEIGHT,
    height: CELL_HEIGHT,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderStyle: 'dashed',
    borderRadius: 8,
  },
  notice: {
    height: CELL_HEIGHT,
    justifyContent: 'center',
    paddingHorizontal: spacing.xl,
    borderWidth: 1,
    borderRadius: 8,
  },
})
