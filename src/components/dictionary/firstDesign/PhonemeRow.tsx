/*
 * Spells out a word's sounds in a row, after an optional label, and sets off the part that rhymes
 * by weight and style.
 */
import { View } from 'react-native'
import { ThemedText, useThemedStyles } from '@/design'
import { createWordDetailStyles } from './wordDetailStyles'

interface Props {
  label?: string
  phonemes: readonly string[]
  /** From here on the word rhymes; -1 for nowhere. */
  stressedIndex: number
}

/**
 * The rhyming part runs from stressedIndex to the last sound. With four sounds and an index of 2,
 * the third and fourth are set off.
 */
export function PhonemeRow({ label, phonemes, stressedIndex }: Props) {
  const styles = useThemedStyles(createWordDetailStyles)
  return (
    <View style={styles.spelled}>
      {label && (
        <ThemedText font="body" weight="medium" style={styles.label}>
          {label}
        </ThemedText>
      )}
      <View style={styles.phonemes}>
        {phonemes.map((phoneme, index) => {
          // The first test is needed for -1: every index is greater than that, so without it a
          // word that rhymes nowhere would be set off as a whole.
          const rhymes = stressedIndex >= 0 && index >= stressedIndex
          return (
            <ThemedText
              // biome-ignore lint/suspicious/noArrayIndexKey: a sound may occur twice, and none ever moves
              key={index}
              variant="secondary"
              font="body"
              weight={rhymes ? 'semibold' : 'regular'}
              size="sm"
              style={[styles.phoneme, rhymes && styles.rhyming]}
            >
              {phoneme}
            </ThemedText>
          )
        })}
      </View>
    </View>
  )
}
