/*
 * Lays out the home page: a top bar, then either the statistics or a centre that carries the feed
 * and player, with a shelf and its tools sheet in windows below desktop size. The screen component
 * owns the state and passes values and callbacks down, so its parts meet only through it. Its
 * toggles keep the statistics and the tools from being open together, each putting the other away
 * first. A news item chosen in the carousel is stored here and handed back to both the carousel
 * and the detail sheet.
 */
import { type ComponentProps, useCallback, useRef, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { type FeedItem, HomeFeedCarouselV2, HomeFeedDetailSheetV2 } from '@/components/feed'
import { Centre, HomeShelf, type ToolRoute, ToolsSheet, TopBar } from '@/components/home'
import { usePlayback } from '@/components/playback'
import { HomeMenuVariant, HomeMenuVariantV2 } from '@/components/player'
import { StatsView, StatsViewV2 } from '@/components/stats'
import {
  DesignGate,
  Inert,
  MaxContentWidth,
  PLAY_FLOW_MAX_WIDTH,
  type ScreenProps,
  ScrollView,
  useCloseOnBack,
  useDesignTokens,
  useEffectsOnFocus,
  useFocusWhileOpen,
  useMs,
  usePlayerBottomPadding,
  usePlayerSize,
  useResponsiveLayout,
  useTheme,
} from '@/design'

/** From here every area of the app is opened. */
export function HomeMenuScreen({ navigation }: ScreenProps<'HomeMenu'>) {
  const { breakpoint } = useResponsiveLayout()
  const isDesktop = breakpoint === 'desktop'
  // Below desktop size the page puts a player of its own into the centre, so the shared one is
  // asked for only on desktop.
  usePlayerSize(isDesktop ? 'fullWidthBottom' : 'none')
  const insets = useSafeAreaInsets()
  useEffectsOnFocus()
  const [areToolsOpen, setToolsOpen] = useState(false)
  // Setting state while rendering makes React render again before it goes on to the children. The
  // second pass finds the flag false, so this cannot loop. Without it, a window widened with the
  // tools open would keep the page inert.
  if (isDesktop && areToolsOpen) setToolsOpen(false) // their button has gone with the shelf
  const [showsStats, setShowsStats] = useState(false)
  // Null means that no item is open; the detail sheet stays mounted and is told so through its
  // item.
  const [news, setNews] = useState<FeedItem | null>(null)
  // Stays 0 until the shelf reports its height through onHeight; the tools sheet takes it as its
  // bottom.
  const [shelfHeight, setShelfHeight] = useState(0)

  useCloseOnBack(showsStats, () => setShowsStats(false))

  const toolsButton = useRef<View>(null)
  const closeTools = useCallback(() => setToolsOpen(false), [])
  // For leaving from within the sheet: it closes the tools and also returns the focus to their
  // button. The toggles and play use closeTools, which leaves the focus alone.
  const leaveTools = useCallback(() => {
    closeTools()
    toolsButton.current?.focus() // the keyboard goes on where it was
  }, [closeTools])
  const toggleStats = () => {
    closeTools()
    setShowsStats(!showsStats)
  }
  const toggleTools = () => {
    setShowsStats(false)
    setToolsOpen(!areToolsOpen)
  }
  const play = () => {
    closeTools()
    navigation.navigate('PlayMenu', { gameMode: 'classic' })
  }
  const openTool = (route: ToolRoute) => {
    leaveTools()
    navigation.navigate(route)
  }

  return (
    <View style={[styles.fill, { paddingTop: insets.top }]}>
      <Inert isOn={areToolsOpen} style={styles.fill}>
        <TopBar
          isDesktop={isDesktop}
          showsStats={showsStats}
          onStreak={toggleStats}
          onHelp={() => navigation.navigate('FAQ')}
          onSettings={() => navigation.navigate('AccountSettings')}
        />
        {showsStats ? (
          <Stats />
        ) : (
          <Centre below={isDesktop ? null : <FeedAndPlayer opened={news} onOpen={setNews} />} />
        )}
      </Inert>
      {!isDesktop && (
        <HomeShelf
          showsStats={showsStats}
          areToolsOpen={areToolsOpen}
          toolsRef={toolsButton}
          onStats={toggleStats}
          onPlay={play}
          onTools={toggleTools}
          onHeight={setShelfHeight}
        />
      )}
      {areToolsOpen && <ToolsSheet bottom={shelfHeight} onClose={leaveTools} onOpen={openTool} />}
      <HomeFeedDetailSheetV2 item={news} onClose={() => setNews(null)} />
    </View>
  )
}

/**
 * Taken from the carousel's own props, so a change of their types there shows up here.
 */
type NewsProps = Pick<ComponentProps<typeof HomeFeedCarouselV2>, 'opened' | 'onOpen'>

const FeedAndPlayer = (news: NewsProps) => (
  <>
    <DesignGate v2={Feed} {...news} />
    <View style={styles.player}>
      <DesignGate v1={FramedPlayer} v2={HomeMenuVariantV2} />
    </View>
  </>
)

function FramedPlayer() {
  const { borderRadius, colors } = useTheme()
  return (
    <View style={[styles.frame, { borderRadius: borderRadius.lg, borderColor: colors.border.primary }]}>
      <HomeMenuVariant />
    </View>
  )
}

/**
 * Handed to DesignGate as a component, not as an element, so its hook runs only when the gate
 * renders it.
 */
const Feed = (news: NewsProps) => (
  <HomeFeedCarouselV2 streakState={usePlayback(state => state.stats)} {...news} />
)

function Stats() {
  const ms = useMs()
  const area = useRef<ScrollView>(null)
  useFocusWhileOpen(area) // it opens above its button
  const isV2 = useDesignTokens().name === 'v2'
  // Without this sum the last figures could not be scrolled clear of what stands over the foot of
  // the page.
  const paddingBottom = usePlayerBottomPadding() + ms(56) // the play button reaches up over the shelf
  return (
    <ScrollView
      ref={area}
      tabIndex={0}
      aria-label="Statistics"
      style={styles.scroll}
      contentContainerStyle={[styles.stats, { paddingBottom }]}
    >
      <MaxContentWidth maxWidth={isV2 ? PLAY_FLOW_MAX_WIDTH : undefined}>
        <DesignGate v1={StatsView} v2={StatsViewV2} />
      </MaxContentWidth>
    </ScrollView>
  )
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  scroll: { flex: 1, outlineOffset: -2 }, // it reaches to the window's edges
  stats: { paddingHorizontal: 20, paddingTop: 8 },
  frame: { borderWidth: 1, overflow: 'hidden' },
  player: { paddingHorizontal: 16, maxWidth: 640, width: '100%', alignSelf: 'center' },
})
