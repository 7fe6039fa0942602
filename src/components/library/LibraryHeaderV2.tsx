/*
 * Switches the top of the library between a titled header and a search field. The caller owns the
 * search text, and its being null or not is the sole switch between the two. The search button
 * starts a search with an empty string, typing passes on the new text, and Cancel sets it back to
 * null.
 */
import { useRef } from 'react'
import { StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import {
  AppIcon,
  Control,
  MaxContentWidth,
  ScreenHeaderV2,
  SearchFieldV2,
  spacing,
  ThemedTextV2,
  useDesignTokens,
  useInheritedFocus,
  useLingering,
} from '@/design'
import { QueueButton } from './queue/QueueButton'

/** Of its widest column. */
export const LIBRARY_WIDTH = 1000

interface Props {
  /** Null while the player does not search. */
  search: string | null
  /**
   * An empty string opens or keeps the search; null ends it.
   */
  onSearch: (text: string | null) => void
  onBack: () => void
}

/** The screen's header; while the player searches, the field takes its place. */
export function LibraryHeaderV2({ search, onSearch, onBack }: Props) {
  // Compared with null, because an empty string is falsy and yet means that the search is open.
  const isSearching = search !== null
  // The header can still be mounted while the search is on. It then gets the "leaving" style,
  // which takes it out of the layout, hides it and lets presses through, so the bar already has
  // the place to itself.
  const hasHeader = useLingering(!isSearching)
  return (
    <>
      {hasHeader && (
        <ScreenHeaderV2
          title="Beat Library"
          onBack={onBack}
          centerTitle
          trailing={
            <View style={styles.buttons}>
              <QueueButton />
              <SearchButton isShown={!isSearching} onPress={() => onSearch('')} />
            </View>
          }
          style={isSearching && styles.leaving}
        />
      )}
      {isSearching && <SearchBar search={search} onSearch={onSearch} />}
    </>
  )
}

/**
 * Told whether it is shown because it can stay mounted inside the hidden header, where mounting
 * alone says nothing about visibility.
 */
function SearchButton({ isShown, onPress }: { isShown: boolean; onPress: () => void }) {
  const { text } = useDesignTokens()
  const button = useRef<View>(null)
  useInheritedFocus(button, isShown)
  return (
    <Control ref={button} label="Search beats" gap={{ x: 24 }} onPress={onPress}>
      <AppIcon name="search" size={24} color={text.primary} />
    </Control>
  )
}

/**
 * Stands in for the header at the top of the screen, so it adds the safe-area inset itself.
 * Without that the field would slide under the status bar.
 */
function SearchBar({ search, onSearch }: { search: string; onSearch: Props['onSearch'] }) {
  const { surface } = useDesignTokens()
  const { top } = useSafeAreaInsets()
  const bar = useRef<View>(null)
  useInheritedFocus(bar)
  return (
    <View ref={bar} style={[styles.bar, { paddingTop: top + spacing.xs, borderColor: surface.cardBorder }]}>
      <MaxContentWidth maxWidth={LIBRARY_WIDTH} style={styles.search}>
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
      </MaxContentWidth>
    </View>
  )
}

const styles = StyleSheet.create({
  leaving: { position: 'absolute', left: 0, right: 0, opacity: 0, pointerEvents: 'none' },
  buttons: { flexDirection: 'row', alignItems: 'center', gap: 24 },
  bar: { paddingBottom: spacing.xs, borderBottomWidth: 0.5, zIndex: 1 },
  // It ends where the rows below it end.
  search: { flexDirection: 'row', alignItems: 'center', gap: spacing.xxl, paddingHorizontal: spacing.xxl },
  field: { flex: 1 },
  pressed: { opacity: 0.6 },
})
