import { useFocusEffect } from '@react-navigation/native'
import { type ReactNode, useCallback, useRef, useState } from 'react'
import { type LayoutChangeEvent, StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { HomeFeedCarouselV2 } from '@/components/feed'
import { Hero, HomeShelf, type ToolRoute, ToolsSheet } from '@/components/home'
import { usePlayback } from '@/components/playback'
import {
  HomeMenuVariant,
  HomeMenuVariantV2,
  usePlayerBottomPadding,
  usePlayerSize,
} from '@/components/player'
import { StatsView, StatsViewV2 } from '@/components/stats'
import {
  AppIcon,
  Control,
  DesignGate,
  MaxContentWidth,
  PLAY_FLOW_MAX_WIDTH,
  type ScreenProps,
  ScrollView,
  ThemedTextV2,
  useBackgroundEffects,
  useCovered,
  useDesignTokens,
  useMs,
  useResponsiveLayout,
  useTheme,
} from '@/design'

/** From here every area of the app is opened. */
export function HomeMenuScreen({ navigation }: ScreenProps<'HomeMenu'>) {
  const { breakpoint } = useResponsiveLayout()
  const isDesktop = breakpoint === 'desktop'
  usePlayerSize(isDesktop ? 'fullWidthBottom' : 'none')
  const insets = useSafeAreaInsets()
  const { showEffects } = useBackgroundEffects()
  const [areToolsOpen, setToolsOpen] = useState(false)
  if (isDesktop && areToolsOpen) setToolsOpen(false) // their button has gone with the shelf
  const [showsStats, setShowsStats] = useState(false)
  const [shelfHeight, setShelfHeight] = useState(0)

  useFocusEffect(
    useCallback(() => {
      showEffects(1)
    }, [showEffects]),
  )

  const toolsButton = useRef<View>(null)
  const behindTools = useRef<View>(null)
  useCovered(behindTools, areToolsOpen)
  const closeTools = useCallback(() => setToolsOpen(false), [])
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
      <View ref={behindTools} style={styles.fill}>
        <TopBar
          isDesktop={isDesktop}
          showsStats={showsStats}
          onStreak={toggleStats}
          onHelp={() => navigation.navigate('FAQ')}
          onSettings={() => navigation.navigate('AccountSettings')}
        />
        {showsStats ? <Stats /> : <Centre below={isDesktop ? null : <FeedAndPlayer />} />}
      </View>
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
    </View>
  )
}

/** The logo over whatever stands below it, or beside it on a phone that lies on its side. */
function Centre({ below }: { below: ReactNode }) {
  const ms = useMs()
  const { isOnItsSide } = useResponsiveLayout()
  const [height, setHeight] = useState(0)
  const [taken, setTaken] = useState(0)
  // A covered screen has no height.
  const measure = ({ nativeEvent }: LayoutChangeEvent) => {
    if (nativeEvent.layout.height > 0) setHeight(nativeEvent.layout.height)
  }
  const room = height === 0 ? Number.POSITIVE_INFINITY : isOnItsSide ? height : height - taken
  const hero = <Hero room={room} />
  if (isOnItsSide && below) {
    return (
      <View style={[styles.fill, styles.besides]} onLayout={measure}>
        <ScrollView style={styles.fill} contentContainerStyle={styles.centre}>
          {hero}
        </ScrollView>
        <ScrollView style={styles.besidesHero} contentContainerStyle={styles.middle}>
          {below}
        </ScrollView>
      </View>
    )
  }
  return (
    <ScrollView style={styles.fill} contentContainerStyle={styles.tall} onLayout={measure}>
      <View style={styles.centre}>{hero}</View>
      {below && (
        <View
          style={{ paddingBottom: ms(44) }}
          onLayout={({ nativeEvent }) => setTaken(nativeEvent.layout.height)}
        >
          {below}
        </View>
      )}
    </ScrollView>
  )
}

const FeedAndPlayer = () => (
  <>
    <DesignGate v2={Feed} />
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

const Feed = () => <HomeFeedCarouselV2 streakState={usePlayback(state => state.stats)} />

function Stats() {
  const ms = useMs()
  const isV2 = useDesignTokens().name === 'v2'
  const paddingBottom = usePlayerBottomPadding() + ms(56) // the play button reaches up over the shelf
  return (
    <ScrollView
      tabIndex={0}
      aria-label="Statistics"
      style={styles.fill}
      contentContainerStyle={[styles.stats, { paddingBottom }]}
    >
      <MaxContentWidth maxWidth={isV2 ? PLAY_FLOW_MAX_WIDTH : undefined}>
        <DesignGate v1={StatsView} v2={StatsViewV2} />
      </MaxContentWidth>
    </ScrollView>
  )
}

interface TopBarProps {
  isDesktop: boolean
  showsStats: boolean
  onStreak: () => void
  onHelp: () => void
  onSettings: () => void
}

function TopBar({ isDesktop, showsStats, onStreak, onHelp, onSettings }: TopBarProps) {
  const streak = usePlayback(state => state.stats.currentStreak)
  const { name, text } = useDesignTokens()
  return (
    <View style={styles.topBar}>
      <Control onPress={onStreak} label={`Day streak: ${streak}`} aria-expanded={showsStats}>
        <ThemedTextV2 font="display" weight="bold" size="xl">
          🔥 {streak}
        </ThemedTextV2>
      </Control>
      {!isDesktop && (
        <View style={styles.topButtons}>
          {name === 'v2' && (
            <Control onPress={onHelp} gap={{ x: 22 }}>
              <AppIcon name="help" size={28} color={text.primary} />
              <ThemedTextV2 variant="secondary" size="caption" style={styles.helpLabel}>
                Help
              </ThemedTextV2>
            </Control>
          )}
          <Control onPress={onSettings} label="Settings" gap={{ x: 22 }}>
            <AppIcon name="settings" size={28} color={text.primary} />
          </Control>
        </View>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  topBar: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingHorizontal: 24,
    paddingVertical: 12,
  },
  topButtons: { flexDirection: 'row', alignItems: 'center', gap: 22 },
  // Hangs below the icons, which stand on one line.
  helpLabel: { position: 'absolute', top: '100%', alignSelf: 'center' },
  tall: { flexGrow: 1 },
  centre: { flexGrow: 1, alignItems: 'center', justifyContent: 'center' },
  middle: { flexGrow: 1, justifyContent: 'center' },
  besides: { flexDirection: 'row' },
  // Clear of the play button, which reaches up between the halves.
  besidesHero: { flex: 1.5, marginLeft: 72, marginRight: 16 },
  stats: { paddingHorizontal: 20, paddingTop: 8 },
  frame: { borderWidth: 1, overflow: 'hidden' },
  player: { paddingHorizontal: 16, maxWidth: 640, width: '100%', alignSelf: 'center' },
})
