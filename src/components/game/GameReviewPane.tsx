import { useState } from 'react'
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { type Box, type Ms, ScrollView, useDesignTokens, useMs } from '@/design'
import { type GamePattern, GameStateManager } from '@/game'
import { SkiaPatternGrid, useGameColors } from '@/game/grid'

interface Props {
  pattern?: GamePattern | null
  visibleBars?: number
  /** Makes the words controls. */
  onWordPress?: (word: string, anchor: Box) => void
  style?: StyleProp<ViewStyle>
}

const barsOf = ({ startBar, endBar }: GamePattern) => {
  const first = Number.isFinite(startBar) ? startBar : 1
  return (Number.isFinite(endBar) ? endBar : first) - first + 1
}

const rowsOf = (ms: Ms) => ({ barHeight: ms(42), cellHeight: ms(36), barMargin: ms(2), beatsMargin: ms(18) })

/** From one bar to the next. */
export const reviewPitch = (ms: Ms) => rowsOf(ms).barHeight + rowsOf(ms).barMargin

/** All words of a finished game, bar by bar. */
export function GameReviewPane({ pattern: given = null, visibleBars = 8, onWordPress, style }: Props) {
  const ms = useMs()
  const gameColors = useGameColors()
  const { surface } = useDesignTokens()
  const [width, setWidth] = useState(0)
  const [played] = useState(() => GameStateManager.getState().currentPattern)
  const pattern = given ?? played
  const bars = pattern ? barsOf(pattern) : 0
  if (!pattern || !(bars > 0)) return null

  const rows = rowsOf(ms)
  const heightOf = (count: number) => count * reviewPitch(ms) - rows.barMargin
  return (
    <View style={[styles.frame, { borderColor: surface.cardBorder }, style]}>
      <ScrollView
        nestedScrollEnabled
        style={{ height: heightOf(Math.min(visibleBars, bars)) }}
        tabIndex={onWordPress ? undefined : 0} // otherwise the keyboard scrolls by going through the words
        aria-label="Words of the game"
      >
        <View style={{ height: heightOf(bars) }} onLayout={event => setWidth(event.nativeEvent.layout.width)}>
          {width > 0 && (
            <SkiaPatternGrid
              {...rows}
              pattern={pattern}
              barsToShow={bars}
              containerWidth={width}
              containerHeight={heightOf(bars)}
              gameColors={gameColors}
              showBarNumbers
              onWordTap={onWordPress}
            />
          )}
        </View>
      </ScrollView>
    </View>
  )
}

const styles = StyleSheet.create({
  frame: { width: '100%', borderRadius: 12, borderWidth: 1, paddingHorizontal: 8, overflow: 'hidden' },
})
