import { useMemo } from 'react'
import { View } from 'react-native'
import { LiveGrid, liveGridHeight } from '@/components/rhyme'
import { LoadingState, useMs, useScreenLight } from '@/design'
import { useIsBeatOnItsWay } from './TutorialBeat'
import { barsToPattern, TUTORIAL_BALL_PATTERN, type TutorialBar } from './tutorialBars'

interface Props {
  bars?: readonly TutorialBar[]
  showBall?: boolean
}

/** The tutorial's bars on the grid, once their beat is there. */
export function OnboardingTutorialVisualizer({ bars = TUTORIAL_BALL_PATTERN, showBall = true }: Props) {
  useScreenLight()
  const pattern = useMemo(() => barsToPattern(bars), [bars])
  return (
    <View style={{ height: liveGridHeight(bars.length, useMs()) }}>
      {useIsBeatOnItsWay() ? (
        <LoadingState message="The beat is on its way…" />
      ) : (
        <LiveGrid pattern={pattern} bars={bars.length} showBall={showBall} />
      )}
    </View>
  )
}
