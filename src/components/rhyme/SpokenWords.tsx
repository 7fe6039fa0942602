import { SpokenText, useStore } from '@/design'
import { VisualizerManager } from '@/game'
import { nextBar } from '@/game/grid'

/** Tells a screen reader each bar's words one bar ahead, in time to rap them. */
export function SpokenWords() {
  const bar = useStore(VisualizerManager, state => state.currentBarInt)
  const slots = bar === null ? [] : VisualizerManager.getSlotsForBarAuto(nextBar(bar))
  return <SpokenText aria-live="polite">{slots.flatMap(({ word }) => word ?? []).join(', ')}</SpokenText>
}
