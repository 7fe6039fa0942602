import { StyleSheet, View } from 'react-native'
import { ThemedText, useTheme } from '@/design'

interface Props {
  label?: string
  phonemes: readonly string[]
  /** From here on the word rhymes; -1 for nowhere. */
  stressedIndex: number
}

export function PhonemeRow({ label, phonemes, stressedIndex }: Props) {
  const { borderRadius, colors, spacing } = useTheme()
  return (
    <View style={{ gap: spacing.sm }}>
      {label && (
        <ThemedText font="body" weight="medium" style={styles.label}>
          {label}
        </ThemedText>
      )}
      <View style={[styles.row, { gap: spacing.sm }]}>
        {phonemes.map((phoneme, index) => {
          const rhymes = stressedIndex >= 0 && index >= stressedIndex
          const { buttonCta, buttonCtaText } = colors.interactive
          return (
            <ThemedText
              // biome-ignore lint/suspicious/noArrayIndexKey: a sound may occur twice, and none ever moves
              key={index}
              variant="secondary"
              font="body"
              weight={rhymes ? 'semibold' : 'regular'}
              size="sm"
              style={[
                {
                  paddingHorizontal: spacing.md,
                  paddingVertical: spacing.sm,
                  borderRadius: borderRadius.sm,
                  backgroundColor: rhymes ? buttonCta : colors.background.surfaceElevated,
                },
                rhymes && { color: buttonCtaText },
              ]}
            >
              {phoneme}
            </ThemedText>
          )
        })}
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  label: { textTransform: 'capitalize' },
  row: { flexDirection: 'row', flexWrap: 'wrap' },
})
