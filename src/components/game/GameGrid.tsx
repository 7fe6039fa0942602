import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { RhymeVisualizer } from '@/components/rhyme'
import { within } from '@/core'
import { useFrameDimensions, useMs, useScreenLight } from '@/design'
import { useVisualizerLayout } from '@/game'
import { SwipeToSeek } from './SwipeToSeek'
import type { SeekBounds } from './swipeSteps'

interface Props {
  /** Nothing plays: the player may move through the bars. */
  isResting: boolean
  onSeekBeats: (beats: number) => void
  getInitialBounds?: () => SeekBounds | null
  isBallShown: boolean
  onReady: () => void
  /** The rows end this far above the lower edge at least. */
  roomBelow?: number
}

const MOST_ROWS = 5

/** As many as fit, with the ball above them. */
function useFittingRows(bottomPadding: number): number {
  const ms = useMs()
  const { height } = useFrameDimensions()
  const { top, bottom } = useSafeAreaInsets()
  const { barHeight, barMargin, topBuffer = ms(80) } = useVisualizerLayout()
  const room = height - top - bottom - bottomPadding - topBuffer
  return within(Math.floor(room / (barHeight + barMargin)), 1, MOST_ROWS)
}

/** The rows of every kind of game. */
export function GameGrid({
  isResting,
  onSeekBeats,
  getInitialBounds,
  isBallShown,
  onReady,
  roomBelow = Number.NEGATIVE_INFINITY,
}: Props) {
  useScreenLight(!isResting)
  const { bottomPadding: usual, barHeight, cellHeight, beatsMargin, barMargin } = useVisualizerLayout()
  const bottomPadding = Math.max(usual, roomBelow)
  const barsToShow = useFittingRows(bottomPadding)
  return (
    <SwipeToSeek enabled={isResting} onSeekBeats={onSeekBeats} getInitialBounds={getInitialBounds}>
      <RhymeVisualizer
        {...{ bottomPadding, barsToShow, barHeight, cellHeight, beatsMargin, barMargin, onReady }}
        showProgress={false}
        showBall={isBallShown}
      />
    </SwipeToSeek>
  )
}
