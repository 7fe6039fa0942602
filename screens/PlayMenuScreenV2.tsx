/*
 * Shows the setup of a game: a header, cards for words, scheme and beat, and a shelf with the play
 * button. One menu object from usePlayMenu is shared by the cards, the reset button and the shelf,
 * so they work on the same choices. Until the menu is ready only the header and a loading message
 * appear. While it is opening a game the cards are inert, and once the screen loses focus it turns
 * invisible but stays mounted.
 */
import { useRef } from 'react'
import { ActivityIndicator, StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { BeatCard, type PlayMenu, SchemeCard, usePlayMenu, WordsCard } from '@/components/playMenu'
import {
  AppIcon,
  Control,
  FadingScroll,
  GemButton,
  GemText,
  Inert,
  LoadingState,
  MaxContentWidth,
  PLAY_FLOW_MAX_WIDTH,
  ScreenHeaderV2,
  type ScreenProps,
  type ScrollView,
  SpokenText,
  spacing,
  ThemedTextV2,
  useDesignTokens,
  useEffectsOnFocus,
  usePlayerSize,
  useResponsiveLayout,
} from '@/design'

/** In narrower windows the whole label would stand on the title. */
const ROOM_FOR_BOTH = 360

/** Where a game is set up and started. */
export function PlayMenuScreenV2(screen: ScreenProps<'PlayMenu'>) {
  usePlayerSize('none')
  useEffectsOnFocus()
  const menu = usePlayMenu(screen)
  // Lets the beat card scroll the page to its end through onModes, so that what it unfolds at the
  // bottom comes into view.
  const scroll = useRef<ScrollView>(null)
  // Shared by the loading and the ready page, so title and back button stay the same when one
  // gives way to the other.
  const header = {
    title: 'Customize Your Game',
    centerTitle: true,
    onBack: screen.navigation.goBack,
  }

  // This early return has to stay below the hooks: React needs the same hooks in the same order on
  // every render.
  if (!menu.isReady) {
    return (
      <View style={styles.fill}>
        <ScreenHeaderV2 {...header} />
        <LoadingState message="Loading..." />
      </View>
    )
  }
  return (
    // The next screen is transparent: this one must not show through it.
    <View style={[styles.fill, !menu.isFocused && styles.hidden]}>
      <ScreenHeaderV2 {...header} trailing={<ResetButton onPress={menu.reset} />} />
      <FadingScroll
        ref={scroll}
        style={styles.fill}
        contentContainerStyle={styles.page}
        showsVerticalScrollIndicator={false}
      >
        <Inert isOn={menu.isOpening}>
          <MaxContentWidth maxWidth={PLAY_FLOW_MAX_WIDTH} style={styles.cards}>
            <WordsCard menu={menu} />
            <SchemeCard menu={menu} />
            <BeatCard menu={menu} onModes={() => scroll.current?.scrollToEnd()} />
          </MaxContentWidth>
        </Inert>
      </FadingScroll>
      <PlayShelf menu={menu} />
    </View>
  )
}

function ResetButton({ onPress }: { onPress: () => Promise<void> }) {
  const { isNarrow, width } = useResponsiveLayout()
  // A window 359 wide gets the short label, one 360 wide the full one in two lines, unless the
  // layout already counts as narrow. The label given to Control stays complete in both cases.
  const isShort = isNarrow || width < ROOM_FOR_BOTH
  return (
    <Control
      label="Reset To Defaults"
      onPress={() => void onPress()}
      style={({ pressed }) => ({ opacity: pressed ? 0.6 : 1 })}
    >
      <ThemedTextV2 weight="semibold" size="caption" style={styles.reset}>
        {isShort ? 'Reset' : 'Reset To\nDefaults'}
      </ThemedTextV2>
    </Control>
  )
}

/**
 * Takes three members of the menu: canPlay disables and dims the button, isLoading swaps its icon
 * and text, and play is its press handler. The spoken text is empty except while loading, so the
 * live region changes when loading starts and the visible spinner is not the only sign of it.
 */
function PlayShelf({ menu: { canPlay, isLoading, play } }: { menu: PlayMenu }) {
  const { cta } = useDesignTokens()
  const { bottom } = useSafeAreaInsets()
  const { isLowest } = useResponsiveLayout()
  // The system's inset is added to the shelf's own padding, not weighed against it; the lowest
  // windows get the smaller padding and a flatter button to leave room for the cards.
  return (
    <View style={[styles.shelf, { paddingBottom: bottom + (isLowest ? spacing.sm : spacing.xxl) }]}>
      <GemButton
        glow={false}
        disabled={!canPlay}
        onPress={play}
        style={[styles.play, !canPlay && styles.off]}
        gemStyle={[styles.gem, isLowest && styles.flat]}
        contentStyle={styles.playContent}
      >
        {isLoading ? (
          <ActivityIndicator size={24} color={cta.textOnAccent} />
        ) : (
          <AppIcon name="playArrow" size={24} color={cta.textOnAccent} />
        )}
        <GemText size="xl">{isLoading ? 'Loading…' : 'Play'}</GemText>
      </GemButton>
      <SpokenText isLive>{isLoading ? 'Loading' : ''}</SpokenText>
    </View>
  )
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  hidden: { opacity: 0 },
  page: { paddingHorizontal: spacing.xxl, paddingVertical: spacing.xl },
  cards: { gap: spacing.lg },
  reset: { textAlign: 'right', lineHeight: 14 },
  shelf: { paddingTop: spacing.lg, paddingHorizontal: spacing.xxl, alignItems: 'center' },
  play: { width: '100%', maxWidth: 640 },
  off: { opacity: 0.5 },
  gem: { paddingVertical: 12 },
  flat: { paddingVertical: 4 },
  playContent: { flexDirection: 'row', justifyContent: 'center', gap: spacing.lg },
})
