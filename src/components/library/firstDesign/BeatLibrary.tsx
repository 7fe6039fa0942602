/*
 * Shows the beat catalogue as a filtered and sorted list, with a bar for sorting and filtering
 * above it and floating buttons over its end. The catalogue passes through useVisibleBeats, and
 * the result feeds the rows, the scrolling, the download banner and the search for the playing
 * beat, so an index means the same in all of them. The list reports which rows are in sight, and
 * from that the screen decides whether to offer a jump to the playing beat. Opened from the play
 * menu, it also offers to take that beat.
 */
import { useCallback, useMemo, useRef, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { usePlayback } from '@/components/playback'
import type { BeatRecord } from '@/core'
import {
  AppIcon,
  Control,
  LoadingState,
  LongList,
  ScreenHeader,
  type ScreenProps,
  SettlingShield,
  ThemedButton,
  ThemedText,
  useAnchor,
  useMs,
  usePlayerBottomPadding,
  useResponsiveLayout,
  useTheme,
} from '@/design'
import { useBeatCatalogue } from '@/game'
import { takePlayingBeat } from '../chooseBeat'
import { countFilters, sortLabel, useLibraryFilters, useVisibleBeats } from '../libraryFilters'
import { SortModal } from '../SortModal'
import { useBeatRows } from '../useBeatRows'
import { useUndownloadedCount } from '../useMissingBeats'
import { useScrollToCurrent } from '../useScrollToCurrent'
import { useVerifiedDownloads } from '../useVerifiedDownloads'
import { BeatRow, beatRowHeight } from './BeatRow'
import { DownloadBanner } from './DownloadBanner'
import { FilterModal } from './FilterModal'
import { useBackRule } from './useBackRule'

/**
 * The words for the sort keys, shared by the bar's label and the sort dialog so that both name a
 * key alike.
 */
const SORT_NAMES = { title: 'Title', artist: 'Artist', bpm: 'BPM', genre: 'Genre' }
/** Height of each button that lies over the end of the list. */
const JUMP_ROOM = 38
const SELECT_ROOM = 60
/**
 * The banner's height of 46 and the gap of 4 between the floating buttons.
 */
const BANNER_ROOM = 50

export function BeatLibrary({ navigation, route }: ScreenProps<'BeatLibrary'>) {
  // Compared with true because the parameters, or this one among them, may be absent.
  const fromPlayMenu = route.params?.fromPlayMenu === true
  const { colors } = useTheme()
  const bottom = usePlayerBottomPadding()
  const { beats, isLoading, error } = useBeatCatalogue()
  const visible = useVisibleBeats(beats)
  const rows = useBeatRows(visible)
  const list = useScrollToCurrent(visible)
  const goBack = useBackRule(navigation)
  const [areFiltersOpen, setFiltersOpen] = useState(false)
  const [isBannerClosed, setBannerClosed] = useState(false)
  // Indexes into visible, replaced whenever the list reports its rows.
  const [inSight, setInSight] = useState({ first: 0, last: 0 })
  const downloadableCount = useUndownloadedCount(beats)
  useVerifiedDownloads(beats, isLoading)

  const beatId = usePlayback(state => state.currentTrack?.beatId)
  // Gives -1 when the playing beat is filtered out or nothing plays, and then there is no row to
  // jump to.
  const current = useMemo(() => visible.findIndex(beat => beat.beatId === beatId), [visible, beatId])
  // With rows 5 to 12 in sight, a beat at 3 or 13 brings up the button, one at 5 or 12 does not.
  const canJump = current >= 0 && (current < inSight.first || current > inSight.last)
  // Undefined outside the play menu, and this alone decides whether the select button exists, in
  // the bar or over the list.
  const takeBeat = fromPlayMenu ? () => takePlayingBeat(navigation) : undefined
  // In low windows what lies over the list elsewhere would leave nothing of it.
  const { isLow } = useResponsiveLayout()
  // What floats over the list is added to its covered room, so the last beats can be scrolled
  // clear of it. With all three in a tall window that is 38 + 60 + 50 = 148 on top of the player's
  // room. In a low one just the jump button counts, since the select button moves to the bar and
  // the banner to the list's footer.
  const jumpRoom = canJump ? JUMP_ROOM : 0
  const selectRoom = takeBeat && !isLow ? SELECT_ROOM : 0
  // False while loading or once closed. Closing lasts as long as this screen stays mounted.
  const banner = !isBannerClosed && !isLoading && (
    <DownloadBanner beats={visible} onClose={() => setBannerClosed(true)} />
  )
  // The length goes through a ref so that renderRow can read the newest one without depending on
  // it. It is set during render, before the list draws its rows.
  const count = useRef(0)
  count.current = visible.length
  // Changes its identity with rows alone. Adding visible.length to the dependencies would hand the
  // list a new function whenever a filter changes the count.
  const renderRow = useCallback(
    ({ item, index }: { item: BeatRecord; index: number }) => (
      <BeatRow item={item} isLastRow={index === count.current - 1} {...rows} />
    ),
    [rows],
  )
  return (
    <View style={styles.fill}>
      <ScreenHeader title="Beat Library" onBack={goBack} trailing={<QueueButton navigation={navigation} />} />
      <Bar onSelect={isLow ? takeBeat : undefined} onFilters={() => setFiltersOpen(true)} />
      {isLoading && <LoadingState message="Loading beats..." isInline />}
      {!isLoading && error && <OfflineBanner />}
      <View style={styles.fill}>
        <LongList
          ref={list}
          data={visible}
          keyOf={beat => beat.beatId}
          rowHeight={beatRowHeight(useMs())}
          reusesRows
          renderItem={renderRow}
          onVisibleRows={useCallback((first, last) => setInSight({ first, last }), [])}
          ListFooterComponent={isLow && banner ? banner : null}
          ListEmptyComponent={
            isLoading ? null : (
              <LoadingState
                state="empty"
                message="No beats match your filters."
                action={{ label: 'Adjust Filters', onPress: () => setFiltersOpen(true) }}
              />
            )
          }
          style={styles.fill}
          coveredBelow={bottom + jumpRoom + selectRoom + (isBannerClosed || isLow ? 0 : BANNER_ROOM)}
        />
        <SettlingShield shown={visible} />
      </View>
      <View style={[styles.buttons, { bottom }]}>
        {!isLow && banner}
        {takeBeat && !isLow && <ThemedButton onPress={takeBeat}>Select This Beat</ThemedButton>}
        {canJump && (
          <ThemedButton
            variant="link"
            size="xs"
            shape="pill"
            style={{ backgroundColor: colors.chrome.navBarBackground }}
            textStyle={{ color: colors.text.link }}
            onPress={() => list.current?.scrollToIndex({ index: current, viewPosition: 0.5 })}
          >
            ^^ Go To This Beat In Library ^^
          </ThemedButton>
        )}
      </View>
      <FilterModal
        visible={areFiltersOpen}
        onClose={() => setFiltersOpen(false)}
        beats={beats}
        downloadableCount={downloadableCount}
      />
    </View>
  )
}

/**
 * The number is drawn from one upwards, but the label speaks it at zero too. Subscribing here
 * keeps a change of the count from rendering the whole screen.
 */
function QueueButton({ navigation }: Pick<ScreenProps<'BeatLibrary'>, 'navigation'>) {
  const priorityCount = usePlayback(state => state.priorityCount)
  return (
    <Control
      label={`Queue, ${priorityCount} lined up`}
      onPress={() => navigation.navigate('Queue')}
      style={styles.row}
    >
      {priorityCount > 0 && (
        <ThemedText font="body" size="md">
          ({priorityCount})
        </ThemedText>
      )}
      <AppIcon name="queue" size={24} />
    </Control>
  )
}

interface BarProps {
  /** In low windows, where the button for it would cover the beats. */
  onSelect?: () => void
  /**
   * Opens the filter sheet, whose state the screen holds because the empty list's "Adjust Filters"
   * opens it as well.
   */
  onFilters: () => void
}

/**
 * The sort dialog hangs from its button: a press measures the button first and opens the dialog in
 * the callback, so the anchor is there when it shows. Both labels take the link colour as soon as
 * a sort or a filter is in force.
 */
function Bar({ onSelect, onFilters }: BarProps) {
  const { colors, spacing } = useTheme()
  const { filters, show } = useLibraryFilters()
  const sorter = useAnchor()
  const [isSortOpen, setSortOpen] = useState(false)
  const filterCount = countFilters(filters, show)
  const active = { color: colors.text.link }
  return (
    <View style={[styles.row, styles.bar, { paddingHorizontal: spacing.xl, paddingVertical: spacing.md }]}>
      <Control
        ref={sorter.ref}
        aria-expanded={isSortOpen}
        onPress={() => sorter.measure(() => setSortOpen(true))}
      >
        <ThemedText font="body" weight="semibold" size="md" style={filters.sortBy !== null && active}>
          {filters.sortBy ? `Sorted: ${sortLabel(filters, SORT_NAMES)}` : 'Sort by...'}
        </ThemedText>
      </Control>
      {onSelect && (
        <Control onPress={onSelect}>
          <ThemedText font="body" weight="bold" size="md" style={active}>
            Select This Beat
          </ThemedText>
        </Control>
      )}
      <Control onPress={onFilters}>
        <ThemedText font="body" weight="semibold" size="md" style={filterCount > 0 && active}>
          {filterCount > 0 ? `Filters: ${filterCount}` : 'Filter by...'}
        </ThemedText>
      </Control>
      <SortModal
        visible={isSortOpen}
        onClose={() => setSortOpen(false)}
        anchor={sorter.anchor}
        names={SORT_NAMES}
      />
    </View>
  )
}

/**
 * Stands above the list and does not replace it, so whatever beats the catalogue still has remain
 * usable after an error.
 */
function OfflineBanner() {
  const { colors, spacing } = useTheme()
  return (
    <ThemedText
      role="status"
      font="body"
      weight="semibold"
      size="md"
      style={{ color: colors.status.warning, textAlign: 'center', padding: spacing.md }}
    >
      Using offline catalog
    </ThemedText>
  )
}

/**
 * The floating buttons' container spans the full width. With box-none it lets touches beside the
 * buttons through to the list, while the buttons still take their own.
 */
const styles = StyleSheet.create({
  fill: { flex: 1 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  bar: { justifyContent: 'space-between', zIndex: 1 },
  buttons: {
    position: 'absolute',
    left: 0,
    right: 0,
    alignItems: 'center',
    gap: 4,
    pointerEvents: 'box-none',
  },
})
