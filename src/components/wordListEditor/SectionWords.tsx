/*
 * Lists the words of the draft grouped into families, with a header above and a button for new
 * families below. Words flow from the editor through grouping, filtering and sorting into rows,
 * while look-ups and suggestions are joined in by family. Changes go the other way, through one
 * set of actions that rows share and that edits the draft. These actions are created once and read
 * the newest rows from a ref, so typing in one row need not draw the others. Adding a word is a
 * handshake: its index is noted, and its field takes the focus when it appears.
 */
import {
  type ReactElement,
  useCallback,
  useContext,
  useDeferredValue,
  useEffect,
  useMemo,
  useRef,
  useState,
} from 'react'
import { StyleSheet, View } from 'react-native'
import { FooterButton, typing } from '@/components/editor'
import {
  italicFace,
  LongList,
  type LongListHandle,
  spacing,
  type TextInput,
  ThemedText,
  useResponsiveLayout,
} from '@/design'
import { clock } from '@/platform/clock'
import { unwantedIn } from '@/words'
import { FamilyRow, ROW_HEIGHT, type ShownRhymes, type WantedRhymes } from './FamilyRow'
import { afterEnter, type Family, groupFamilies, sortFamilies } from './families'
import { LookContext } from './look'
import type { ChipRequest, WordListEditorPermissions } from './types'
import { useFamilyRhymes, useRhymeless } from './useFamilyRhymes'
import { useHeldFamily } from './useHeldFamily'
import { type ListEditor, useWords } from './useListEditor'
import { CELL_WIDTH, type WordActions } from './WordCell'
import { WordsHeader, type WordsView } from './WordsHeader'
import { withMoreKeywords, withNewFamily, withNewWord, withWord } from './wordChanges'

interface SectionWordsProps {
  editor: ListEditor
  permissions: WordListEditorPermissions
  isRhymeEngineReady: boolean
  openChipPopup: (request: ChipRequest) => void
  /** Stands above the words and scrolls with them. */
  header: ReactElement
  bottomPadding: number
}

const FIRST_VIEW: WordsView = {
  sortMode: 'fid-asc',
  shown: { perfect: false, near: false, hidden: false },
  onlyRhymeless: false,
}

/** The words of the list, one row for each rhyme family. */
export function SectionWords(props: SectionWordsProps) {
  const { editor, permissions, isRhymeEngineReady, openChipPopup, header, bottomPadding } = props
  const words = useWords(editor)
  const families = useFamilies(words)
  const rhymes = useFamilyRhymes(families, isRhymeEngineReady)
  const rhymeless = useRhymeless(rhymes, families)
  const [view, setWholeView] = useState(FIRST_VIEW)
  // Merges into the newest view, so `shown` keeps its identity when only the sorting changes, on
  // which the memo in useWantedRhymes relies.
  const setView = useCallback(
    (changes: Partial<WordsView>) => setWholeView(before => ({ ...before, ...changes })),
    [],
  )
  const list = useRef<LongListHandle>(null)
  const look = useContext(LookContext)
  const { held, noteTyping } = useHeldFamily(rhymeless)

  const { width } = useResponsiveLayout()
  // Rounded up, so that a cell cut off by the window's edge is drawn, too: a width of 1000 with
  // 130 for each cell and gap would give 8.
  const fitting = Math.ceil(width / (CELL_WIDTH + spacing.md))

  // Suggestions are many: they come after the switch has moved.
  const shown = useWantedRhymes(words, useDeferredValue(view.shown))
  // The held family stays listed even when it is no longer rhymeless, so its row does not vanish
  // from under the one who types in it.
  const wanted = families.filter(({ familyId }) => rhymeless.has(familyId) || familyId === held)
  // When no family is left to show, the filter gives way to the whole list.
  const listed = view.onlyRhymeless && wanted.length > 0 ? wanted : families
  const rows = sortFamilies(listed, view.sortMode)
  // In the usual order the new family stands right above the button that adds it.
  const showEnd = () => {
    // The filter and another sorting would both put the new family somewhere else, or leave it
    // out.
    setView({ sortMode: 'fid-asc', onlyRhymeless: false })
    // All the others come in above it.
    const index = families.length
    // With 5 families now, the new one gets index 5, the end of the list after the addition. The
    // delay lets the unfiltered rows be rendered before the list is asked to scroll to one of
    // them.
    if (view.onlyRhymeless) clock.after(0, () => list.current?.scrollToIndex({ index, animated: false }))
  }
  const wordActions = useWordActions(editor, openChipPopup, rows, showEnd, noteTyping)
  const mayEdit = permissions.canSave !== false
  // A new object only when mayEdit changes; built anew on each render, it would defeat the memo of
  // FamilyRow.
  const actions = useMemo(() => ({ ...wordActions, mayEdit }), [wordActions, mayEdit])
  // Rows also depend on `shown`, which is no part of their item, so it is given as extraData as
  // well.
  return (
    <LongList<Family>
      ref={list}
      data={rows}
      keyOf={family => String(family.familyId)}
      renderItem={({ item }) => (
        <FamilyRow family={item} rhymes={rhymes} shown={shown} fitting={fitting} actions={actions} />
      )}
      extraData={shown}
      rowHeight={ROW_HEIGHT}
      rowsAtOnce={4}
      contentContainerStyle={[styles.content, { paddingBottom: bottomPadding + spacing.xxl }]}
      ListHeaderComponentStyle={styles.header}
      ListHeaderComponent={
        <>
          {header}
          <WordsHeader
            wordCount={words.length}
            familyCount={families.length}
            rhymelessCount={rhymeless.size}
            view={view}
            setView={setView}
            groupSuggestionToggles={permissions.groupSuggestionToggles}
          />
        </>
      }
      ListFooterComponent={
        <View style={[styles.footer, look.panelEnd]}>
          {mayEdit && (
            <View style={styles.add}>
              <FooterButton
                label={permissions.addFamilyLabel ?? '+ Add Family'}
                variant="cta"
                onPress={actions.addFamily}
              />
            </View>
          )}
          {mayEdit && families.length === 0 && (
            <ThemedText variant="secondary" size="md" style={styles.empty}>
              {permissions.emptyStateText ??
                'No words yet. Tap + Add Family, or paste a Stage 2 TSV via the importer.'}
            </ThemedText>
          )}
        </View>
      }
    />
  )
}

