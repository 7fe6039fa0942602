import { StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import {
  AppIcon,
  Control,
  ScreenHeaderV2,
  SearchFieldV2,
  spacing,
  ThemedTextV2,
  useDesignTokens,
} from '@/design'
import { QueueButton } from './queue/QueueButton'

interface Props {
  /** Null while the player does not search. */
  search: string | null
  onSearch: (text: string | null) => void
  onBack: () => void
}

/** The screen's header; while the player searches, the field takes its place. */
export function LibraryHeaderV2({ search, onSearch, onBack }: Props) {
  const { surface, text } = useDesignTokens()
  const { top } = useSafeAreaInsets()
  if (search === null) {
    return (
      <ScreenHeaderV2
        title="Beat Library"
        onBack={onBack}
        centerTitle
        trailing={
          <View style={styles.buttons}>
            <QueueButton />
            <Control label="Search beats" gap={{ x: 24 }} onPress={() => onSearch('')}>
              <AppIcon name="search" size={24} color={text.primary} />
            </Control>
          </View>
        }
      />
    )
  }
  return (
    <View style={[styles.bar, { paddingTop: top + spacing.xs, borderColor: surface.cardBorder }]}>
      <SearchFieldV2
        focuses
        value={search}
        onChangeText={onSearch}
        placeholder="Search beats…"
        style={styles.field}
      />
      <Control onPress={() => onSearch(null)} style={({ pressed }) => pressed && styles.pressed}>
        <ThemedTextV2 variant="accent" weight="semibold" size="md">
          Cancel
        </ThemedTextV2>
      </Control>
    </View>
  )
}

const styles = StyleSheet.create({
  buttons: { flexDirection: 'row', alignItems: 'center', gap: 24 },
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.xxl,
    paddingHorizontal: spacing.screenEdge,
    paddingBottom: spacing.xs,
    borderBottomWidth: 0.5,
    zIndex: 1,
  },
  field: { flex: 1 },
  pressed: { opacity: 0.6 },
})
