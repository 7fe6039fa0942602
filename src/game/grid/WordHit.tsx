import { StyleSheet } from 'react-native'
import { type Box, Control, useAnchor } from '@/design'

export interface WordBox {
  word: string
  left: number
  top: number
  width: number
  height: number
}

interface WordHitProps extends WordBox {
  /** Told where in the window the word stands. */
  onWordTap: (word: string, anchor: Box) => void
}

/** Makes a drawn word a control. */
export function WordHit({ word, onWordTap, ...place }: WordHitProps) {
  const { ref, measure } = useAnchor()
  return (
    <Control
      ref={ref}
      label={word}
      gap={{ x: 0 }}
      onPress={() => measure(anchor => onWordTap(word, anchor))}
      style={[styles.word, place]}
    />
  )
}

const styles = StyleSheet.create({ word: { position: 'absolute' } })
