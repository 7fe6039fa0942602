import { StyleSheet } from 'react-native'
import { ThemedTextV2 } from '@/design'

export const FilterLabel = ({ children }: { children: string }) => (
  <ThemedTextV2 variant="tertiary" weight="semibold" size="caption" style={styles.label}>
    {children}
  </ThemedTextV2>
)

const styles = StyleSheet.create({ label: { letterSpacing: 1, textTransform: 'uppercase' } })
