/*
 * Puts together the beat library: the catalogue is joined with the bundled beats, narrowed by
 * search and filters, and shown as a long list under a row of chips. The search text lives here
 * and decides much of the screen, since an open search hides the chips and the download chip.
 * Coming from the play menu adds a way to select the playing beat, as a button or as a chip
 * depending on the window. The filter modal is held here too, because both its chip and the empty
 * list can open it.
 */
import { useCallback, useEffect, useMemo, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { usePlayback } from '@/components/playback'
import type { BeatRecord } from '@/core'
import {
  LongList,
  MaxContentWidth,
  Moving,
  type ScreenProps,
  SettlingShield,
  SideScroll,
  spacing,
  useAnchor,
  useCloseOnBack,
  usePlayerBottomPadding,
  useResponsiveLayout,
} from '@/design'
import { prepareSearch, useBeatCatalogue } from '@/game'
import { transition } from '@/platform/transition'
import { withBundledBeats } from '@/playback'
import { BEAT_ROW_HEIGHT, BeatRowV2 } from './BeatRowV2'
import { takePlayingBeat } from './chooseBeat'
import { DownloadChip } from './DownloadChip'
import { FilterModalV2 } from './filters/FilterModalV2'
import { LibraryChip } from './LibraryChip'
import { LIBRARY_WIDTH, LibraryHeaderV2 } from './LibraryHeaderV2'
import { LibraryNotices } from './LibraryNotices'
import { countFilters, sortLabel, useLibraryFilters, useVisibleBeats } from './libraryFilters'
import { NoBeatsFound } from './NoBeatsFound'
import { useGlide } from './Notice'
import { SELECT_BUTTON_ROOM, SelectBeatButton } from './SelectBeatButton'
import { SortModal } from './SortModal'
import { useAutoDownloads } from './useAutoDownloads'
import { useBeatRows } from './useBeatRows'
import { useScrollToCurrent } from './useScrollToCurrent'
import { useVerifiedDownloads } from './useVerifiedDownloads'

const SORT_NAMES = { title: 'Name', artist: 'Artist', bpm: 'BPM', genre: 'Genre' }
/** Narrower windows have less around the chips. */
const ALL_CHIPS = 360

/** Every beat there is: to search, sort and filter, to hear, to keep and to fetch. */
export function BeatLibraryV2({ navigation, route }: ScreenProps<'BeatLibrary'>) {
  const fromPlayMenu = route.params?.fromPlayMenu === true
  const bottom = usePlayerBottomPadding()
  // Undefined unless the player came from the play menu; then neither the chip nor the button for
  // selecting appears.
  const takeBeat = fromPlayMenu ? () => takePlayingBeat(navigation) : undefined
  // Decides between the two: with room for the player the button stands over the list, otherwise
  // the chip takes over. The list gets extra space below just for the button.
  const { hasRoomForPlayer: hasButton } = useResponsiveLayout()
  const catalogue = useBeatCatalogue()
  // Memoised so that the array stays the same between renders; the hooks and the modal below all
  // receive it.
  const beats = useMemo(() => withBundledBeats(catalogue.beats), [catalogue.beats])
  // Null means the search is closed, while an empty string means it is open with nothing typed
  // yet. The list treats both as no search text, but the chips come back only on null.
  const [search, setSearch] = useState<string | null>(null)
  const visible = useVisibleBeats(beats, { search: search ?? '', arranged: catalogue.newestFirst })
  const list = useScrollToCurrent(visible)
  const rows = useBeatRows(visible)
  // Stays the same function until `rows` changes, so that typing in the search does not by itself
  // hand the list a new renderer.
  const renderRow = useCallback(
    ({ item }: { item: BeatRecord }) => <BeatRowV2 item={item} {...rows} />,
    [rows],
  )
  const glide = useGlide()
  const filterChip = useAnchor()
  const [areFiltersOpen, setFiltersOpen] = useState(false)
  // The chip is measured first and the modal opened afterwards, so its anchor is known by the time
  // it shows. The sort chip does the same.
  const openFilters = () => filterChip.measure(() => setFiltersOpen(true))
  useVerifiedDownloads(beats, catalogue.isLoading)
  // Null stands for a catalogue that is still loading, so an incomplete list is not taken for the
  // whole.
  const isAsking = useAutoDownloads(catalogue.isLoading ? null : beats)
  // With a search open, going back closes the search first.
  useCloseOnBack(search !== null, () => setSearch(null))
  // The effect below also runs on mount, where the search is null already and nothing changes.
  const filters = usePlayback(state => state.filters)
  // biome-ignore lint/correctness/useExhaustiveDependencies: a search passes over filters, so a new one ends it
  useEffect(() => setSearch(null), [filters])

  function look(text: string | null) {
    // Runs when the search opens, not at each letter, since `search` is null only before the first
    // call. Waiting for the transition keeps the preparation out of the animation.
    if (search === null) void transition.finished().then(() => prepareSearch(beats))
    setSearch(text)
    // A new text gives other results, so the list jumps back to its top rather than staying at an
    // old offset.
    list.current?.scrollToIndex({ index: 0, animated: false })
  }
  return (
    <View style={styles.fill}>
      <LibraryHeaderV2 search={search} onSearch={look} onBack={navigation.goBack} />
      <MaxContentWidth maxWidth={LIBRARY_WIDTH} style={styles.fill}>
        {search === null && (
          <Chips
            onSelect={hasButton ? undefined : takeBeat}
            onVibe={() => navigation.navigate('ChooseYourVibe', fromPlayMenu ? { fromPlayMenu } : undefined)}
            filterChip={filterChip.ref}
            areFiltersOpen={areFiltersOpen}
            onFilters={openFilters}
          />
        )}
        {search === null && !catalogue.isLoading && <DownloadChip beats={visible} onGone={glide.fill} />}
        <LibraryNotices
          isLoading={catalogue.isLoading}
          isOffline={catalogue.error !== null}
          isSearching={search !== null}
          isAsking={isAsking}
          onGone={glide.fill}
        />
        <Moving by={glide.motion} style={styles.fill}>
          <LongList
            ref={list}
            data={visible}
            keyOf={beat => beat.beatId}
            rowHeight={BEAT_ROW_HEIGHT}
            reusesRows
            renderItem={renderRow}
            ListEmptyComponent={
              catalogue.isLoading ? null : <NoBeatsFound isSearch={search !== null} onAdjust={openFilters} />
            }
            style={styles.fill}
            contentContainerStyle={styles.list}
            coveredBelow={bottom + (takeBeat && hasButton ? SELECT_BUTTON_ROOM : 0)}
          />
          <SettlingShield shown={visible} />
        </Moving>
      </MaxContentWidth>
      {takeBeat && hasButton && <SelectBeatButton bottom={bottom} onPress={takeBeat} />}
      <FilterModalV2
        visible={areFiltersOpen}
        onClose={() => setFiltersOpen(false)}
        anchor={filterChip.anchor}
        beats={beats}
      />
    </View>
  )
}

interface ChipsProps {
  /** In small windows, where the button for it would cover the beats. */
  onSelect?: () => void
  onVibe: () => void
  filterChip: React.ComponentProps<typeof LibraryChip>['ref']
  areFiltersOpen: boolean
  onFilters: () => void
}

/**
 * The sort modal belongs to this row, so opening a search removes it along with the chips. The
 * filter state comes from the parent and outlives them.
 */
function Chips({ onSelect, onVibe, filterChip, areFiltersOpen, onFilters }: ChipsProps) {
  const { filters, show } = useLibraryFilters()
  const sortChip = useAnchor()
  const [isSortOpen, setSortOpen] = useState(false)
  // At 0 the chip reads "Filter" and is not lit; at 2 it reads "Filters: 2" and is.
  const filterCount = countFilters(filters, show)
  const { isNarrow: isTight, width } = useResponsiveLayout()
  // Not the same as the hook's own `isNarrow`, which is called `isTight` here. A width of 359 is
  // narrow and 360 is not. The tight case wins for the vibe chip, which then gets no fixed width;
  // otherwise it is 76 wide when narrow and 88 when not.
  const isNarrow = width < ALL_CHIPS
  // They scroll anyway there, and stand whole.
  const chip = isTight ? undefined : styles.chip
  return (
    <SideScroll style={styles.bar} contentContainerStyle={[styles.chips, isNarrow && styles.narrow]}>
      {onSelect && <LibraryChip icon="check" text="Select this beat" isActive onPress={onSelect} />}
      <LibraryChip
        icon="music"
        text="Vibe"
        label="Choose your vibe"
        onPress={onVibe}
        style={isTight ? undefined : isNarrow ? styles.shortVibe : styles.vibe}
      />
      <LibraryChip
        ref={sortChip.ref}
        icon="sort"
        text={filters.sortBy ? `Sorted: ${sortLabel(filters, SORT_NAMES)}` : 'Sort'}
        isActive={filters.sortBy !== null}
        isOpen={isSortOpen}
        onPress={() => sortChip.measure(() => setSortOpen(true))}
        style={chip}
      />
      <LibraryChip
        ref={filterChip}
        icon="filter"
        text={filterCount > 0 ? `Filters: ${filterCount}` : 'Filter'}
        isActive={filterCount > 0}
        isOpen={areFiltersOpen}
        onPress={onFilters}
        style={chip}
      />
      <SortModal
        visible={isSortOpen}
        onClose={() => setSortOpen(false)}
        anchor={sortChip.anchor}
        names={SORT_NAMES}
      />
    </SideScroll>
  )
}

/**
 * The sort and filter chips start at 104 and share the spare width up to 200 each. The bar itself
 * neither grows nor shrinks, which leaves the remaining height to the list.
 */
const styles = StyleSheet.create({
  fill: { flex: 1 },
  bar: { flexGrow: 0, flexShrink: 0, zIndex: 1 },
  chips: {
    flexGrow: 1,
    gap: spacing.md,
    paddingHorizontal: spacing.screenEdge,
    paddingVertical: spacing.xl,
  },
  narrow: { paddingHorizontal: spacing.lg },
  vibe: { width: 88 },
  shortVibe: { width: 76 },
  chip: { flexGrow: 1, flexBasis: 104, maxWidth: 200 },
  list: { paddingHorizontal: spacing.xxl },
})
