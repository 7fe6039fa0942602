/*
 * Draws one rhyme family as a row of fixed height: its number, its first word, and a sideways
 * scroller with the other words, an add button and suggested rhymes. Suggestions come from the
 * FamilyRhymes store, are filtered by the switches in `shown`, and lose what is already known. Two
 * limits keep long lists quick: the content waits for its turn, and only the cells that fit are
 * drawn until the row is scrolled or gets a new word. Edits leave through `actions`.
 */
import { memo, useContext, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { Control, SideScroll, spacing, ThemedText, useTheme, warningLetters } from '@/design'
import type { PoolMatch } from '@/words'
import { plainWord } from '@/words'
import { type FamilyRhymes, isRhymeless } from './FamilyRhymes'
import { type Family, hasText, type PlacedWord, shownWords } from './families'
import { LookContext } from './look'
import { SuggestionPill } from './SuggestionPill'
import { useFound } from './useFamilyRhymes'
import { useTurn } from './useTurn'
import { CELL_HEIGHT, type WordActions, WordCell } from './WordCell'

export interface ShownRhymes {
  perfect: boolean
  near: boolean
  hidden: boolean
}

export interface WantedRhymes extends ShownRhymes {
  /** What is hidden in one family is not suggested for another. */
  unwanted: ReadonlySet<string>
}

interface FamilyRowProps {
  family: Family
  rhymes: FamilyRhymes
  shown: WantedRhymes
  /** How many cells beside the first one the window has room for. */
  fitting: number
  actions: WordActions
}

/**
 * SectionWords gives this number to its list as the row height, so the row has to keep to it
 * whatever it contains.
 */
export const ROW_HEIGHT = CELL_HEIGHT + 2 * spacing.lg

/**
 * memo compares the props by identity, so `family`, `shown` and `actions` have to stay the same
 * objects for a row to be skipped.
 */
export const FamilyRow = memo(function FamilyRow(props: FamilyRowProps) {
  const { colors } = useTheme()
  const look = useContext(LookContext)
  // The argument tells whether this family has the word just added, whose field has yet to take
  // the focus. Until isDrawn is true, the row is empty but has its full height, so the rows below
  // do not move.
  const isDrawn = useTurn(props.family.words.some(({ idx }) => props.actions.isAwaited(idx)))
  return (
    <View style={[styles.row, { borderBottomColor: colors.border.primary }, look.panelRow]}>
      {isDrawn && <Words {...props} />}
    </View>
  )
})

function Words(props: FamilyRowProps) {
  const { colors } = useTheme()
  const { family, rhymes, shown, fitting, actions } = props
  const { familyId } = family
  const found = useFound(rhymes, familyId)
  // The first shown word stands outside the scroller and stays in view. It is undefined when the
  // family has no word to show, hence the check on `lead` below.
  const [lead, ...others] = shownWords(family, shown.hidden)
  // The second condition matters for a family whose only texts are hidden: rhymesOf returns no
  // matches for it without a look-up, which is recorded as in vain, yet there is no visible word
  // to ask for company.
  const hasNoRhymes = isRhymeless(family, found) && family.words.some(isShownText)
  // Until the row is scrolled, only what fits the window is drawn: long lists have hundreds of words.
  const [isWhole, setWhole] = useState(false)
  // The order decides what is drawn before scrolling, as the list is cut after `fitting` entries.
  // With fitting = 4, two other words and the add button, one suggestion is drawn.
  const cells = [
    ...others.map(word => <WordCell key={word.idx} {...word} familyId={familyId} actions={actions} />),
    actions.mayEdit && (
      <AddWord
        key="add"
        familyId={familyId}
        onPress={() => {
          // The new word may lie beyond the cut, and its field can only take the focus once it is
          // drawn.
          setWhole(true)
          actions.addWordToFamily(familyId)
        }}
      />
    ),
    ...suggestedRhymes(family, found?.matches, shown).map(match => (
      <SuggestionPill key={`rhyme ${match.word}`} match={match} familyId={familyId} actions={actions} />
    )),
    hasNoRhymes && <NoRhymesNotice key="none" />,
  ]
  return (
    <>
      <View style={[styles.number, { backgroundColor: colors.background.surface }]}>
        <ThemedText variant="secondary" font="body" weight="semibold" style={styles.digits}>
          {familyId}
        </ThemedText>
      </View>
      {lead && (
        <View style={styles.lead}>
          <WordCell key={lead.idx} {...lead} familyId={familyId} actions={actions} />
        </View>
      )}
      <SideScroll
        tabIndex={actions.mayEdit ? undefined : 0} // nothing in it takes the keyboard, which scrolls it
        onScroll={() => setWhole(true)}
        scrollEventThrottle={100}
        contentContainerStyle={styles.rest}
      >
        {isWhole ? cells : cells.slice(0, fitting)}
      </SideScroll>
    </>
  )
}

const isShownText = (word: PlacedWord) => hasText(word) && word.role !== 'hidden'

/**
 * One shared array, so that families without matches do not each get a new one.
 */
const NONE: readonly PoolMatch[] = []

/**
 * Matches are compared with the family's words in their plainWord form, hidden ones included. Any
 * type but 'perfect' follows the `near` switch. With both switches off, the set of known words is
 * not even built.
 */
function suggestedRhymes({ words }: Family, matches = NONE, { perfect, near, unwanted }: WantedRhymes) {
  if (!perfect && !near) return NONE
  const known = new Set([...unwanted, ...words.map(({ word }) => plainWord(word))])
  return matches.filter(({ type, word }) => (type === 'perfect' ? perfect : near) && !known.has(word))
}

/**
 * The visible “+” says nothing about its target, so the label names the family.
 */
function AddWord({ familyId, onPress }: { familyId: number; onPress: () => void }) {
  const { colors } = useTheme()
  return (
    <Control
      label={`Add a word to family ${familyId}`}
      gap={{ x: spacing.md }}
      onPress={onPress}
      style={[styles.add, { borderColor: colors.text.muted }]}
    >
      <ThemedText variant="secondary" style={styles.plus}>
        +
      </ThemedText>
    </Control>
  )
}

function NoRhymesNotice() {
  const { error } = useTheme().colors.status
  const look = useContext(LookContext)
  return (
    <View style={[styles.notice, { borderColor: error }]}>
      <ThemedText font="body" numberOfLines={1} style={[styles.warning, look.warning]}>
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
  digits: { fontSize: 12 },
  lead: { maxWidth: '50%' }, // the others need room, too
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
  plus: { fontSize: 20 },
  warning: { color: warningLetters, fontSize: 13 },
  notice: {
    height: CELL_HEIGHT,
    justifyContent: 'center',
    paddingHorizontal: spacing.xl,
    borderWidth: 1,
    borderRadius: 8,
  },
})
