/*
 * Lets the player set a pattern, a word list and a beat, and start a game with them. usePlayMenu
 * owns the choices, and each card gets the whole menu to read and change them. Until the menu is
 * ready there is only the header with a loading message. The play button stands below the
 * scrolling part, so it stays in view, and it is enabled only while canPlay holds.
 */
import { useRef } from 'react'
import { StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { BeatCard, PatternCard, usePlayMenu, WordListCard } from '@/components/playMenu'
import {
  Inert,
  LoadingState,
  MaxContentWidth,
  ScreenHeader,
  type ScreenProps,
  ScrollView,
  SpokenText,
  ThemedButton,
  usePlayerSize,
  useTheme,
} from '@/design'

/** The first design's menu, where a game is set up and started. */
export function PlayMenuScreen(screen: ScreenProps<'PlayMenu'>) {
  usePlayerSize('none')
  const { navigation } = screen
  const { colors, spacing } = useTheme()
  const { bottom } = useSafeAreaInsets()
  const menu = usePlayMenu(screen)
  // For the beat card, whose onModes scrolls to the end of the page. The ref is null while the
  // loading message shows.
  const scroll = useRef<ScrollView>(null)
  // Made ahead of the loading check because both returns use it.
  const header = <ScreenHeader title="Play" onBack={navigation.goBack} />
  if (!menu.isReady) {
    return (
      <View style={styles.fill}>
        {header}
        <LoadingState message="Loading..." />
      </View>
    )
  }
  // Opacity hides the menu without unmounting it, so its scroll position is kept for the way back.
  // Inert covers the cards and the reset, while the play button has canPlay for that. SpokenText
  // stays mounted with an empty text, since screen readers announce changes in a live region that
  // is already there.
  return (
    // The next screen is transparent: this one must not show through it.
    <View style={[styles.fill, !menu.isFocused && styles.hidden]}>
      {header}
      <ScrollView ref={scroll} style={styles.fill} showsVerticalScrollIndicator={false}>
        <Inert isOn={menu.isOpening}>
          <MaxContentWidth style={{ padding: spacing.xl, gap: spacing.lg }}>
            <PatternCard menu={menu} />
            <WordListCard menu={menu} onCreate={() => navigation.navigate('MyContent')} />
            <BeatCard menu={menu} onModes={() => scroll.current?.scrollToEnd()} />
            <ThemedButton
              variant="secondary"
              size="xs"
              onPress={() => void menu.reset()}
              style={styles.reset}
            >
              Reset to defaults
            </ThemedButton>
          </MaxContentWidth>
        </Inert>
      </ScrollView>
      <MaxContentWidth style={[styles.bar, { padding: spacing.lg, paddingBottom: bottom + spacing.lg }]}>
        <ThemedButton
          variant="cta"
          size="lg"
          shape="pill"
          flat={!menu.canPlay}
          disabled={!menu.canPlay}
          onPress={menu.play}
          style={[styles.play, !menu.canPlay && { backgroundColor: colors.border.primary }]}
        >
          {menu.isLoading ? 'LOADING…' : 'PLAY'}
        </ThemedButton>
        <SpokenText isLive>{menu.isLoading ? 'Loading' : ''}</SpokenText>
      </MaxContentWidth>
    </View>
  )
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  hidden: { opacity: 0 },
  reset: { alignSelf: 'center' },
  bar: { alignItems: 'center' },
  play: { width: '65%' },
})
