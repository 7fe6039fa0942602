/*
 * Picks one of the two row drawing functions by the name of the design tokens and binds to it what
 * all rows share: fonts, scaling, colors and rhyme groups. The second design's colors and both
 * designs' groups are computed when the painter is made, not for each row that it draws.
 */
import { useMemo } from 'react'
import { useDesignTokens, useMs } from '@/design'
import { buildGroupColorMap, type GameColors } from './colors'
import { buildGroupRhymeMapV2, buildV2GridColors } from './colorsV2'
import type { GridFont, Pen } from './drawing'
import { drawRow, type Row } from './drawRow'
import { drawRowV2 } from './drawRowV2'

/**
 * The painter fills in the three omitted fields itself, so a caller cannot pair one design's fonts
 * with the other's drawing.
 */
type RowPainter = (pen: Pen, row: Omit<Row, 'wordFont' | 'labelFont' | 'ms'>) => void

const WORD_SIZE = 14

/** Paints bars in the design that is on. A new function means that every row looks different. */
export function useRowPainter(gameColors: GameColors, wordSize = WORD_SIZE): RowPainter {
  const ms = useMs()
  const tokens = useDesignTokens()
  return useMemo(() => {
    const labelFont: GridFont = { face: 'Nunito-SemiBold', size: ms(8, 0.35) }
    if (tokens.name === 'v2') {
      const wordFont: GridFont = { face: 'Fredoka-SemiBold', size: ms(wordSize, 0.8) }
      const colors = buildV2GridColors(tokens)
      const groups = buildGroupRhymeMapV2(colors.rhymeOrder)
      return (pen, row) => drawRowV2(pen, { ...row, wordFont, labelFont, ms }, colors, groups)
    }
    const wordFont: GridFont = { face: 'Nunito-Bold', size: ms(WORD_SIZE, 0.8) }
    const groups = buildGroupColorMap(gameColors.rhymeSequence)
    return (pen, row) => drawRow(pen, { ...row, wordFont, labelFont, ms }, gameColors, groups)
  }, [tokens, gameColors, wordSize, ms])
}
