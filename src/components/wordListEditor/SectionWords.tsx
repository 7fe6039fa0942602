import { type ReactElement, useDeferredValue, useRef, useState } from 'react'
import { StyleSheet, useWindowDimensions, View } from 'react-native'
import { FooterButton, typing } from '@/components/editor'
import { italicFace, LongList, spacing, ThemedText } from '@/design'
import { FamilyRow } from './FamilyRow'
import { type Family, groupFamilies, sortFamilies } from './families'
import type { ChipRequest, WordListEditorPermissions } from './types'
import { useFamilyRhymes, useRhymeless } from './useFamilyRhymes'
import { type ListEditor, useWords } from './useListEditor'
import { CELL_WIDTH, type WordActions } from './WordCell'
import { WordsHeader, type WordsView } from './WordsHeader'
import { withNewFamily, withNewWord, withWord } from './wordChanges'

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
  const [view, setView] = useState(FIRST_VIEW)
  const actions = useWordActions(editor, openChipPopup)

  const fitting = Math.ceil(useWindowDimensions().width / (CELL_WIDTH + spacing.md))

  // Suggestions are many: they come after the switch has moved.
  const shown = useDeferredValue(view.shown)
  const listed =
    view.onlyRhymeless && rhymeless.size > 0
      ? families.filter(({ familyId }) => rhymeless.has(familyId))
      : families
  return (
    <LongList<Family>
      data={sortFamilies(listed, view.sortMode)}
      keyOf={family => String(family.familyId)}
      renderItem={({ item }) => (
        <FamilyRow family={item} rhymes={rhymes} shown={shown} fitting={fitting} actions={actions} />
      )}
      extraData={shown}
      rowsAtOnce={4}
      keyboardShouldPersistTaps="handled"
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
            setView={changes => setView({ ...view, ...changes })}
            groupSuggestionToggles={permissions.groupSuggestionToggles}
          />
        </>
      }
      ListFooterComponent={
        <View style={styles.footer}>
          <View style={styles.add}>
            <FooterButton
              label={permissions.addFamilyLabel ?? '+ Add Family'}
              variant="cta"
              onPress={() => {
                // In the usual order the new family stands right above this button.
                setView({ ...view, sortMode: 'fid-asc', onlyRhymeless: false })
                actions.addFamily()
              }}
            />
          </View>
          {families.length === 0 && (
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

function useFamilies(words: Parameters<typeof groupFamilies>[0]) {
  const [grouped, setGrouped] = useState(() => ({ words, families: groupFamilies(words, []) }))
  if (grouped.words === words) return grouped.families
  const families = groupFamilies(words, grouped.families)
  setGrouped({ words, families })
  return families
}

/** What rows do with the list. The functions stay the same, so that only a row that has changed is drawn again. */
function useWordActions(editor: ListEditor, openChipPopup: (request: ChipRequest) => void) {
  const added = useRef<number | null>(null)
  const [actions] = useState(() => {
    const add = (change: (words: ReturnType<typeof getWords>) => ReturnType<typeof getWords>) => {
      typing.report()
      added.current = getWords().length
      editor.edit(({ words }) => ({ words: change(words) }))
    }
    const getWords = () => editor.getState().draft.words
    const wordActions: WordActions & { addFamily: () => void } = {
      handleWordChange: (idx, word) => editor.edit(({ words }) => ({ words: withWord(words, idx, word) })),
      addFamily: () => add(withNewFamily),
      addWordToFamily: familyId => add(words => withNewWord(words, familyId)),
      openChipPopup(request) {
        typing.report()
        openChipPopup(request)
      },
      takeFocus(idx) {
        if (added.current !== idx) return false
        added.current = null
        return true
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
