import { StyleSheet, View } from 'react-native'
import { Control } from '../kit/Control'
import { ThemedText } from '../primitives/ThemedText'
import { useTheme } from '../theme'

interface SheetBarProps {
  title: string
  onCancel: () => void
  /** The button at the right. */
  done?: string
  onDone: () => void
}

/** The top of the first design's sheets. */
export function SheetBar({ title, onCancel, done = 'Done', onDone }: SheetBarProps) {
  const { colors, spacing } = useTheme()
  return (
    <View style={[styles.bar, { padding: spacing.lg }]}>
      <Control onPress={onCancel} style={styles.side}>
        <ThemedText font="body" variant="secondary">
          Cancel
        </ThemedText>
      </Control>
      <ThemedText role="heading" aria-level={2} font="heading" weight="semibold" size="lg">
        {title}
      </ThemedText>
      <Control onPress={onDone} style={[styles.side, styles.right]}>
        <ThemedText font="body" weight="semibold" style={{ color: colors.status.success }}>
          {done}
        </ThemedText>
      </Control>
    </View>
  )
}

const styles = StyleSheet.create({
  bar: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  side: { minWidth: 60 },
  right: { alignItems: 'flex-end' },
})
