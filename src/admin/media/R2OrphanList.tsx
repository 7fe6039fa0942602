import { useState } from 'react'
import { View } from 'react-native'
import { Chooser, chooserRowStyle, DmsButton, foundBy, RowTexts } from '@/admin/kit'

interface R2OrphanListProps<Item> {
  visible: boolean
  title: string
  items: readonly Item[]
  keyExtractor: (item: Item) => string
  renderItem: (item: Item) => { primary: string; secondary?: string }
  searchText: (item: Item) => string
  /** What the button of each row says. */
  actionLabel: string
  /** The list stays open until its owner closes it. Left out for accounts that may only look. */
  onAction?: (item: Item) => void
  onClose: () => void
}

/** What a banner has counted, each with the way to put it right. */
export function R2OrphanList<Item>({
  items,
  keyExtractor,
  renderItem,
  searchText,
  actionLabel,
  onAction,
  ...frame
}: R2OrphanListProps<Item>) {
  const [search, setSearch] = useState('')
  return (
    <Chooser
      {...frame}
      search={search}
      onSearch={setSearch}
      searchLabel="Search…"
      emptyText={search ? 'No items match your search.' : 'Nothing here.'}
      items={foundBy(search, items, searchText)}
      keyOf={keyExtractor}
      renderItem={({ item }) => {
        const { primary, secondary } = renderItem(item)
        return (
          <View style={chooserRowStyle}>
            <RowTexts title={primary} detail={secondary} />
            <DmsButton
              label={actionLabel}
              subject={primary}
              disabled={!onAction}
              onPress={() => onAction?.(item)}
            />
          </View>
        )
      }}
    />
  )
}
