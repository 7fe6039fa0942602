/*
 * Tells that the list came out empty, with wording for a search or for filters.
 */
import { StyleSheet } from 'react-native'
import { Message, OutlinedButtonV2, spacing, ThemedTextV2 } from '@/design'

/**
 * The button to adjust filters appears only when filters emptied the list; after a search without
 * matches it is left out, and onAdjust is not called.
 */
export function NoBeatsFound({ isSearch, onAdjust }: { isSearch: boolean; onAdjust: () => void }) {
  return (
    <Message role="status" style={styles.notice}>
      <ThemedTextV2 variant="secondary" size="md">
        {isSearch ? 'No beats match your search.' : 'No beats match your filters.'}
      </ThemedTextV2>
      {!isSearch && (
        <OutlinedButtonV2 onPress={onAdjust} style={styles.button}>
          <ThemedTextV2 variant="accent" weight="semibold" size="md">
            Adjust Filters
          </ThemedTextV2>
        </OutlinedButtonV2>
      )}
    </Message>
  )
}

const styles = StyleSheet.create({
  notice: { alignItems: 'center', gap: spacing.xxl, paddingVertical: 48 },
  button: { paddingHorizontal: 20, paddingVertical: 12 },
})
