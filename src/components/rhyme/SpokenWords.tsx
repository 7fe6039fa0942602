import { SpokenText, useStore } from '@/design'
import { VisualizerManager } from '@/game'
import { nextBar, useNewWords } from '@/game/grid'

/** Tells a screen reader each bar's words one bar ahead, in time to rap them. */
export function SpokenWords() {
  const bar = useStore(VisualizerManager, state => state.currentBarInt)
  const isTapMode = useStore(VisualizerManager, state => state.isTapMode)
  const isPlaying = useStore(VisualizerManager, state => state.isPlaying)
  useNewWords(isTapMode)
  // Tap play has no bars to count in.
  const isFirst = isTapMode && !isPlaying && bar === 1
  const bars = bar === null ? [] : isFirst ? [bar, nextBar(bar)] : [nextBar(bar)]
  const words = bars.flatMap(VisualizerManager.getSlotsForBarAuto).flatMap(({ word }) => word ?? [])
  return <SpokenText role="status">{words.join(', ')}</SpokenText>
}
