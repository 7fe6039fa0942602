import { useEffect, useState } from 'react'
import type { Box } from '@/design'
import { barOfRow } from './bars'
import type { Scene } from './drawFrame'
import type { RowSlots } from './drawRow'
import { rowsScrolled } from './motion'
import { WordHits } from './WordHits'

type Stage = Pick<
  Scene,
  'barsAreaTop' | 'barsToShow' | 'barHeight' | 'cellHeight' | 'cellLefts' | 'cellWidth' | 'pitch'
>

interface RestingWordsProps {
  stage: Stage
  /** Of the current bar; the rows only move with it while the beat rests. */
  row: number
  readBeat: () => number
  slotsOf: (bar: number) => RowSlots
  onWordTap: (word: string, anchor: Box) => void
}

/** Controls over the words in view while the beat rests. */
export function RestingWords({ stage, row, readBeat, slotsOf, onWordTap }: RestingWordsProps) {
  const { barsAreaTop, barsToShow, barHeight, cellHeight, cellLefts, cellWidth, pitch } = stage
  const [scrolled, setScrolled] = useState(row)
  // biome-ignore lint/correctness/useExhaustiveDependencies: another bar means that the rows have moved
  useEffect(() => setScrolled(rowsScrolled(readBeat())), [row, readBeat])

  const words = Array.from({ length: barsToShow }, (_, index) => Math.round(scrolled) + index).flatMap(at =>
    slotsOf(barOfRow(at)).flatMap((slot, beat) => {
      const top = barsAreaTop + (at - scrolled) * pitch + (barHeight - cellHeight) / 2
      const place = { left: cellLefts[beat] ?? 0, top, width: cellWidth, height: cellHeight }
      return slot?.word ? [{ word: slot.word, ...place }] : []
    }),
  )
  return <WordHits words={words} onWordTap={onWordTap} />
}
