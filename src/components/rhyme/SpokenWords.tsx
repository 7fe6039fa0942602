import { useEffect, useState } from 'react'
import { SpokenText, useStore } from '@/design'
import { VisualizerManager } from '@/game'
import { nextBar, useNewWords } from '@/game/grid'
import { clock } from '@/platform/clock'

/** Firefox tells only of what comes into a place that is already there. */
const NOTICED_MS = 200

/** Tells a screen reader each bar's words one bar ahead, in time to rap them. */
export function SpokenWords() {
  const bar = useStore(VisualizerManager, state => state.currentBarInt)
  const isTapMode = useStore(VisualizerManager, state => state.isTapMode)
  const [isNoticed, setNoticed] = useState(false)
  useEffect(() => clock.after(NOTICED_MS, () => setNoticed(true)), [])
  useNewWords(isTapMode)
  if (bar === null || !isNoticed) return <SpokenText isLive>{''}</SpokenText>

  const hasNoCountIn = isTapMode && bar === 1
  const bars = hasNoCountIn ? [bar, nextBar(bar)] : [nextBar(bar)]
  const words = bars.flatMap(VisualizerManager.getSlotsForBarAuto).flatMap(({ word }) => word ?? [])
  return <SpokenText isLive>{words.join(', ')}</SpokenText>
}
