import { ActivityIndicator, Pressable, StyleSheet, Text, View } from 'react-native'

interface Props {
  label?: string
  /** Given when the code could not be fetched. */
  onRetry?: () => void
}

export function ScreenLoadingFallback({ label, onRetry }: Props) {
  if (onRetry) {
    return (
      <View style={styles.area}>
        <Text style={styles.label}>This page could not be loaded. Check your connection.</Text>
        <Pressable role="button" onPress={onRetry} style={styles.retry}>
          <Text style={styles.label}>Try again</Text>
        </Pressable>
      </View>
    )
  }
  return (
    <View style={[styles.area, styles.untouchable]}>
      <ActivityIndicator aria-label="Loading" size="large" color="#FFD84D" />
      {label ? <Text style={styles.label}>{label}</Text> : null}
    </View>
  )
}

const styles = StyleSheet.create({
  area: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 16, padding: 24 },
  untouchable: { pointerEvents: 'none' },
  label: { color: '#CFC6E4', fontSize: 16, fontWeight: '600', textAlign: 'center' },
  retry: { minHeight: 48, paddingHorizontal: 24, justifyContent: 'center' },
})
