import { StyleSheet, View } from 'react-native'
import { rgbaOf, ThemedTextV2, useDesignTokens } from '@/design'
import type { DataRow } from './types'

/** Facts of an announcement: what it is on the left, its value on the right. */
export function DataRows({ rows }: { rows: readonly DataRow[] | null | undefined }) {
  const { text } = useDesignTokens()
  return rows?.map(({ label, value }) => (
    <View key={label} style={[styles.row, { borderColor: rgbaOf(text.primary, 0.1) }]}>
      <ThemedTextV2 variant="secondary" size="md">
        {label}
      </ThemedTextV2>
      <ThemedTextV2 font="display" weight="semibold" size="md" style={styles.value}>
        {value}
      </ThemedTextV2>
    </View>
  ))
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    justifyContent: 'space-between',
    gap: 16,
    borderTopWidth: StyleSheet.hairlineWidth,
    paddingTop: 10,
  },
  value: { flexShrink: 1, textAlign: 'right' },
})
