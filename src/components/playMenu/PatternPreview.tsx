import { useState } from 'react'
import { StyleSheet, useWindowDimensions, View } from 'react-native'
import { type Box, type Ms, ThemedText, useMs, useTheme } from '@/design'
import type { GamePattern } from '@/game'
import { type GameColors, SkiaPatternGrid, useGameColors } from '@/game/grid'

interface Props {
  /** None while its words are being found. */
  pattern?: GamePattern | null
  barsToShow?: number
  /** Leaves the look of a card to the owner. */
  bare?: boolean
  /** Makes the words controls; told where in the window the word stands. */
  onWordPress?: (word: string, anchor: Box) => void
  wordFontSize?: number
}

const WIDEST = 1100
const AROUND = 50
const CALMER: Partial<GameColors> = {
  cellBackgroundPositive: '#2D1B6E',
  emptyDot: 'rgba(0,0,0,0)',
  cellOutlineWidth: 2,
}
const BAR_HEIGHT = 42
const BAR_MARGIN = 2

export const previewHeight = (bars: number, ms: Ms) =>
  bars * (ms(BAR_HEIGHT) + ms(BAR_MARGIN)) - ms(BAR_MARGIN)

/** The first bars of a game, as the grid will show them. */
export function PatternPreview({
  pattern = null,
  barsToShow = 4,
  bare = false,
  onWordPress,
  wordFontSize,
}: Props) {
  const ms = useMs()
  const { colors } = useTheme()
  const window = useWindowDimensions()
  const [measured, setMeasured] = useState(0)
  const width = measured || Math.max(0, Math.min(window.width, WIDEST) - AROUND)
  const gameColors = useGameColors(CALMER)
  const rows = {
    barHeight: ms(BAR_HEIGHT),
    cellHeight: ms(36),
    barMargin: ms(BAR_MARGIN),
    beatsMargin: ms(18),
  }
  const height = previewHeight(barsToShow, ms)
  const look = bare
    ? null
    : [styles.card, { backgroundColor: colors.background.surface, borderColor: colors.border.primary }]

  if (!pattern) {
    return (
      <View style={[look, styles.waiting]}>
        <ThemedText font="body" variant="muted">
          Loading pattern...
        </ThemedText>
      </View>
    )
  }
  return (
    <View style={look}>
      <View style={{ height }} onLayout={event => setMeasured(event.nativeEvent.layout.width)}>
        <SkiaPatternGrid
          {...rows}
          pattern={pattern}
          barsToShow={barsToShow}
          containerWidth={width}
          containerHeight={height}
          gameColors={gameColors}
          wordFontSize={wordFontSize}
          onWordTap={onWordPress}
        />
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  card: { borderWidth: 1, borderRadius: 10, padding: 8 },
  waiting: { height: 100, alignItems: 'center', justifyContent: 'center' },
})
