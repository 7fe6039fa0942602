/*
 * Shows the words of a game as a scrolling list of bars, drawn in pieces. The scroll position
 * picks a piece, and that one is mounted with its neighbours, each placed by its offset in a view
 * as high as the whole game. Every piece cuts its own bars out of the pattern before the grid
 * draws them. Nothing is drawn until layout has told the width.
 */
import { useMemo, useState } from 'react'
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { type Box, type Ms, ScrollView, useDesignTokens, useMs } from '@/design'
import { type GamePattern, GameStateManager } from '@/game'
import { SkiaPatternGrid, type SkiaPatternGridProps, useGameColors } from '@/game/grid'

interface Props {
  pattern?: GamePattern | null
  visibleBars?: number
  /** Makes the words controls. */
  onWordPress?: (word: string, anchor: Box) => void
  style?: StyleProp<ViewStyle>
}

/**
 * Both ends count: bars 1 to 16 are 16. Without a finite end the pattern counts as a single bar.
 */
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
  const [piece, setPiece] = useState(0)
  // Kept from the first render, so the words stay when the manager moves on to another pattern. A
  // pattern passed in goes before it.
  const [played] = useState(() => GameStateManager.getState().currentPattern)
  const pattern = given ?? played
  const bars = pattern ? barsOf(pattern) : 0
  // An end before the start gives zero or fewer bars and shows nothing. The hooks stand above this
  // return because their order must not change between renders.
  if (!pattern || !(bars > 0)) return null

  const rows = rowsOf(ms)
  const pitch = reviewPitch(ms)
  // The last bar has no margin below it. With a pitch of 44 and a margin of 2, eight bars take
  // 350.
  const heightOf = (count: number) => count * pitch - rows.barMargin
  // With 30 bars there are pieces 0, 1 and 2. At the top only 0 and 1 are mounted, and a bounce
  // above the top, which gives piece -1, still keeps 0.
  const inSight = [piece - 1, piece, piece + 1].filter(index => index >= 0 && index * PIECE < bars)
  return (
    <View style={[styles.frame, { borderColor: surface.cardBorder }, style]}>
      <ScrollView
        style={{ height: heightOf(Math.min(visibleBars, bars)) }}
        tabIndex={onWordPress ? undefined : 0} // otherwise the keyboard scrolls by going through the words
        aria-label="Words of the game"
        onScroll={({ nativeEvent }) => setPiece(Math.floor(nativeEvent.contentOffset.y / (PIECE * pitch)))}
        scrollEventThrottle={16}
      >
        <View style={{ height: heightOf(bars) }} onLayout={event => setWidth(event.nativeEvent.layout.width)}>
          {width > 0 &&
            inSight.map(index => (
              <View key={index} style={[styles.piece, { top: index * PIECE * pitch }]}>
                <Piece
                  {...rows}
                  pattern={pattern}
                  row={index * PIECE}
                  containerWidth={width}
                  containerHeight={heightOf(Math.min(PIECE, bars - index * PIECE))}
                  gameColors={gameColors}
                  onWordTap={onWordPress}
                />
              </View>
            ))}
        </View>
      </ScrollView>
    </View>
  )
}

/** So many bars are drawn on one surface, and only those near the window: phones have no surface for a long game. */
const PIECE = 12

function Piece({ pattern, row, ...grid }: SkiaPatternGridProps & { pattern: GamePattern; row: number }) {
  // Kept until the pattern or the row changes, so scrolling hands the grid the same object again.
  const bars = useMemo(() => {
    const first = Number.isFinite(pattern.startBar) ? pattern.startBar : 1
    const startBar = first + row
    // The last piece may be short: of bars 1 to 30, row 24 covers 25 to 30, not 25 to 36.
    const endBar = Math.min(startBar + PIECE - 1, Number.isFinite(pattern.endBar) ? pattern.endBar : first)
    const slots = pattern.slots.filter(({ absoluteBar }) => absoluteBar >= startBar && absoluteBar <= endBar)
    return { ...pattern, startBar, endBar, slots }
  }, [pattern, row])
  return <SkiaPatternGrid {...grid} pattern={bars} barsToShow={PIECE} showBarNumbers />
}

const styles = StyleSheet.create({
  piece: { position: 'absolute', left: 0 },
  frame: { width: '100%', borderRadius: 12, borderWidth: 1, paddingHorizontal: 8, overflow: 'hidden' },
})
