/*
 * Shows a page over the rest with a toolbar, a search field and a list of rows to pick from. It
 * keeps neither the search text nor the choice: typed text goes out through `onSearch`, and the
 * owner hands back the new `search` and the `items` that match it. `Chooser` only sets up the
 * overlay and passes all its props on to `ChooserPage`, which lays out the content.
 */
import type { ReactElement, ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { LongList, Overlay, SettlingShield, useClearSides } from '@/design'
import { ConsoleField } from './ConsoleField'
import { ConsoleText } from './ConsoleText'
import { consoleColors } from './colors'
import { DmsButton, DmsToolbar } from './toolbar'

interface ChooserProps<Item> {
  visible: boolean
  title: string
  onClose: () => void
  search: string
  onSearch: (text: string) => void
  /** Says what the search finds. */
  searchLabel: string
  /** The items that the search has found. */
  items: readonly Item[]
  /**
   * The keys serve twice: the list tells its rows apart by them, and joined together they tell the
   * `SettlingShield` which items are shown.
   */
  keyOf: (item: Item) => string
  renderItem: (row: { item: Item }) => ReactElement
  /** Rows draw anew when this changes. */
  extraData?: unknown
  /** Stands there without items. */
  emptyText: string
  /** Below the title. */
  note?: string
  /** At the end of the title's row. */
  tool?: ReactNode
  /** Stands in place of the items. */
  children?: ReactNode
}

/**
 * The list is given this as the height of its rows, and `chooserRowStyle` sets the same height. A
 * row from `renderItem` that is higher or lower would not agree with what the list was told.
 */
export const CHOOSER_ROW = 72

/** A list over everything else, to search and to pick from. Its owner closes it. */
export function Chooser<Item>(props: ChooserProps<Item>) {
  return (
    <Overlay
      visible={props.visible}
      fades={false}
      isPage
      onRequestClose={props.onClose}
      role="dialog"
      label={props.title}
    >
      <ChooserPage {...props} />
    </Overlay>
  )
}

function ChooserPage<Item>({
  title,
  onClose,
  search,
  onSearch,
  searchLabel,
  items,
  keyOf,
  renderItem,
  extraData,
  emptyText,
  note,
  tool,
  children,
}: ChooserProps<Item>) {
  const { top, bottom } = useSafeAreaInsets()
  const sides = useClearSides()
  // The insets come after `sides`, so their top and bottom padding wins. Further down, `??` lets
  // only null or undefined `children` bring up the list: a `false` from a condition would leave
  // the place of the items blank. The same holds for `tool` and the spacer that stands in for it.
  return (
    <View style={[styles.page, sides, { paddingTop: top, paddingBottom: bottom }]}>
      <DmsToolbar style={styles.bar}>
        <DmsButton label="Cancel" color={consoleColors.line} onPress={onClose} />
        <ConsoleText role="heading" aria-level={2} weight="semibold" numberOfLines={1} style={styles.title}>
          {title}
        </ConsoleText>
        {tool ?? <View style={styles.balance} />}
      </DmsToolbar>
      <View style={styles.head}>
        {note && (
          <ConsoleText tone="faint" size="body" numberOfLines={1}>
            {note}
          </ConsoleText>
        )}
        <ConsoleField label={searchLabel} value={search} onChangeText={onSearch} enterKeyHint="search" />
      </View>
      {children ?? (
        <View style={styles.list}>
          <LongList
            data={items}
            keyOf={keyOf}
            rowHeight={CHOOSER_ROW}
            renderItem={renderItem}
            extraData={extraData}
            keyboardDismissMode="on-drag"
            contentContainerStyle={styles.rows}
            ListEmptyComponent={
              <ConsoleText tone="soft" role="status" style={styles.empty}>
                {emptyText}
              </ConsoleText>
            }
          />
          <SettlingShield shown={items.map(keyOf).join()} />
        </View>
      )}
    </View>
  )
}

/**
 * Shared by the search field and the rows, so that their edges line up: in an area 1000 wide both
 * are 760 wide with 120 free on each side. `as const` keeps `'center'` a literal, as the style
 * types demand.
 */
const COLUMN = { width: '100%', maxWidth: 760, alignSelf: 'center' } as const

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: consoleColors.page },
  bar: { flexWrap: 'nowrap' },
  title: { flex: 1, textAlign: 'center' },
  balance: { width: 76 },
  head: { ...COLUMN, gap: 8, padding: 12 },
  list: { flex: 1 },
  rows: { ...COLUMN, paddingHorizontal: 12, paddingBottom: 12 },
  empty: { textAlign: 'center', padding: 32 },
})
