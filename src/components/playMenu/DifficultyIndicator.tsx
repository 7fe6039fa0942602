import { StyleSheet, View } from 'react-native'
import { ThemedText, useTheme } from '@/design'

interface Props {
  label?: string
  level?: number
  maxLevel?: number
}

/** A level in words and as a row of dots. */
export function DifficultyIndicator({ label = 'Easy', level = 1, maxLevel = 5 }: Props) {
  const { colors } = useTheme()
  return (
    <View style={styles.row}>
      <ThemedText font="body" size="sm">
        {label}
      </ThemedText>
      {Array.from({ length: maxLevel }, (_, index) => (
        <View
          // biome-ignore lint/suspicious/noArrayIndexKey: dots are their places
          key={index}
          style={[styles.dot, { backgroundColor: index < level ? '#FFFFFF' : colors.border.primary }]}
        />
      ))}
    </View>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  dot: { width: 6, height: 6, borderRadius: 3 },
})
