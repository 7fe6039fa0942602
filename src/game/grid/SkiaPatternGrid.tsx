/*
 * Draws the first bars of a pattern once, without any scrolling. The measures are worked out
 * first; then the bars to show are chosen, each is matched with its words and painted one pitch
 * below the last. If taps are wanted, controls are laid over the picture from the same measures,
 * so a size that changes for one must change for the other. Otherwise the whole picture is one
 * image with a spoken label.
 */
import { useCallback, useMemo } from 'react'
import { View } from 'react-native'
import { type Box, useMs } from '@/design'
import type { GamePattern } from '../patterns/types'
import { nextBar } from './bars'
import { DEFAULT_GAME_COLORS, type GameColors } from './colors'
import { type Pen, StillView } from './drawing'
import { EMPTY_SLOTS } from './drawRow'
import { cellSpacingOf, computeLayout } from './measures'
import { slotsByBar } from './slotsByBar'
import { useRowPainter } from './useRowPainter'
import { WordHits } from './WordHits'
import { wordBoxes } from './wordBoxes'

export interface SkiaPatternGridProps {
  pattern?: GamePattern | null
  /**
   * The most rows drawn; a pattern that ends sooner gives fewer.
   */
  barsToShow?: number
  containerWidth?: number
  containerHeight?: number
  beatsMargin?: number
  barHeight?: number
  cellHeight?: number
  /**
   * Space between rows, added to the bar height to give the step from one row to the next.
   */
  barMargin?: number
  /** Of the first design. */
  gameColors?: GameColors
  showBarNumbers?: boolean
  /** Of the second design, before it is fitted to the window. */
  wordFontSize?: number
  /** Makes the words controls. */
  onWordTap?: (word: string, anchor: Box) => void
}

/**
 * Lists bar numbers from the start bar on, skipping 0: from −1 to 2 with room for four gives −1,
 * 1, 2. Without an end bar only `most` stops the loop, so it has to be finite.
 */
function barsOf({ startBar = 1, endBar }: GamePattern, most: number): number[] {
  const bars: number[] = []
  for (let bar = startBar; bars.length < most && bar <= (endBar ?? Infinity); bar = nextBar(bar))
    bars.push(bar)
  return bars
}

/** What a screen reader says where the words are no controls. */
const readOut = ({ slots }: GamePattern) =>
  slots.flatMap(({ word, absoluteBar }) => (word ? `Bar ${absoluteBar}: ${word}` : [])).join(', ')

/** The words of a game as a still picture. */
export function SkiaPatternGrid(props: SkiaPatternGridProps) {
  const ms = useMs()
  const {
    pattern = null,
    barsToShow = 4,
    containerWidth = 0,
    containerHeight = 0,
    beatsMargin = ms(18),
    barHeight = ms(54),
    cellHeight = ms(47),
    barMargin = ms(2),
    gameColors = DEFAULT_GAME_COLORS,
    showBarNumbers = false,
    wordFontSize,
    onWordTap,
  } = props
  const paintRow = useRowPainter(gameColors, wordFontSize)
  const cellSpacing = cellSpacingOf(ms)
  const pitch = barHeight + barMargin
  // The memo depends on plain numbers, so equal sizes keep the same layout object. A new object on
  // each render would also make a new `paint` each time.
  const layout = useMemo(() => {
    const area = { containerWidth, containerHeight, beatsMargin, cellSpacing, barsToShow }
    return computeLayout({ ...area, bottomPadding: 0, totalBarHeight: pitch })
  }, [containerWidth, containerHeight, beatsMargin, cellSpacing, barsToShow, pitch])

  const paint = useCallback(
    (pen: Pen) => {
      // Hooks have to run on every render, so this callback is made even when there is nothing to
      // draw and must check for itself.
      if (!pattern || !layout) return
      const rows = slotsByBar(pattern.slots)
      const look = { ...layout, containerWidth, beatsMargin, barHeight, cellHeight, showBarNumbers }
      barsOf(pattern, barsToShow).forEach((barNumber, index) => {
        // A bar without words still takes up its row, which keeps the later rows at their places.
        const slots = rows.get(barNumber) ?? EMPTY_SLOTS
        // The pen is moved down to the row first, so the painter draws each row as if it stood at
        // the top.
        pen.at(0, index * pitch, () => paintRow(pen, { ...look, barNumber, slots, isPreDrop: false }))
      })
    },
    [
      pattern,
      layout,
      barsToShow,
      containerWidth,
      beatsMargin,
      barHeight,
      cellHeight,
      pitch,
      showBarNumbers,
      paintRow,
    ],
  )
  // Stands below the hooks, since returning earlier would change how many of them run.
  if (!pattern || !layout) return null
  const picture = <StillView width={containerWidth} height={containerHeight} paint={paint} />
  // Without controls the words exist only as drawing, so the label is what carries them to a
  // screen reader.
  if (!onWordTap)
    return (
      <View accessible role="img" aria-label={readOut(pattern)}>
        {picture}
      </View>
    )
  const words = wordBoxes(pattern, { layout, barsToShow, pitch, barHeight, cellHeight })
  return (
    <View>
      {picture}
      <WordHits words={words} onWordTap={onWordTap} />
    </View>
  )
}