/**
 * Groups again only when `words` is another array, and hands the former families to groupFamilies.
 * Setting state during the render makes React render again at once; the check for the same array
 * ends that, so callers must not pass a fresh copy each time.
 */
function useFamilies(words: Parameters<typeof groupFamilies>[0]) {
  const [grouped, setGrouped] = useState(() => ({ words, families: groupFamilies(words, []) }))
  if (grouped.words === words) return grouped.families
  const families = groupFamilies(words, grouped.families)
  setGrouped({ words, families })
  return families
}

/** Stays the same object while the same words are hidden, so that no row is drawn again for nothing. */
function useWantedRhymes(words: Parameters<typeof groupFamilies>[0], shown: ShownRhymes): WantedRhymes {
  // Joined into a text because equal texts count as the same dependency, while a new array never
  // does. If “lake” and “mistake” are unwanted before and after an edit, the text is the same and
  // the Set below is kept.
  const unwanted = useMemo(() => unwantedIn(words).join('\n'), [words])
  return useMemo(() => ({ ...shown, unwanted: new Set(unwanted.split('\n')) }), [shown, unwanted])
}

/** What rows do with the list. The functions stay the same, so that only a row that has changed is drawn again. */
function useWordActions(
  editor: ListEditor,
  openChipPopup: (request: ChipRequest) => void,
  rows: readonly Family[],
  showEnd: () => void,
  noteTyping: WordActions['noteTyping'],
) {
  // Index of the word just added, until its field has taken the focus; null when none is awaited.
  const added = useRef<number | null>(null)
  const latest = useRef({ rows, showEnd })
  // Without a dependency list this runs after each render, so the lasting functions below find the
  // current rows and showEnd.
  useEffect(() => {
    latest.current = { rows, showEnd }
  })
  // The initializer runs once, so editor, openChipPopup and noteTyping are those of the first
  // render and have to stay valid as long as the component is mounted.
  const [actions] = useState(() => {
    const add = (change: (words: ReturnType<typeof getWords>) => ReturnType<typeof getWords>) => {
      typing.report()
      // Noted before the edit, which makes the rows ask isAwaited. The new word is expected at the
      // end: with 12 words, indexes 0 to 11, it is 12.
      added.current = getWords().length
      editor.edit(({ words }) => ({ words: change(words) }))
    }
    // Reads the draft at the moment of the call, as a copy kept from the first render would be out
    // of date.
    const getWords = () => editor.getState().draft.words
    const fields = new Map<number, TextInput>()
    const addFamily = () => {
      // Comes before the edit, since showEnd counts on the number of families without the new one.
      latest.current.showEnd()
      add(withNewFamily)
    }
    const addWordToFamily = (familyId: number) => add(words => withNewWord(words, familyId))
    const wordActions: Omit<WordActions, 'mayEdit'> & { addFamily: () => void } = {
      handleWordChange: (idx, word) => editor.edit(({ words }) => ({ words: withWord(words, idx, word) })),
      addKeywordsAfter: (idx, keywords) =>
        editor.edit(({ words }) => ({ words: withMoreKeywords(words, idx, keywords) })),
      addFamily,
      addWordToFamily,
      openChipPopup(request) {
        typing.report()
        openChipPopup(request)
      },
      noteTyping,
      isAwaited: idx => added.current === idx,
      // Registers the field of a word, and gives it the focus if the word was just added. The wait
      // ends even if `field` is empty, so a later field with this index does not grab the focus.
      noteField(idx, field) {
        if (field) fields.set(idx, field)
        if (added.current === idx) {
          added.current = null
          field?.focus()
        }
        // By the time of the cleanup another field may have registered under the same index; the
        // comparison keeps that one in the map.
        return () => {
          if (fields.get(idx) === field) fields.delete(idx)
        }
      },
      // Tries in turn: the next word's field, a new word in the family that afterEnter names, then
      // a new family if something was typed. A blank word with nowhere to go just gives up the
      // focus, so pressing Enter on it does not pile up empty families.
      goOn(idx, word) {
        const { next, newIn } = afterEnter(latest.current.rows, idx, word)
        if (next !== undefined) fields.get(next)?.focus()
        else if (newIn !== undefined) addWordToFamily(newIn)
        else if (word.trim()) addFamily()
        else fields.get(idx)?.blur()
      },
    }
    return wordActions
  })
  return actions
}

const styles = StyleSheet.create({
  content: { width: '100%', maxWidth: 1100, alignSelf: 'center', padding: spacing.xxl },
  header: { zIndex: 1 },
  footer: { gap: spacing.xxl, paddingTop: spacing.xxl },
  add: { flexDirection: 'row', justifyContent: 'center' },
  empty: { textAlign: 'center', fontFamily: italicFace },
})
