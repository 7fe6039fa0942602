import { StyleSheet } from 'react-native'
import { ThemedText } from '@/design'

/** What stands where there is nothing else to show. */
export function Prompt({ children }: { children: string }) {
  return (
    <ThemedText role="status" variant="muted" font="body" size="lg" style={styles.prompt}>
      {children}
    </ThemedText>
  )
}

const styles = StyleSheet.create({ prompt: { marginTop: 40, textAlign: 'center' } })
