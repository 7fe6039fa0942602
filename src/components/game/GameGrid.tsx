import { RhymeVisualizer } from '@/components/rhyme'
import { useScreenLight } from '@/design'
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
  const { bottomPadding, barHeight, cellHeight, beatsMargin, barMargin } = useVisualizerLayout()
  return (
    <SwipeToSeek enabled={isResting} onSeekBeats={onSeekBeats} getInitialBounds={getInitialBounds}>
      <RhymeVisualizer
        {...{ barHeight, cellHeight, beatsMargin, barMargin, onReady }}
        bottomPadding={Math.max(bottomPadding, roomBelow)}
        barsToShow={5}
        showProgress={false}
        showBall={isBallShown}
      />
    </SwipeToSeek>
  )
}
