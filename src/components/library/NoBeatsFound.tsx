import { StyleSheet } from 'react-native'
import { Control, Message, radii, rgbaOf, spacing, ThemedTextV2, useDesignTokens } from '@/design'

export function NoBeatsFound({ isSearch, onAdjust }: { isSearch: boolean; onAdjust: () => void }) {
  const { cta } = useDesignTokens()
  return (
    <Message role="status" style={styles.notice}>
      <ThemedTextV2 variant="secondary" size="md">
        {isSearch ? 'No beats match your search.' : 'No beats match your filters.'}
      </ThemedTextV2>
      {!isSearch && (
        <Control
          onPress={onAdjust}
          style={({ pressed }) => [
            styles.button,
            {
              borderColor: cta.accentBright,
              backgroundColor: rgbaOf(cta.accentBright, pressed ? 0.3 : 0.16),
            },
          ]}
        >
          <ThemedTextV2 variant="accent" weight="semibold" size="md">
            Adjust Filters
          </ThemedTextV2>
        </Control>
      )}
    </Message>
  )
}

const styles = StyleSheet.create({
  notice: { alignItems: 'center', gap: spacing.xxl, paddingVertical: 48 },
  button: { borderWidth: 1, borderRadius: radii.button, paddingHorizontal: 20, paddingVertical: 12 },
})
