/*
 * Puts the rhyme dictionary's screen together: header, search field, tab bar, the active tab's
 * content, the filter sheet and the word popup. The active tab and the sheet's visibility are kept
 * here, and everything else comes from useDictionary, which is told the active tab. Its prompt,
 * when there is one, takes the place of the content on whichever tab is open. Otherwise CONTENT
 * picks the renderer for the tab and gives it the whole dictionary.
 */
import { type ReactNode, useState } from 'react'
import { ActivityIndicator, StyleSheet, View } from 'react-native'
import { AppIcon, Control, Input, MaxContentWidth, ScreenHeader, useTheme } from '@/design'
import { EngineNotice } from '../EngineNotice'
import type { DictionaryTab } from '../lookup/sessionTab'
import { type Dictionary, useDictionary } from '../lookup/useDictionary'
import { WordInfoNotice } from '../WordInfoNotice'
import { DefinitionTab } from './DefinitionTab'
import { DictionaryTabBar } from './DictionaryTabBar'
import { FilterSheet } from './FilterSheet'
import { Prompt } from './Prompt'
import { RelatedTab } from './RelatedTab'
import { RhymeResultsList } from './RhymeResultsList'
import { WordActionPopup } from './WordActionPopup'
import { WordStatsTab } from './WordStatsTab'

/**
 * There is no separate breakdown tab because the stats tab shows the breakdown itself.
 */
type Tab = Exclude<DictionaryTab, 'breakdown'>

/**
 * The tab bar gets this list as it stands, so its order is what the arrows are worked out from.
 */
const TABS: readonly { key: Tab; label: string }[] = [
  { key: 'rhymes', label: 'Rhymes' },
  { key: 'definition', label: 'Dictionary' },
  { key: 'related', label: 'Thesaurus' },
  { key: 'stats', label: 'Word Stats' },
]

interface Props {
  onBack: () => void
  /** Kept free for the player. */
  bottomPadding: number
}

/** The first design's rhyme dictionary. */
export function RhymeDictionaryView({ onBack, bottomPadding }: Props) {
  // The filter button is in the header on the rhymes tab only, while the sheet stays mounted on
  // all tabs and is opened by its visible flag. The bottom padding is applied around the content,
  // so the tabs need not know of the player.
  const { colors, spacing } = useTheme()
  const [activeTab, setActiveTab] = useState<Tab>('rhymes')
  const [isFilterOpen, setFilterOpen] = useState(false)
  const dictionary = useDictionary(activeTab)
  const { popup, prompt, search } = dictionary
  return (
    <View style={styles.fill}>
      <ScreenHeader
        title="Rhyme Dictionary"
        onBack={onBack}
        trailing={
          activeTab === 'rhymes' ? (
            <Control label="Filter Rhymes" onPress={() => setFilterOpen(true)}>
              <AppIcon name="settings" size={24} color={colors.text.primary} />
            </Control>
          ) : undefined
        }
      />
      <MaxContentWidth style={[styles.fill, { paddingBottom: bottomPadding }]}>
        <Input
          aria-label="Search for a word"
          value={search.searchText}
          onChangeText={search.setSearchText}
          placeholder="Search for a word..."
          autoCapitalize="none"
          autoCorrect={false}
          enterKeyHint="search"
          rightSlot={search.isLoading && <ActivityIndicator size="small" color={colors.brand.cta} />}
          style={{ padding: spacing.xl, paddingBottom: 0 }}
        />
        <DictionaryTabBar tabs={TABS} activeTab={activeTab} onSelect={setActiveTab} />
        {prompt ? <Prompt>{prompt}</Prompt> : CONTENT[activeTab](dictionary)}
      </MaxContentWidth>
      <FilterSheet
        visible={isFilterOpen}
        onClose={() => setFilterOpen(false)}
        filters={search.filters}
        setFilters={search.setFilters}
      />
      <WordActionPopup {...popup} />
    </View>
  )
}

/**
 * The record type demands an entry for each tab, so a new tab does not compile without its
 * content. These are plain functions called during render, not components, so they must not use
 * hooks themselves.
 */
const CONTENT: Record<Tab, (dictionary: Dictionary) => ReactNode> = {
  // Not held back until the engine is ready, because the list shows loading and errors itself.
  rhymes: ({ search, openPopup }) => (
    <RhymeResultsList
      results={search.results}
      answerNumber={search.answerNumber}
      isInitialized={search.isInitialized}
      error={search.error}
      retry={search.retry}
      answeredText={search.answeredText}
      onWordPress={openPopup}
    />
  ),
  // This tab and the next wait for the word's information, not for the rhyme engine. Until offline
  // is there, the notice covers both waiting and failure.
  definition: ({ info }) =>
    info.offline ? <DefinitionTab offline={info.offline} /> : <WordInfoNotice {...info} />,
  related: ({ info, openPopup }) =>
    info.offline ? (
      <RelatedTab offline={info.offline} onWordPress={openPopup} />
    ) : (
      <WordInfoNotice {...info} />
    ),
  // The figures wait for the engine instead. Missing word information does not hold them back,
  // since the tab deals with that itself.
  stats: ({ search, stats, info, breakdown }) =>
    search.isInitialized ? (
      <WordStatsTab stats={stats} info={info} breakdown={breakdown} />
    ) : (
      <EngineNotice {...search} />
    ),
}

const styles = StyleSheet.create({ fill: { flex: 1 } })
