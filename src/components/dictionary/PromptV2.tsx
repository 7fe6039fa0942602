import { StyleSheet } from 'react-native'
import { ThemedTextV2 } from '@/design'

/** What stands where there is nothing else to show. */
export function PromptV2({ children }: { children: string }) {
  return (
    <ThemedTextV2 role="status" variant="secondary" size="lg" style={styles.prompt}>
      {children}
    </ThemedTextV2>
  )
}

const styles = StyleSheet.create({ prompt: { marginTop: 40, textAlign: 'center' } })
