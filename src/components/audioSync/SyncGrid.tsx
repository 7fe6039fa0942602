import { useEffect, useState } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { usePlayback } from '@/components/playback'
import { useMs, useResponsiveLayout, useScreenLight } from '@/design'
import { type GamePattern, rowMeasures } from '@/game'
import { loadGrid, SkiaVisualizer, useGameColors } from '@/game/grid'

const MOST_BARS = 4
/** In low windows, where the slider is to be in sight too. */
const FEWEST_BARS = 2
const BELOW = 20
/** For the ball, which bounces above the first row. */
const ABOVE = 76
const BARS = 2000
const MARKS = ['🥁', '🥁', '🥁', '💥']

/** The fourth beat of every bar is marked. */
const SYNC_PATTERN: GamePattern = {
  templateId: '__sync__',
  startBar: 1,
  endBar: BARS,
  slots: Array.from({ length: BARS }, (_, index) => ({
    barIndex: index % MOST_BARS,
    absoluteBar: index + 1,
    beatIndex: 3,
    word: ' ', // the mark stands there
    rhymeGroup: 'C',
  })),
  groupWords: {},
  generatedAt: 0,
}

/** Four bars of the game's grid over the sync beat, with what is to be heard on each beat. */
export function SyncGrid() {
  useScreenLight()
  const ms = useMs()
  const bars = useResponsiveLayout().isLow ? FEWEST_BARS : MOST_BARS
  const [width, setWidth] = useState(0)
  const [canDraw, setCanDraw] = useState(false)
  useEffect(() => {
    loadGrid().then(
      () => setCanDraw(true),
      () => {},
    ) // the slider works without it
  }, [])
  const { BAR_HEIGHT, BAR_MARGIN, BEATS_MARGIN } = rowMeasures(ms)
  const row = BAR_HEIGHT + BAR_MARGIN
  const height = bars * row + BELOW + ms(ABOVE)
  return (
    <View
      aria-hidden
      style={[styles.grid, { height }]}
      onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}
    >
      <SkiaVisualizer
        pattern={SYNC_PATTERN}
        currentBarInt={usePlayback(state => state.currentBarInt)}
        isPlaying={usePlayback(state => state.isPlaying)}
        showBall
        showBarNumbers={false}
        containerWidth={canDraw ? width : 0}
        containerHeight={height}
        bottomPadding={BELOW}
        barHeight={BAR_HEIGHT}
        cellHeight={BAR_HEIGHT - 7}
        beatsMargin={BEATS_MARGIN}
        barMargin={BAR_MARGIN}
        barsToShow={bars}
        gameColors={useGameColors()}
      />
      {width > 0 && (
        <View style={[styles.marks, { top: ms(ABOVE), left: BEATS_MARGIN, right: BEATS_MARGIN }]}>
          {Array.from({ length: bars }, (_, bar) => (
            // biome-ignore lint/suspicious/noArrayIndexKey: a row is its place
            <View key={bar} style={[styles.row, { height: row, gap: ms(2) * 2 }]}>
              {MARKS.map((mark, beat) => (
                // biome-ignore lint/suspicious/noArrayIndexKey: a mark is its beat
                <Text key={beat} allowFontScaling={false} style={[styles.mark, { fontSize: ms(20) }]}>
                  {mark}
                </Text>
              ))}
            </View>
          ))}
        </View>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  grid: { width: '100%' },
  marks: { position: 'absolute', pointerEvents: 'none' },
  row: { flexDirection: 'row', alignItems: 'center' },
  mark: { flex: 1, textAlign: 'center' },
})
