import { useMemo, useState } from 'react'
import { StyleSheet, useWindowDimensions, View } from 'react-native'
import { type Box, ms, ThemedText, useTheme } from '@/design'
import type { GamePattern } from '@/game'
import { SkiaPatternGrid, WordHit } from '@/game/grid'
import { wordBoxes } from './wordBoxes'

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
const BAR_HEIGHT = 42
const BAR_MARGIN = 2

export const previewHeight = (bars: number) => bars * (ms(BAR_HEIGHT) + ms(BAR_MARGIN)) - ms(BAR_MARGIN)

/** The first bars of a game, as the grid will show them. */
export function PatternPreview({
  pattern = null,
  barsToShow = 4,
  bare = false,
  onWordPress,
  wordFontSize,
}: Props) {
  const { colors } = useTheme()
  const window = useWindowDimensions()
  const [measured, setMeasured] = useState(0)
  const width = measured || Math.max(0, Math.min(window.width, WIDEST) - AROUND)
  // The same object as long as the theme is, or the grid is drawn anew with every render.
  const gameColors = useMemo(
    () => ({
      ...colors.game,
      textMuted: colors.text.muted,
      textPrimary: colors.text.primary,
      cellBackgroundPositive: '#2D1B6E',
      emptyDot: 'rgba(0,0,0,0)',
      cellOutlineWidth: 2,
    }),
    [colors],
  )
  const rows = {
    barHeight: ms(BAR_HEIGHT),
    cellHeight: ms(36),
    barMargin: ms(BAR_MARGIN),
    beatsMargin: ms(18),
  }
  const height = previewHeight(barsToShow)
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
        />
        {onWordPress &&
          wordBoxes(pattern, { ...rows, width, barsToShow }).map(word => (
            <WordHit key={`${word.top} ${word.left}`} {...word} onWordTap={onWordPress} />
          ))}
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  card: { borderWidth: 1, borderRadius: 10, padding: 8 },
  waiting: { height: 100, alignItems: 'center', justifyContent: 'center' },
})
