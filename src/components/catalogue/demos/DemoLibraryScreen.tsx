/*
 * Fills the library template with a grid of eighteen placeholder cards.
 */
import { FlatList, View } from 'react-native'
import { LibraryScreen, useLibraryColumns } from '@/components/templates'
import { ThemedSurface, ThemedText, useTheme } from '@/design'

const BEATS = Array.from({ length: 18 }, (_, index) => `Beat ${index + 1}`)

export function DemoLibraryScreen({ onExit }: { onExit: () => void }) {
  const { spacing } = useTheme()
  // Feeds three things that must agree: the list's key, `numColumns` and the width of a cell. With
  // 3 columns a cell takes 100 / 3, about 33.3 %. A new number changes the key, so the list is
  // mounted anew and starts at the top again.
  const columns = useLibraryColumns()
  return (
    <LibraryScreen title="Library" onBack={onExit}>
      <FlatList
        key={columns} // the number of columns of a list is fixed
        data={BEATS}
        numColumns={columns}
        keyExtractor={title => title}
        contentContainerStyle={{ padding: spacing.md }}
        renderItem={({ item }) => (
          <View style={{ width: `${100 / columns}%`, padding: spacing.md / 2 }}>
            <ThemedSurface radius="lg" style={{ minHeight: 80, padding: spacing.xl }}>
              <ThemedText font="body" weight="semibold" size="md">
                {item}
              </ThemedText>
            </ThemedSurface>
          </View>
        )}
      />
    </LibraryScreen>
  )
}
