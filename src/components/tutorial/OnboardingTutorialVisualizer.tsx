/*
 * Draws the given bars on the live grid, or a loading message as long as the beat is on its way.
 * The current bar from the playback state gives the first bar of the stretch, from which the bars
 * are turned into the grid's pattern.
 */
import { useMemo } from 'react'
import { View } from 'react-native'
import { usePlayback } from '@/components/playback'
import { LiveGrid, liveGridHeight } from '@/components/rhyme'
import { LoadingState, SpokenText, useMs, useScreenLight } from '@/design'
import { useIsBeatOnItsWay } from './TutorialBeat'
import { barsToPattern, firstBarOfStretch, TUTORIAL_BALL_PATTERN, type TutorialBar } from './tutorialBars'

interface Props {
  bars?: readonly TutorialBar[]
  showBall?: boolean
}

/** The tutorial's bars on the grid, once their beat is there. */
export function OnboardingTutorialVisualizer({ bars = TUTORIAL_BALL_PATTERN, showBall = true }: Props) {
  useScreenLight()
  // Another beat than the tutorial's own may be far along.
  const firstBar = usePlayback(state => firstBarOfStretch(state.currentBarInt ?? 1))
  // Depends on the start of the stretch, not on the current bar, so the pattern stays the same
  // object within a stretch. That also needs callers to pass a stable bars array.
  const pattern = useMemo(() => barsToPattern(bars, firstBar), [bars, firstBar])
  // The height follows from the number of bars alone, so nothing moves when the grid replaces the
  // message.
  return (
    <View style={{ height: liveGridHeight(bars.length, useMs()) }}>
      {useIsBeatOnItsWay() ? (
        <LoadingState message="The beat is on its way…" />
      ) : (
        <LiveGrid pattern={pattern} bars={bars.length} showBall={showBall} />
      )}
      <SpokenText>{bars.flatMap(bar => bar.flatMap(cell => cell?.word ?? [])).join(' ')}</SpokenText>
    </View>
  )
}
