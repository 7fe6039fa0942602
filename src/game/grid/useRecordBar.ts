/*
 * Turns a bar number into a picture by joining the stage's measures, the bar's words and the row
 * painter. RowCache compares the function it gets and paints all its rows anew when that is
 * another one, so whatever is passed in here should keep its identity between renders.
 */
import { useMemo } from 'react'
import type { GameColors } from './colors'
import type { Scene } from './drawFrame'
import { type Pen, useRecordPicture } from './drawing'
import type { RecordBar } from './rowCache'
import type { SlotsOf } from './useBarSlots'
import { useRowPainter } from './useRowPainter'

type Stage = Pick<Scene, 'width' | 'barHeight' | 'cellHeight' | 'cellLefts' | 'cellWidth'>

interface Bars {
  stage: Stage | null
  slotsOf: SlotsOf
  /** Bars before it are drawn dark. */
  firstBar: number
  beatsMargin: number
  showBarNumbers: boolean
  gameColors: GameColors
}

/**
 * A copy of the pen whose boxes, outlines and brims do nothing, so the same row painter leaves the
 * letters exactly where they stand in the whole picture. The spread takes own properties only, not
 * methods from a class.
 */
const lettersOnly = (pen: Pen): Pen => ({ ...pen, roundRect() {}, outline() {}, brim() {} })

/** Paints single bars. A new function means that every row looks different. */
export function useRecordBar(bars: Bars): RecordBar | null {
  const { stage, slotsOf, firstBar, beatsMargin, showBarNumbers, gameColors } = bars
  const record = useRecordPicture()
  const paintRow = useRowPainter(gameColors)
  return useMemo(() => {
    if (!stage) return null
    const look = { ...stage, containerWidth: stage.width, beatsMargin, showBarNumbers }
    return (barNumber, onlyLetters = false) => {
      const row = { ...look, barNumber, slots: slotsOf(barNumber), isPreDrop: barNumber < firstBar }
      return record(stage.width, stage.barHeight, pen => paintRow(onlyLetters ? lettersOnly(pen) : pen, row))
    }
  }, [stage, slotsOf, firstBar, beatsMargin, showBarNumbers, record, paintRow])
}
