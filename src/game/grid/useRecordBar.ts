import { useMemo } from 'react'
import type { GamePattern } from '../patterns/types'
import { VisualizerManager } from '../visualizer/VisualizerManager'
import type { GameColors } from './colors'
import type { Scene } from './drawFrame'
import { drawing, type Pen } from './drawing'
import { EMPTY_SLOTS } from './drawRow'
import type { RecordBar } from './rowCache'
import { slotsByBar } from './slotsByBar'
import { useRowPainter } from './useRowPainter'

type Stage = Pick<Scene, 'width' | 'barHeight' | 'cellHeight' | 'cellLefts' | 'cellWidth'>

interface Bars {
  stage: Stage | null
  pattern: GamePattern | null
  isTapMode: boolean
  beatsMargin: number
  showBarNumbers: boolean
  gameColors: GameColors
}

const lettersOnly = (pen: Pen): Pen => ({ ...pen, roundRect() {}, outline() {}, brim() {} })

/** Paints single bars. A new function means that every row looks different. */
export function useRecordBar(bars: Bars): RecordBar | null {
  const { stage, pattern, isTapMode, beatsMargin, showBarNumbers, gameColors } = bars
  const paintRow = useRowPainter(gameColors)
  return useMemo(() => {
    if (!stage) return null
    const look = { ...stage, containerWidth: stage.width, beatsMargin, showBarNumbers }
    const words = slotsByBar(isTapMode || !pattern ? [] : pattern.slots)
    const wordsNear = (bar: number) =>
      isTapMode ? slotsByBar(VisualizerManager.getSlotsForBarAuto(bar)) : words
    const firstBar = isTapMode || !pattern ? -Infinity : pattern.startBar
    return barNumber => {
      const slots = wordsNear(barNumber).get(barNumber) ?? EMPTY_SLOTS
      const row = { ...look, barNumber, slots, isPreDrop: barNumber < firstBar }
      const record = (paint: (pen: Pen) => void) => drawing.record(stage.width, stage.barHeight, paint)
      return {
        whole: record(pen => paintRow(pen, row)),
        words: record(pen => paintRow(lettersOnly(pen), row)),
      }
    }
  }, [stage, pattern, isTapMode, beatsMargin, showBarNumbers, paintRow])
}
