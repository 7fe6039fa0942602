/*
 * Lists the announcements of one view, active or trashed, newest first, with a tile for a new one
 * at the end. The panel measures itself to work out a row width that is at most a phone's.
 * Selection and draft belong to the parent: the selected row gets the live card, and presses are
 * passed up.
 */
import { useMemo, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { ConsoleText, consoleColors } from '@/admin/kit'
import { type FeedItem, feedCardHeight, isTrashed } from '@/components/feed'
import { Control, LongList, rgbaOf, useDesignTokens, useMs } from '@/design'
import { AnnouncementRow, cardWidth } from './AnnouncementRow'
import type { StoredAnnouncement } from './announcementDraft'
import { newestFirst } from './listTexts'
import type { MenuItem } from './RowMenu'

export type PostsView = 'active' | 'trash'

/** As wide as a phone, so that cards have the size that players see. */
const PHONE_WIDTH = 393
/**
 * Room kept free on both sides, so it is taken off the measured width twice.
 */
const EDGE = 12

interface AnnouncementsListPanelProps {
  announcements: readonly StoredAnnouncement[]
  view: PostsView
  /** Null while nothing is open or the open one is new. */
  selectedId: string | null
  /**
   * Highlights the tile at the end, as a new announcement has no row yet.
   */
  isWritingNew: boolean
  /**
   * Goes to the selected row alone; the others show what is stored.
   */
  liveItem: FeedItem | null
  onSelect: (announcement: StoredAnnouncement) => void
  /** Left out for accounts that may only look. */
  onNew?: () => void
  menuOf?: (announcement: StoredAnnouncement) => readonly MenuItem[]
}

export function AnnouncementsListPanel(props: AnnouncementsListPanelProps) {
  const { announcements, view, selectedId, isWritingNew, liveItem, onSelect, onNew, menuOf } = props
  // Zero until the first layout has been reported.
  const [measured, setMeasured] = useState(0)
  // Before the first layout the phone width stands in: 393 - 24 = 369. A panel of 1000 gives 976,
  // capped at 393; one of 320 gives 296. The inner maximum keeps a very narrow panel from giving a
  // negative width.
  const width = Math.min(PHONE_WIDTH, Math.max(0, (measured || PHONE_WIDTH) - 2 * EDGE))
  // The filter makes a new array, so sorting in place leaves the prop as it was. The memo keeps
  // typing in the editor from sorting anew.
  const rows = useMemo(
    () => announcements.filter(item => isTrashed(item) === (view === 'trash')).sort(newestFirst),
    [announcements, view],
  )
  // False in the trash and for accounts that may only look; it governs both the tile and the hint
  // in the empty list.
  const canAdd = view === 'active' && onNew !== undefined
  // extraData names what renderItem reads besides the item. Without it, rows could keep an old
  // width, highlight or live card while data stays the same array.
  return (
    <View style={styles.panel} onLayout={event => setMeasured(event.nativeEvent.layout.width)}>
      <LongList
        data={rows}
        keyOf={({ id }) => id}
        extraData={[width, selectedId, liveItem]}
        contentContainerStyle={styles.list}
        renderItem={({ item }) => (
          <AnnouncementRow
            announcement={item}
            liveItem={item.id === selectedId ? liveItem : null}
            isSelected={item.id === selectedId}
            width={width}
            onPress={() => onSelect(item)}
            menu={menuOf?.(item)}
          />
        )}
        ListEmptyComponent={<Nothing view={view} canAdd={canAdd} />}
        ListFooterComponent={
          canAdd ? <NewTile width={cardWidth(width)} isOpen={isWritingNew} onPress={onNew} /> : null
        }
      />
    </View>
  )
}

/**
 * The hint about the tile below depends on canAdd, so it does not point to a tile that is absent.
 */
const Nothing = ({ view, canAdd }: { view: PostsView; canAdd: boolean }) => (
  <View style={styles.nothing}>
    <ConsoleText weight="semibold">
      {view === 'trash' ? 'Trash is empty.' : 'No announcements yet.'}
    </ConsoleText>
    {canAdd && (
      <ConsoleText tone="soft" style={styles.centred}>
        Click "+ New" below to create your first home-screen announcement.
      </ConsoleText>
    )}
  </View>
)

interface NewTileProps {
  width: number
  isOpen: boolean
  onPress: () => void
}

function NewTile({ width, isOpen, onPress }: NewTileProps) {
  // The height of a feed card, so the tile takes the place that the new card will fill.
  const height = feedCardHeight(useMs())
  const { accentBright } = useDesignTokens().cta
  return (
    <Control
      onPress={onPress}
      style={({ pressed }) => [
        styles.tile,
        { width, height },
        isOpen && { borderColor: accentBright, backgroundColor: rgbaOf(accentBright, 0.1) },
        pressed && styles.pressed,
      ]}
    >
      <ConsoleText weight="semibold">+ New Announcement</ConsoleText>
    </Control>
  )
}

/**
 * In the tile's style list the open and pressed styles come after these, so they override the
 * border colour and opacity.
 */
const styles = StyleSheet.create({
  panel: { flex: 1 },
  list: { paddingVertical: 16, gap: 16 },
  nothing: { alignItems: 'center', gap: 8, padding: 24 },
  centred: { textAlign: 'center' },
  tile: {
    alignSelf: 'center',
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 22,
    borderWidth: 2,
    borderStyle: 'dashed',
    borderColor: consoleColors.line,
  },
  pressed: { opacity: 0.8 },
})
