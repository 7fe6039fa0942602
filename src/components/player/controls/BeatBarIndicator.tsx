import { StyleSheet, View } from 'react-native'
import { ThemedText, useTheme } from '@/design'

interface BeatBarIndicatorProps {
  currentBarInt: number | null
  currentBeatInt: number | null
}

/** A bar, and which of its four beats is heard. */
export function BeatBarIndicator({ currentBarInt, currentBeatInt }: BeatBarIndicatorProps) {
  const { colors } = useTheme()
  return (
    <View style={styles.row} aria-hidden>
      <ThemedText variant="secondary" font="body" size="sm">
        Bar {currentBarInt ?? '—'}
      </ThemedText>
      {[1, 2, 3, 4].map(beat => (
        <View
          key={beat}
          style={[
            styles.beat,
            { backgroundColor: beat === currentBeatInt ? colors.status.success : colors.border.primary },
          ]}
        />
      ))}
    </View>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  beat: { width: 8, height: 8, borderRadius: 2 },
})
