/*
 * Lists names in a sheet, narrows them by a typed search and reports the complete new selection
 * after each press. The selection belongs to the caller: only the search text is held here, and a
 * tick appears once the caller passes the changed selectedItems back in. Clearing reports an empty
 * selection and leaves the search text alone.
 */
import { useState } from 'react'
import { StyleSheet } from 'react-native'
import { plainText } from '@/core'
import { AppIcon, Control, Input, ThemedText, useTheme } from '@/design'
import { toggled } from '../libraryFilters'
import { Sheet, SheetGroup, SheetLabel } from './Sheet'

interface Props {
  visible: boolean
  onClose: () => void
  title: string
  items: readonly string[]
  selectedItems: readonly string[]
  onSelectionChange: (items: string[]) => void
  searchable?: boolean
}

/** Picks any number of names; the library follows each press. */
export function MultiSelectModal({
  items,
  selectedItems,
  onSelectionChange,
  searchable = false,
  ...sheet
}: Props) {
  const { colors, spacing } = useTheme()
  const [search, setSearch] = useState('')
  // Spaces alone are no search: every item stays listed, and an empty list then reads "No items
  // available".
  const isSearching = search.trim() !== ''
  // Both sides pass through plainText so that they are compared in the same form, and a match
  // anywhere in the name counts: "Bap" finds "Boom Bap". Names that the search leaves out stay
  // selected and still count in the label above the list.
  const found = isSearching ? items.filter(item => plainText(item).includes(plainText(search))) : items
  return (
    <Sheet {...sheet} done="Done" onClear={() => onSelectionChange([])}>
      {searchable && (
        <Input
          value={search}
          onChangeText={setSearch}
          aria-label={`Search ${sheet.title}`}
          placeholder="Search..."
          autoCapitalize="none"
          autoCorrect={false}
        />
      )}
      <SheetLabel>{`${selectedItems.length} SELECTED`}</SheetLabel>
      {found.length === 0 && (
        <ThemedText variant="muted" font="body" size="md">
          {isSearching ? 'No items match your search' : 'No items available'}
        </ThemedText>
      )}
      <SheetGroup>
        {found.map(item => {
          // Decides the tick, and toggled makes the same test on a press: a selected name is taken
          // out, another is added at the end, so "Drill" pressed with ['Trap'] reports ['Trap',
          // 'Drill'].
          const isSelected = selectedItems.includes(item)
          return (
            <Control
              key={item}
              aria-pressed={isSelected}
              gap={{ x: 0, y: 0 }}
              onPress={() => onSelectionChange(toggled(selectedItems, item))}
              style={({ pressed }) => [
                styles.row,
                { paddingHorizontal: spacing.lg },
                pressed && { backgroundColor: colors.background.surfaceElevated },
              ]}
            >
              <ThemedText font="body" size="lg" numberOfLines={1} style={styles.name}>
                {item}
              </ThemedText>
              {isSelected && <AppIcon name="check" size={20} color={colors.brand.cta} />}
            </Control>
          )
        })}
      </SheetGroup>
    </Sheet>
  )
}

const styles = StyleSheet.create({
  row: { minHeight: 48, flexDirection: 'row', alignItems: 'center' },
  name: { flex: 1 },
})
