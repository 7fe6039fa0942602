import { useEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { usePlayback } from '@/components/playback'
import { type Ms, useMs } from '@/design'
import { type GamePattern, rowMeasures } from '@/game'
import { loadGrid, SkiaVisualizer, useGameColors } from '@/game/grid'

interface LiveGridProps {
  bars: number
  /** Without words the cells are empty. */
  pattern?: GamePattern | null
  showBall?: boolean
  showBarNumbers?: boolean
}

const BELOW_ROWS = 8
/** For the ball, which bounces above the first row and grows with the window. */
export const roomAboveRows = (ms: Ms) => ms(76)

/** How much room so many bars take. */
export function liveGridHeight(bars: number, ms: Ms) {
  const { BAR_HEIGHT, BAR_MARGIN } = rowMeasures(ms)
  return bars * (BAR_HEIGHT + BAR_MARGIN) + BELOW_ROWS + roomAboveRows(ms)
}

/** A few bars of the game's own grid, in time with the beat that plays. */
export function LiveGrid({ bars, pattern, showBall, showBarNumbers = false }: LiveGridProps) {
  const ms = useMs()
  const [width, setWidth] = useState(0)
  const [canDraw, setCanDraw] = useState(false)
  useEffect(() => {
    loadGrid().then(
      () => setCanDraw(true),
      () => {},
    ) // what stands around it goes without
  }, [])
  const gameColors = useGameColors()
  const { BAR_HEIGHT, BAR_MARGIN, BEATS_MARGIN } = rowMeasures(ms)
  return (
    <View style={styles.fill} onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}>
      <SkiaVisualizer
        pattern={pattern}
        currentBarInt={usePlayback(state => state.currentBarInt) ?? 1}
        isPlaying={usePlayback(state => state.isPlaying)}
        showBall={showBall}
        showBarNumbers={showBarNumbers}
        containerWidth={canDraw ? width : 0}
        containerHeight={liveGridHeight(bars, ms)}
        bottomPadding={BELOW_ROWS}
        barHeight={BAR_HEIGHT}
        cellHeight={BAR_HEIGHT - 7}
        beatsMargin={BEATS_MARGIN}
        barMargin={BAR_MARGIN}
        barsToShow={bars}
        gameColors={gameColors}
      />
    </View>
  )
}

const styles = StyleSheet.create({ fill: { flex: 1 } })
