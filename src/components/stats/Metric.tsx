/*
 * Draws a value above its label in one cell, with a line on its right when `divider` is set.
 */
import { StyleSheet, View } from 'react-native'
import { ThemedTextV2, useDesignTokens } from '@/design'

interface Props {
  /**
   * Shown as it comes, so the caller formats the number.
   */
  value: string
  label: string
  /** A line to the next one. */
  divider?: boolean
}

/** One number of a row. */
export function Metric({ value, label, divider = false }: Props) {
  const { surface } = useDesignTokens()
  return (
    <View style={[styles.cell, divider && { borderRightWidth: 1, borderColor: surface.cardBorder }]}>
      <ThemedTextV2 font="display" weight="bold" size="xl" style={styles.value}>
        {value}
      </ThemedTextV2>
      <ThemedTextV2 variant="secondary" size="caption" style={styles.label}>
        {label}
      </ThemedTextV2>
    </View>
  )
}

/**
 * `flex: 1` gives neighbouring cells equal widths, which needs a parent that lays out in a row.
 */
const styles = StyleSheet.create({
  cell: { flex: 1, alignItems: 'center', gap: 2, paddingHorizontal: 4 },
  value: { letterSpacing: -0.5 },
  label: { textTransform: 'uppercase', letterSpacing: 1, textAlign: 'center' },
})
