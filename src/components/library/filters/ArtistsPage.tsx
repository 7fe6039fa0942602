import { useRef } from 'react'
import { StyleSheet, View } from 'react-native'
import { playbackActions } from '@/components/playback'
import { plainText } from '@/core'
import {
  AppIcon,
  Control,
  ScrollView,
  SearchFieldV2,
  spacing,
  ThemedTextV2,
  useDesignTokens,
  useInheritedFocus,
} from '@/design'
import { toggled } from '../libraryFilters'
import { ClearButton } from './ClearButton'

interface Props {
  names: readonly string[]
  selected: readonly string[]
  maxHeight: number
  search: string
  onSearch: (search: string) => void
  onBack: () => void
}

export function ArtistsPage({ names, selected, maxHeight, search, onSearch, onBack }: Props) {
  const { cta, grid, text } = useDesignTokens()
  const back = useRef<View>(null)
  useInheritedFocus(back)
  const words = plainText(search)
  const found = names.filter(name => plainText(name).includes(words))
  return (
    <View style={{ maxHeight }}>
      <View style={styles.header}>
        <Control ref={back} label="Back to the filters" onPress={onBack} style={styles.back}>
          <AppIcon name="chevronLeft" size={18} color={text.primary} />
          <ThemedTextV2 weight="bold" size="md">
            Artists
          </ThemedTextV2>
        </Control>
        <ClearButton
          text="Clear"
          disabled={selected.length === 0}
          onPress={() => playbackActions.setSelectedArtists([])}
        />
      </View>
      <SearchFieldV2
        value={search}
        onChangeText={onSearch}
        placeholder="Search artists"
        style={styles.search}
      />
      <ScrollView contentContainerStyle={styles.list}>
        {found.map(name => {
          const isSelected = selected.includes(name)
          return (
            <Control
              key={name}
              aria-pressed={isSelected}
              gap={{ x: 0, y: 0 }}
              onPress={() => playbackActions.setSelectedArtists(toggled(selected, name))}
              style={({ pressed }) => [styles.row, pressed && { backgroundColor: grid.cellEmptyBackground }]}
            >
              <ThemedTextV2
                numberOfLines={1}
                size="md"
                variant={isSelected ? 'accent' : 'primary'}
                weight={isSelected ? 'semibold' : 'regular'}
                style={styles.name}
              >
                {name}
              </ThemedTextV2>
              {isSelected && <AppIcon name="check" size={18} color={cta.accentBright} />}
            </Control>
          )
        })}
        {found.length === 0 && (
          <ThemedTextV2 variant="tertiary" size="caption" style={styles.none}>
            No artists found
          </ThemedTextV2>
        )}
      </ScrollView>
    </View>
  )
}

const styles = StyleSheet.create({
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingHorizontal: spacing.xxl,
    paddingVertical: spacing.xl,
    zIndex: 1,
  },
  back: { flexDirection: 'row', alignItems: 'center', gap: spacing.xs },
  search: { marginHorizontal: spacing.xl },
  list: { paddingVertical: spacing.md },
  row: { minHeight: 48, flexDirection: 'row', alignItems: 'center', paddingHorizontal: spacing.xxl },
  name: { flex: 1 },
  none: { textAlign: 'center', padding: spacing.xxl },
})
