import { StyleSheet, View } from 'react-native'
import { usePlayback } from '@/components/playback'
import { ThemedText, useTheme } from '@/design'

/** The bar of the beat that is heard, and which of its four beats. */
export function BeatBarIndicator() {
  const { colors } = useTheme()
  const bar = usePlayback(state => state.currentBarInt)
  const beatInBar = usePlayback(state => state.currentBeatInt)
  return (
    <View style={styles.row} aria-hidden>
      <ThemedText variant="secondary" font="body" size="sm">
        Bar {bar ?? '—'}
      </ThemedText>
      {[1, 2, 3, 4].map(beat => (
        <View
          key={beat}
          style={[
            styles.beat,
            { backgroundColor: beat === beatInBar ? colors.status.success : colors.border.primary },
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
