/*
 * Draws the search field, the tab switcher, the chosen tab's content and the popup for a pressed
 * word. The active tab is kept here and passed to useDictionary, whose single result feeds the
 * field, the content and the popup. TabContent then decides between a notice about the engine, a
 * prompt and the tab itself. A chosen tab is also stored for the session, which is where the next
 * mount without an initialTab begins.
 */
import { type ReactNode, useCallback, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { WordActionPopupV2 } from '@/components/words'
import { ScrollView, SearchFieldV2, spacing, useDesignTokens, useResponsiveLayout } from '@/design'
import { DefinitionTabV2 } from './DefinitionTabV2'
import { DictionaryTabNavV2 } from './DictionaryTabNavV2'
import { EngineNotice } from './EngineNotice'
import { type DictionaryTab, getSessionTab, setSessionTab } from './lookup/sessionTab'
import { type Dictionary, useDictionary } from './lookup/useDictionary'
import { PromptV2 } from './PromptV2'
import { RelatedTabV2 } from './RelatedTabV2'
import { RhymeBreakdownTabV2 } from './RhymeBreakdownTabV2'
import { RhymeResultsListV2 } from './RhymeResultsListV2'
import { WordInfoNotice } from './WordInfoNotice'
import { WordStatsTabV2 } from './WordStatsTabV2'

interface Props {
  isDesktop?: boolean
  /** Kept free under the tabs' contents. */
  contentBottomPadding?: number
  /** The word it opens on. */
  initialWord?: string
  /** Without one, the tab that was chosen last on this screen. */
  initialTab?: DictionaryTab
}

/**
 * The switcher shows the tabs in this order, both for its chevrons and for its dots.
 */
const TABS: readonly { key: DictionaryTab; label: string }[] = [
  { key: 'stats', label: 'Word Stats' },
  { key: 'definition', label: 'Dictionary' },
  { key: 'rhymes', label: 'Rhymes' },
  { key: 'related', label: 'Thesaurus' },
  { key: 'breakdown', label: 'Rhyme Breakdown' },
]

/** Search, tabs and what they tell of a word: the body of the dictionary's screen and of its dialog. */
export function DictionaryCoreV2({
  isDesktop = false,
  contentBottomPadding = 0,
  initialWord = '',
  initialTab = getSessionTab(),
}: Props) {
  // Read on the first render only: a later change of initialTab does not move the user to another
  // tab. A new key on this component is what starts it afresh.
  const [activeTab, setActiveTab] = useState(initialTab)
  const dictionary = useDictionary(activeTab, initialWord)
  const { popup, search } = dictionary
  const { surface } = useDesignTokens()
  const { isLowest, isOnItsSide } = useResponsiveLayout()
  // Stores the choice outside the component as well, so it outlives an unmount. The empty
  // dependency list keeps the function identical between renders, which lets the memoised switcher
  // skip those where the tab is unchanged.
  const selectTab = useCallback((tab: DictionaryTab) => {
    setSessionTab(tab)
    setActiveTab(tab)
  }, [])
  const body = (
    <View style={[styles.column, isDesktop && styles.desktop]}>
      <View style={[styles.head, { borderBottomColor: surface.cardBorder }, isOnItsSide && styles.besides]}>
        <SearchFieldV2
          value={search.searchText}
          onChangeText={search.setSearchText}
          placeholder="Search for a word…"
          focuses={!initialWord}
          style={isOnItsSide && styles.half}
        />
        <View style={isOnItsSide && styles.half}>
          <DictionaryTabNavV2 tabs={TABS} activeTab={activeTab} onSelect={selectTab} />
        </View>
      </View>
      <View style={[styles.content, { paddingBottom: contentBottomPadding }]}>
        <TabContent tab={activeTab} dictionary={dictionary} />
      </View>
      <WordActionPopupV2 {...popup} />
    </View>
  )
  // In the lowest layouts the body gets a fixed height and the whole of it scrolls; elsewhere it
  // fills its parent and the content takes what the head leaves over.
  return isLowest ? <ScrollView contentContainerStyle={styles.least}>{body}</ScrollView> : body
}

/**
 * Tabs that stay behind the engine's notice until it is initialized, even after it has failed.
 */
const NEEDS_SOUNDS: ReadonlySet<DictionaryTab> = new Set(['stats', 'breakdown'])

function TabContent({ tab, dictionary }: { tab: DictionaryTab; dictionary: Dictionary }) {
  const { prompt, search } = dictionary
  // Before the engine is ready, a missing error means it is still loading, and all tabs wait. Once
  // there is an error, 'stats' and 'breakdown' show it with a retry, while the others go on:
  // 'rhymes' shows the error above its list, and 'definition' and 'related' work from the word's
  // info.
  if (!search.isInitialized && (NEEDS_SOUNDS.has(tab) || !search.error)) return <EngineNotice {...search} />
  // A prompt comes before the content, whichever tab is active.
  return prompt ? <PromptV2>{prompt}</PromptV2> : CONTENT[tab](dictionary)
}

/**
 * One renderer for each tab; the Record type makes the compiler ask for another when DictionaryTab
 * grows.
 */
const CONTENT: Record<DictionaryTab, (dictionary: Dictionary) => ReactNode> = {
  stats: ({ stats, info }) => <WordStatsTabV2 stats={stats} info={info} />,
  // Without an offline entry the notice gets the whole info object and speaks for its state.
  // 'related' does the same.
  definition: ({ info }) =>
    info.offline ? <DefinitionTabV2 offline={info.offline} /> : <WordInfoNotice {...info} />,
  rhymes: ({ search, openPopup }) => (
    <RhymeResultsListV2
      results={search.results}
      answerNumber={search.answerNumber}
      error={search.error}
      retry={search.retry}
      answeredText={search.answeredText}
      filters={search.filters}
      setFilters={search.setFilters}
      onWordPress={openPopup}
    />
  ),
  related: ({ info, openPopup }) =>
    info.offline ? (
      <RelatedTabV2 offline={info.offline} onWordPress={openPopup} />
    ) : (
      <WordInfoNotice {...info} />
    ),
  breakdown: ({ breakdown }) => <RhymeBreakdownTabV2 breakdown={breakdown} />,
}

const styles = StyleSheet.create({
  column: { flex: 1, width: '100%', alignSelf: 'center' },
  desktop: { maxWidth: 640 },
  head: { paddingTop: spacing.xl, paddingBottom: spacing.lg, borderBottomWidth: StyleSheet.hairlineWidth },
  besides: { flexDirection: 'row', alignItems: 'center', gap: spacing.xxl },
  half: { flex: 1 },
  content: { flex: 1 },
  /** Room for some rhymes below the search. */
  least: { height: 320 },
})
