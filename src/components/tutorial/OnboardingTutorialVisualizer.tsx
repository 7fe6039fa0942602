import { useEffect, useMemo, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { usePlayback } from '@/components/playback'
import { LoadingState, ms } from '@/design'
import { getRowMeasures } from '@/game'
import { loadGrid, SkiaVisualizer, useGameColors } from '@/game/grid'
import { useIsBeatOnItsWay } from './TutorialBeat'
import { barsToPattern, TUTORIAL_BALL_PATTERN, type TutorialBar } from './tutorialBars'

interface Props {
  bars?: readonly TutorialBar[]
  showBall?: boolean
}

const BELOW_ROWS = 8
/** For the ball, which bounces above the first row and grows with the window. */
const ABOVE_ROWS = 76

/** A few bars of the game's own grid, in time with the beat that plays. */
export function OnboardingTutorialVisualizer({ bars = TUTORIAL_BALL_PATTERN, showBall = true }: Props) {
  const { BAR_HEIGHT, BAR_MARGIN } = getRowMeasures()
  const height = bars.length * (BAR_HEIGHT + BAR_MARGIN) + BELOW_ROWS + ms(ABOVE_ROWS)
  return (
    <View style={{ height }}>
      {useIsBeatOnItsWay() ? (
        <LoadingState message="The beat is on its way…" />
      ) : (
        <Grid bars={bars} showBall={showBall} height={height} />
      )}
    </View>
  )
}

function Grid({ bars, showBall, height }: Required<Props> & { height: number }) {
  const [width, setWidth] = useState(0)
  const [canDraw, setCanDraw] = useState(false)
  useEffect(() => {
    loadGrid().then(
      () => setCanDraw(true),
      () => {},
    ) // the words around it teach without it
  }, [])
  const pattern = useMemo(() => barsToPattern(bars), [bars])
  const gameColors = useGameColors()
  const { BAR_HEIGHT, BAR_MARGIN, BEATS_MARGIN } = getRowMeasures()
  return (
    <View style={styles.fill} onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}>
      <SkiaVisualizer
        pattern={pattern}
        currentBarInt={usePlayback(state => state.currentBarInt) ?? 1}
        isPlaying={usePlayback(state => state.isPlaying)}
        showBall={showBall}
        showBarNumbers={false}
        containerWidth={canDraw ? width : 0}
        containerHeight={height}
        bottomPadding={BELOW_ROWS}
        barHeight={BAR_HEIGHT}
        cellHeight={BAR_HEIGHT - 7}
        beatsMargin={BEATS_MARGIN}
        barMargin={BAR_MARGIN}
        barsToShow={bars.length}
        gameColors={gameColors}
      />
    </View>
  )
}

const styles = StyleSheet.create({ fill: { flex: 1 } })
