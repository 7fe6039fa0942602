import { useEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'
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
  isPaused: boolean
  stage: Stage
  /** Another number says that the rows have moved, by a step, a swipe or a pause. */
  jumps: number
  readBeat: () => number
  slotsOf: (bar: number) => RowSlots
  onWordTap: (word: string, anchor: Box) => void
}

/** Controls over the words in view while the beat rests. */
export function RestingWords({ isPaused, stage, jumps, readBeat, slotsOf, onWordTap }: RestingWordsProps) {
  const [scrolled, setScrolled] = useState<number | null>(null)
  const [isTouched, setTouched] = useState(false)
  // A browser tells of a finger only while the control stays on which it went down.
  // biome-ignore lint/correctness/useExhaustiveDependencies: a jump moves the rows
  useEffect(() => {
    if (!isTouched) setScrolled(isPaused ? rowsScrolled(readBeat()) : null)
  }, [isPaused, isTouched, jumps, readBeat])
  if (scrolled === null) return null

  const { barsAreaTop, barsToShow, barHeight, cellHeight, cellLefts, cellWidth, pitch } = stage
  const words = Array.from({ length: barsToShow }, (_, index) => Math.round(scrolled) + index).flatMap(at =>
    slotsOf(barOfRow(at)).flatMap((slot, beat) => {
      const top = barsAreaTop + (at - scrolled) * pitch + (barHeight - cellHeight) / 2
      const place = { left: cellLefts[beat] ?? 0, top, width: cellWidth, height: cellHeight }
      return slot?.word ? [{ word: slot.word, ...place }] : []
    }),
  )
  return (
    <View
      style={styles.layer}
      onTouchStart={() => setTouched(true)}
      onTouchEnd={() => setTouched(false)}
      onTouchCancel={() => setTouched(false)}
    >
      <WordHits words={words} onWordTap={onWordTap} />
    </View>
  )
}

const styles = StyleSheet.create({ layer: { position: 'absolute', inset: 0, pointerEvents: 'box-none' } })
