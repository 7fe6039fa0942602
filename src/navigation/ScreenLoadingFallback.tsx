import { ActivityIndicator, StyleSheet, Text, View } from 'react-native'
import { LoadAgain } from '@/design'

interface Props {
  label?: string
  hasFailed: boolean
  onRetry: () => void
}

/** Stands in for a screen whose code is on its way, or could not be fetched. */
export function ScreenLoadingFallback({ label, hasFailed, onRetry }: Props) {
  return (
    <View style={styles.area}>
      {!hasFailed && <ActivityIndicator aria-label="Loading" size="large" color="#FFD84D" />}
      {!hasFailed && label ? <Text style={styles.label}>{label}</Text> : null}
      <LoadAgain
        failure={hasFailed ? 'This page could not be loaded. Check your connection.' : null}
        onDevice={onRetry}
      />
    </View>
  )
}

const styles = StyleSheet.create({
  area: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 16, pointerEvents: 'box-none' },
  label: { color: '#CFC6E4', fontSize: 16, fontWeight: '600', textAlign: 'center' },
})
