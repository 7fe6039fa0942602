/*
 * Closes a game with a heading, the review of its words and the buttons that lead on. On a phone
 * the two blocks stand one below the other, and on wider layouts they share a row. useGameEnd
 * supplies what the buttons need.
 */
import { StyleSheet, View } from 'react-native'
import { GameReviewPane, useGameEnd, WaysOn } from '@/components/game'
import {
  MaxContentWidth,
  SafeArea,
  ScrollView,
  ThemedText,
  usePlayerBottomPadding,
  usePlayerSize,
  useResponsiveLayout,
  useTheme,
} from '@/design'

const WIDEST = 1000

/** The first design's end of a game: its words, and the three ways on. */
export function GameEndScreen() {
  usePlayerSize('classicModeMini')
  const paddingBottom = usePlayerBottomPadding()
  const { spacing } = useTheme()
  const isPhone = useResponsiveLayout().breakpoint === 'phone'
  return (
    <SafeArea style={styles.fill}>
      <ScrollView contentContainerStyle={[styles.page, { padding: spacing.xl, paddingBottom }]}>
        <MaxContentWidth maxWidth={WIDEST} style={{ gap: spacing.xl }}>
          <ThemedText role="heading" aria-level={1} font="heading" size="3xl" style={styles.title}>
            Good job!
          </ThemedText>
          <View style={[!isPhone && styles.columns, { gap: spacing.xl }]}>
            <View style={!isPhone && styles.fill}>
              <GameReviewPane />
            </View>
            <View style={[isPhone ? styles.below : styles.besides, { gap: spacing.lg }]}>
              <WaysOn {...useGameEnd()} backLabel="<< Back to Menu <<" />
            </View>
          </View>
        </MaxContentWidth>
      </ScrollView>
    </SafeArea>
  )
}

/**
 * row-reverse puts the review, which comes first in the tree, on the right, and flex 1 on both
 * blocks makes them equally wide. flexGrow on the page centres short contents and still lets long
 * ones grow and scroll.
 */
const styles = StyleSheet.create({
  fill: { flex: 1 },
  page: { flexGrow: 1, justifyContent: 'center' },
  title: { textAlign: 'center' },
  columns: { flexDirection: 'row-reverse', alignItems: 'center' },
  below: { width: '70%', alignSelf: 'center' },
  besides: { flex: 1 },
})
