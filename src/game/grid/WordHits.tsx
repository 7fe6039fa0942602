import { StyleSheet } from 'react-native'
import { type Box, Toolbar } from '@/design'
import { type WordBox, WordHit } from './WordHit'

interface WordHitsProps {
  words: readonly WordBox[]
  onWordTap: (word: string, anchor: Box) => void
}

/** Makes drawn words controls. To the keyboard they are one stop, however many they are. */
export function WordHits({ words, onWordTap }: WordHitsProps) {
  if (words.length === 0) return null
  return (
    <Toolbar label="Words" style={styles.layer}>
      {words.map(word => (
        <WordHit key={`${word.top} ${word.left}`} {...word} onWordTap={onWordTap} />
      ))}
    </Toolbar>
  )
}

const styles = StyleSheet.create({ layer: { position: 'absolute', inset: 0, pointerEvents: 'box-none' } })
