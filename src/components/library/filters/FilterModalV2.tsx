import { useMemo, useRef, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { playbackActions } from '@/components/playback'
import type { BeatRecord, Preferences } from '@/core'
import {
  Popover,
  radii,
  ScrollView,
  spacing,
  ThemedTextV2,
  ToggleV2,
  useDesignTokens,
  useInheritedFocus,
  V2Gradient,
} from '@/design'
import {
  clearFilters,
  countFilters,
  setShow,
  toggled,
  useFilterChoices,
  useLibraryFilters,
} from '../libraryFilters'
import { ArtistsPage } from './ArtistsPage'
import { BpmFilter } from './BpmFilter'
import { bpmDomainOf } from './bpmRange'
import { ClearButton } from './ClearButton'
import { FilterLabel } from './FilterLabel'
import { PillSection, SectionRow } from './PillSection'

const WIDTH = 300

const SWITCHES: readonly [key: keyof Preferences['filters'], label: string][] = [
  ['showDownloadable', 'Downloadable'],
  ['showFavoritesOnly', 'Favorites Only'],
  ['showHiddenOnly', 'Hidden Beats Only'],
]

interface Props {
  visible: boolean
  onClose: () => void
  anchor: React.ComponentProps<typeof Popover>['anchor']
  /** The catalogue, whose names and tempos are offered. */
  beats: readonly BeatRecord[]
}

/** Every change counts at once: the library behind the popover follows. */
export function FilterModalV2({ beats, ...popover }: Props) {
  const { screen, surface } = useDesignTokens()
  const [openSections, setOpenSections] = useState<readonly string[]>([]) // also for the next time
  return (
    <Popover
      {...popover}
      width={WIDTH}
      align="right"
      label="Filters"
      style={[styles.panel, { borderColor: surface.cardBorder }]}
    >
      {maxHeight => (
        <>
          <V2Gradient css={screen.sheetBackground} style={StyleSheet.absoluteFill} />
          <Pages
            beats={beats}
            maxHeight={maxHeight}
            section={title => ({
              title,
              isOpen: openSections.includes(title),
              onToggle: () => setOpenSections(toggled(openSections, title)),
            })}
          />
        </>
      )}
    </Popover>
  )
}

interface PagesProps {
  beats: readonly BeatRecord[]
  maxHeight: number
  section: (title: string) => { title: string; isOpen: boolean; onToggle: () => void }
}

function Pages({ beats, maxHeight, section }: PagesProps) {
  const { surface } = useDesignTokens()
  const { filters, show } = useLibraryFilters()
  const choices = useFilterChoices(beats)
  const domain = useMemo(() => bpmDomainOf(beats), [beats])
  const [isChoosingArtists, setChoosingArtists] = useState(false)
  const [search, setSearch] = useState('')
  const { selectedGenres, selectedMoods, selectedArtists } = filters
  const canClear = countFilters(filters, { ...show, showDownloadable: true }) > 0 || show.showHiddenOnly

  if (isChoosingArtists) {
    return (
      <ArtistsPage
        names={choices.artists}
        selected={selectedArtists}
        maxHeight={maxHeight}
        search={search}
        onSearch={setSearch}
        onBack={() => setChoosingArtists(false)}
      />
    )
  }
  return (
    <ScrollView style={{ maxHeight }} showsVerticalScrollIndicator={false}>
      <View style={styles.header}>
        <ThemedTextV2 role="heading" aria-level={2} variant="tertiary" weight="bold" size="md">
          Filters
        </ThemedTextV2>
        <ClearButton text="Clear all" disabled={!canClear} onPress={clearFilters} />
      </View>
      <PillSection
        {...section('Genre')}
        names={choices.genres}
        selected={selectedGenres}
        onChange={playbackActions.setSelectedGenres}
      />
      <PillSection
        {...section('Mood')}
        names={choices.moods}
        selected={selectedMoods}
        onChange={playbackActions.setSelectedMoods}
      />
      <ArtistsRow count={selectedArtists.length} onPress={() => setChoosingArtists(true)} />
      <BpmFilter bounds={filters.bpmRange} domain={domain} />
      <View style={[styles.divider, { backgroundColor: surface.cardBorder }]} />
      <View style={styles.show}>
        <FilterLabel>Show</FilterLabel>
        {SWITCHES.map(([key, label]) => (
          <View key={key} style={styles.switch}>
            <ThemedTextV2 weight="medium" size="md">
              {label}
            </ThemedTextV2>
            <ToggleV2 label={label} value={show[key]} onValueChange={value => setShow(key, value)} />
          </View>
        ))}
      </View>
    </ScrollView>
  )
}

function ArtistsRow(props: { count: number; onPress: () => void }) {
  const row = useRef<View>(null)
  useInheritedFocus(row) // from the way back on their page
  return <SectionRow ref={row} title="Artists" {...props} />
}

const styles = StyleSheet.create({
  panel: { borderRadius: radii.surface, borderWidth: 1, overflow: 'hidden' },
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingHorizontal: spacing.xxl,
    paddingTop: spacing.xxl,
    paddingBottom: spacing.md,
    zIndex: 1,
  },
  divider: { height: 1 },
  show: { paddingHorizontal: spacing.xxl, paddingTop: spacing.xl, paddingBottom: spacing.md },
  switch: { minHeight: 48, flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
})
