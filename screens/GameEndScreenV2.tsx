/*
 * Closes a game with its figures, a review of its bars and the choice to replay or leave.
 * useGameEnd supplies the game and the ways on, and a word pressed in the review opens the popup
 * that lies over the page. The window's size decides how many bars are visible and whether the
 * review and the buttons stand below or beside each other.
 */
import { StyleSheet, View } from 'react-native'
import { GameReviewPane, lengthOfGame, reviewPitch, useGameEnd } from '@/components/game'
import { usePlayback } from '@/components/playback'
import { formatTime } from '@/components/player'
import { MetricRow } from '@/components/stats'
import { useWordPopup, WordActionPopupV2 } from '@/components/words'
import {
  AppIcon,
  CardSurfaceV2,
  GemButton,
  GemText,
  type IconName,
  MaxContentWidth,
  PLAY_FLOW_MAX_WIDTH,
  ScreenHeaderV2,
  ScrollView,
  spacing,
  ThemedTextV2,
  useDesignTokens,
  useDisablePausedExpand,
  useMs,
  usePlayerBottomPadding,
  usePlayerBottomTight,
  usePlayerSize,
  useResponsiveLayout,
} from '@/design'

/** What stands above, below and between the bars of the review. */
const AROUND_BARS = 350
/**
 * Fewer than two would hardly read as a list to scroll; beyond five the review grows no further,
 * however tall the window.
 */
const [FEWEST_BARS, MOST_BARS] = [2, 5]

/** What was rapped, and the three ways on. */
export function GameEndScreenV2() {
  usePlayerSize('classicModeMini')
  usePlayerBottomTight(true)
  useDisablePausedExpand(true)
  // Used twice, as the page's padding and in the sum for the bars below. Both need the same value,
  // or the buttons could end up behind the player.
  const paddingBottom = usePlayerBottomPadding() + spacing.lg
  // Comes from the overall stats, unlike the other two figures, which belong to this game.
  const streak = usePlayback(state => state.stats.currentStreak)
  const { text } = useDesignTokens()
  const { height, isOnItsSide } = useResponsiveLayout()
  // So many that the ways on are in sight.
  const fitting = Math.floor((height - paddingBottom - AROUND_BARS) / reviewPitch(useMs()))
  // With 100 of padding and a pitch of 60, a height of 700 leaves 250, so 4 bars fit. At 844 it
  // would be 6, which is cut to 5, and at 568 only 1, which is raised to 2. On its side the window
  // is too low for the sum to matter, so it gets the fewest.
  const visibleBars = isOnItsSide ? FEWEST_BARS : Math.min(MOST_BARS, Math.max(FEWEST_BARS, fitting))
  // `open` goes to the review's words and `popup` holds the matching props for the popup, so the
  // two have to come from the same call.
  const { open, popup } = useWordPopup()
  const { game, replaySameWords, replayNewWords, backToMenu } = useGameEnd()
  // The length is divided by 1000 and rounded before formatting: 95400 becomes 95. toLocaleString
  // groups large numbers in the user's own way.
  const metrics = [
    { label: 'Duration', value: formatTime(Math.round(lengthOfGame(game) / 1000)) },
    { label: 'Bars', value: game.totalBars.toLocaleString() },
    { label: 'Day Streak', value: streak.toLocaleString() },
  ]

  // The popup comes last and outside the scroll view, so it neither scrolls away nor adds to the
  // page's length. On its side, the panel and the buttons each take half the row through `fill`;
  // upright, they keep their natural heights.
  return (
    <View style={styles.fill}>
      <ScreenHeaderV2 title="Good job!" onBack={backToMenu} />
      <ScrollView contentContainerStyle={[styles.page, { paddingBottom }]}>
        <MaxContentWidth
          maxWidth={isOnItsSide ? undefined : PLAY_FLOW_MAX_WIDTH}
          style={[styles.column, isOnItsSide && styles.besides]}
        >
          <CardSurfaceV2 style={[styles.panel, isOnItsSide && styles.fill]}>
            <ThemedTextV2
              variant="caption"
              font="display"
              weight="semibold"
              size="caption"
              style={styles.caption}
            >
              Game Review
            </ThemedTextV2>
            <MetricRow metrics={metrics} size="lg" />
            <GameReviewPane visibleBars={visibleBars} onWordPress={open} style={styles.review} />
            <ThemedTextV2 variant="tertiary" size="caption" style={styles.hint}>
              Swipe up and down to scroll
            </ThemedTextV2>
          </CardSurfaceV2>
          <View style={[styles.column, isOnItsSide && styles.fill]}>
            <View style={styles.replays}>
              <ReplayButton icon="repeat" words="same words" onPress={replaySameWords} />
              <ReplayButton icon="shuffle" words="new words" onPress={replayNewWords} />
            </View>
            <CardSurfaceV2 onPress={backToMenu} style={styles.menu}>
              <AppIcon name="back" size={18} color={text.primary} />
              <ThemedTextV2 font="display" weight="semibold" size="md">
                Back to Menu
              </ThemedTextV2>
            </CardSurfaceV2>
          </View>
        </MaxContentWidth>
      </ScrollView>
      <WordActionPopupV2 {...popup} />
    </View>
  )
}

/**
 * Both lines of text take the colours meant for the accent, because they lie on the gem and not on
 * the page.
 */
function ReplayButton({ icon, words, onPress }: { icon: IconName; words: string; onPress: () => void }) {
  const { cta } = useDesignTokens()
  return (
    <GemButton
      onPress={onPress}
      glow={false}
      style={styles.replayButton}
      gemStyle={styles.gem}
      contentStyle={styles.replay}
    >
      <AppIcon name={icon} size={24} color={cta.textOnAccent} />
      <View>
        <GemText size="md">Replay</GemText>
        <ThemedTextV2
          font="display"
          weight="medium"
          size="caption"
          style={{ color: cta.textOnAccentSecondary }}
        >
          {words}
        </ThemedTextV2>
      </View>
    </GemButton>
  )
}

/**
 * flexGrow with centring keeps short content in the middle and still lets long content scroll; a
 * fixed height would cut it off. The replay buttons share a row evenly, and wrap when it is
 * narrower than twice 124 plus the gap.
 */
const styles = StyleSheet.create({
  fill: { flex: 1 },
  page: { flexGrow: 1, justifyContent: 'center', padding: spacing.xxl },
  column: { gap: spacing.xxl },
  besides: { flexDirection: 'row', alignItems: 'flex-start' },
  panel: { gap: spacing.xl },
  caption: { textTransform: 'uppercase', textAlign: 'center', letterSpacing: 0.8 },
  review: { borderWidth: 0, paddingHorizontal: 0 },
  hint: { textAlign: 'center' },
  replays: { flexDirection: 'row', flexWrap: 'wrap', gap: spacing.xl },
  replayButton: { flex: 1, minWidth: 124 },
  gem: { paddingVertical: 14, paddingHorizontal: 12, borderRadius: 20 },
  replay: { flexDirection: 'row', gap: 10, justifyContent: 'center' },
  menu: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: spacing.md },
})
