/*
 * Draws label and value pairs as cells, where `isNarrow` switches direction, cell widths and
 * dividers together.
 */
import { StyleSheet, View } from 'react-native'
import { type FontSize, ThemedTextV2, useDesignTokens, useResponsiveLayout } from '@/design'

interface Props {
  /**
   * The label is the React key, so it must be unique within one row.
   */
  metrics: readonly { label: string; value: string }[]
  size?: FontSize
}

/** Numbers side by side with a line between them; in narrow windows one below the other. */
export function MetricRow({ metrics, size = 'xl' }: Props) {
  const { surface } = useDesignTokens()
  const { isNarrow } = useResponsiveLayout()
  // Goes on the right of each cell but the last: three metrics get two lines. A column gets none
  // and relies on its gap.
  const divider = { borderRightWidth: 1, borderColor: surface.cardBorder }
  return (
    <View style={isNarrow ? styles.column : styles.row}>
      {metrics.map(({ label, value }, index) => (
        <View
          key={label}
          style={[styles.cell, !isNarrow && styles.even, !isNarrow && index < metrics.length - 1 && divider]}
        >
          <ThemedTextV2 font="display" weight="bold" size={size} style={styles.value}>
            {value}
          </ThemedTextV2>
          <ThemedTextV2 variant="secondary" size="caption" style={styles.label}>
            {label}
          </ThemedTextV2>
        </View>
      ))}
    </View>
  )
}

/**
 * `even` stays out of `cell` because in a column `flex: 1` would act on the height instead of the
 * width.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row' },
  column: { gap: 12 },
  cell: { alignItems: 'center', gap: 2, paddingHorizontal: 4 },
  even: { flex: 1 },
  value: { letterSpacing: -0.5 },
  label: { textTransform: 'uppercase', letterSpacing: 1, textAlign: 'center' },
})
