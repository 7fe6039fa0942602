import { StyleSheet } from 'react-native'
import { type Box, Control, LEAST_TOUCH, useAnchor } from '@/design'

export interface WordBox {
  word: string
  left: number
  top: number
  width: number
  height: number
  /** How far the next row's words are. */
  rowGap?: number
}

interface WordHitProps extends WordBox {
  /** Told where in the window the word stands. */
  onWordTap: (word: string, anchor: Box) => void
}

/** Makes a drawn word a control. */
export function WordHit({ word, onWordTap, rowGap = 0, ...place }: WordHitProps) {
  const { ref, measure } = useAnchor()
  // Where rows are low, the middle of the next word stays its own.
  const most = 2 * rowGap + place.height / 2
  const y = Math.max(rowGap, Math.min(LEAST_TOUCH - place.height, most))
  return (
    <Control
      ref={ref}
      label={word}
      gap={{ x: 0, y }}
      onPress={() => measure(anchor => onWordTap(word, anchor))}
      style={[styles.word, place]}
    />
  )
}

const styles = StyleSheet.create({ word: { position: 'absolute' } })
